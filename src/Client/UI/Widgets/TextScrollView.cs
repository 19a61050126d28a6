using Engine;

namespace Client;

/// <summary>A short log in one text, which drops its oldest lines.</summary>
public sealed class TextScrollView : TextLog
{
    const string Break = "\r\n";
    public int MaxLineNum { get; set; } = 60;

    /// <summary>The scroll view's content, unless the layout says otherwise.</summary>
    public Text ContentText { get; set; }

    protected override void Created()
    {
        base.Created();
        ContentText ??= MyScrollView.Content!.Get<Text>()!;
    }

    public void AppendText(string str, bool needClear) => SetText((needClear ? "" : ContentText.Value) + str);

    public void AppendTextNewLine(string str) => SetText(ContentText.Value == "" ? str : ContentText.Value + Break + str);

    void SetText(string text)
    {
        ContentText.Value = RemoveHeadLine(text, GetKeyCount(text) - MaxLineNum);
        ContentText.Node.Height = ContentText.PreferredHeight;
    }

    public static int GetKeyCount(string text) => text.Split(Break).Length - 1;

    /// <summary>What remains begins with its line break.</summary>
    public static string RemoveHeadLine(string str, int removeLineNum)
    {
        var start = 0;
        for (; removeLineNum > 0; removeLineNum--)
            if ((start = str.IndexOf(Break, start + 1, StringComparison.Ordinal)) < 0)
                return str;
        return str[start..];
    }

    protected override void Step()
    {
        if (mStartMoveBottom)
            Glide();
    }
}
