using Engine;

namespace Client;

/// <summary>A message for all, which one player can rewrite in its place. It always begins with an indent.</summary>
/// <param name="none">takes its place while there is none</param>
/// <param name="publish">sends the new text; the window shows the notice again once it is out</param>
public sealed class Notice(InputField input, TextButton change, Text none, Action<string> publish)
{
    const string Indent = "　　";

    public void Show(string content, bool mayWrite)
    {
        input.Value = content;
        none.Object.SetActive(content == "");
        change.Enable(mayWrite);
        change.TextBtn!.Value = "更 改";
        change.SetOnAduioClick(() => Write(mayWrite));
        input.Ended.Clear();
        input.Object.Get<Graphic>()!.TakesHits = false;
    }

    void Write(bool mayWrite)
    {
        var old = input.Value;
        input.Object.Get<Graphic>()!.TakesHits = true;
        input.HasFocus = true;
        none.Object.SetActive(false);
        change.TextBtn!.Value = "确 定";
        change.SetOnAduioClick(() =>
        {
            if (IsAsBefore(input.Value))
                Show(old, mayWrite);
            else
                publish(input.Value);
        });
        input.Ended.Add(text =>
        {
            if (IsAsBefore(text) && Stage.Current.Pointer.Over != change) // whose click is still to come
                Show(old, mayWrite);
        });
        bool IsAsBefore(string text) => text.Trim() == old.Trim(); // the indent is not the player's
    }

    /// <summary>To be called each frame.</summary>
    public void KeepIndent()
    {
        if (input.HasFocus && !input.Value.StartsWith(Indent, StringComparison.Ordinal))
            input.Value = Indent + input.Value;
    }
}
