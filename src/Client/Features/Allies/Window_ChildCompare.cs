/*
 * Sets a child of the album beside the one just developed and has the player choose. InitAttribute
 * writes old and new values into the same text, the old from ChildDic and the new from
 * ChildDevelopAccessor. Both buttons ask for confirmation and then send C2S_ChildEndChoose, true
 * to replace and false to give up the new one. The reply closes the window and goes back to the
 * album.
 */
using Engine;

namespace Client;

/// <summary>The child of the album and the one that has just grown up: one of the two is kept.</summary>
public sealed class Window_ChildCompare : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : ChildGrades(view)
    {
        public Text TextAttr20;
        public Text TextAttr21;
        public Button BtnCancel;
        public Button BtnReplace;
        public Image FigureOld;
        public Image FigureNew;
    }

    /// <summary>The blanks set old and new under their pictures.</summary>
    const string Between = "                 ";
    /// <summary>
    /// Fills the old root's room when there is none, so the new one does not slide to the left.
    /// </summary>
    const string None = "　　　　";
    const string Better = "004B06FF";
    const string Worse = "E72C2CFF";

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow(int childIdx)
    {
        OpenWin();
        mViewObj.BtnReplace.SetOnAduioClick(() => BtnEvt_ChooseReplace(true));
        mViewObj.BtnCancel.SetOnAduioClick(() => BtnEvt_ChooseReplace(false));
        InitAttribute(childIdx);
    }

    void InitAttribute(int childIdx)
    {
        if (!State.ChildAccessor.ChildDic.TryGetValue(childIdx, out var old))
            return;
        var v = mViewObj;
        var made = State.ChildDevelopAccessor;
        v.FigureOld.Sprite = v.FigureNew.Sprite = Table<Child>.Get(childIdx)?.Tex;
        foreach (var (text, kind) in v.Grades)
        {
            var before = TUtility.GetAttrDesc(old.GetPromValue(kind), out var oldGrade);
            var now = TUtility.GetAttrDesc(made.GetPromValue(kind), out var newGrade);
            // A changed grade replaces the whole new value by the coloured grade name. Going from
            // grade 2 to 3 uses Better, from 3 to 2 Worse; an equal grade leaves the plain
            // description.
            if (newGrade != oldGrade)
                now = $"<color=#{(newGrade > oldGrade ? Better : Worse)}>{TUtility.GetGradeName(newGrade)}</color>";
            text.Value = $"{TUtility.TryGetAttrTypeStr(kind)}:  {before}{Between}{now}";
        }
        var oldRoots = Roots(old.FateIdx, old.GetBattleValue());
        var newRoots = Roots(made.FateIdx, ChildData.GetBattleValue(made.PromDic));
        // There are always two lines, and a child with a single root gets blanks in the second.
        foreach (var (i, text) in new[] { v.TextAttr20, v.TextAttr21 }.Index())
            text.Value = $"灵根:  {oldRoots.ElementAtOrDefault(i) ?? None}{Between}{newRoots.ElementAtOrDefault(i) ?? None}";
    }

    /// <summary>
    /// No fate or no table row gives an empty list. The word 灵根 is cut out because the line already
    /// begins with it.
    /// </summary>
    static List<string> Roots(int fate, int battleValue) =>
        fate < 1 ? [] : [.. (Table<ChildResult>.Get(fate)?.GetSoulNames(battleValue) ?? []).Select(root => root.Replace("灵根", ""))];

    void BtnEvt_ChooseReplace(bool replace) =>
        Root.MessageBox.ShowInfo_HaveCancel(replace ? LobbyDialogue.GetDescStr("desc_replace_child") : "是否放弃此次培养？", () =>
            ChooseChildEnd(replace)
        );

    void ChooseChildEnd(bool isReplace)
    {
        Ask<S2C_ChildEndChoose>(MessageBridge.Instance.C2S_ChildEndChoose(isReplace), _ =>
        {
            CloseWindow();
            Root.GetOpenWindow<WindowBig_Sect>()?.OpenChildWindow();
        });
    }
}
