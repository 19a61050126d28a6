/*
 * Asks two questions in one window and turns the pair of answers into a row of the CrossProm
 * table. InitModuleChoose shows a question, a click stores its answer and frees BtnOk, and BtnOk
 * leads to the next question or to the end. There a new fighter goes on to the spells, while a
 * reset asks for consent to the price and then sends the change.
 */
using Engine;

namespace Client;

/// <summary>Two questions with four answers each: they say who one is in the realm war.</summary>
public sealed class Window_CrossPromChoose : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemCrossProm;
        public SceneNode Grid;
        public Button BtnMask;
        public TextButton BtnOk;
        public Text TextStep;
    }

    public sealed class ModuleObj : SmallViewObj
    {
        public Button BgBtn;
        public Text TextName;
        public Text TextDesc;
        public SceneObject Select;
        public Image Icon;
    }

    const int Answers = 4;
    const string Missing = "客户端配置丢失，请重启后重试";
    /// <summary>
    /// One icon for each answer over both questions, so the length must be 2 * Answers and the
    /// order that of the desc_cross_prom texts.
    /// </summary>
    static readonly string[] icons =
    [
        "ic-guard",
        "ic-power",
        "ic-mana",
        "ic-spell-eye",
        "ic-spell-shield",
        "ic-weapon",
        "ic-defend",
        "ic-speed",
    ];

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ModuleObj> mModuleList = [];
    /// <summary>
    /// The answers, 0 to 3, by question. Nothing clears them, because BtnOk stays off until the
    /// question shown has been answered.
    /// </summary>
    readonly int[] mModuleChoose = new int[2];
    int mCurStep;
    bool mIsReset;

    /// <param name="reset">changes the fighter that there is, for jade</param>
    public void OpenWindow(bool reset)
    {
        OpenWin();
        mIsReset = reset;
        mViewObj.BtnMask.SetOnAduioClick(CloseWindow);
        mViewObj.BtnOk.SetOnAduioClick(BtnEvt_SaveModule);
        InitModuleChoose(0);
    }

    void InitModuleChoose(int step)
    {
        var v = mViewObj;
        mCurStep = step;
        v.TextStep.Value = step == 0 ? "第一问" : "第二问";
        Fill(mModuleList, v.Part_ItemCrossProm, v.Grid, [.. Enumerable.Range(0, Answers)], (item, i) =>
        {
            // Answers are numbered through both questions: the third of the second question is 1 *
            // 4 + 2 = 6, which takes desc_cross_prom6 and icons[6].
            var answer = step * Answers + i;
            // The text must be a name and a description with one bar between them. With no bar or
            // with two the pattern fails and both fields show the failure text.
            var words = LobbyDialogue.GetDescStr($"desc_cross_prom{answer}").Split('|');
            (item.TextName.Value, item.TextDesc.Value) = words is [var name, var desc] ? (name, desc) : ("获取失败", "获取失败");
            item.Icon.Sprite = icons[answer];
            item.BgBtn.Interactable = true;
            item.Select.SetActive(false);
            item.BgBtn.SetOnAduioClick(() => BtnEvt_ChooseModule(step, i));
        });
        v.BtnOk.Enable(false);
    }

    void BtnEvt_ChooseModule(int step, int index)
    {
        foreach (var (i, item) in mModuleList.Index())
        {
            // The chosen answer can't be clicked again, and the others become free, so the choice
            // can still change.
            item.BgBtn.Interactable = i != index;
            item.Select.SetActive(i == index);
        }
        mModuleChoose[step] = index;
        mViewObj.BtnOk.Enable(true);
    }

    void BtnEvt_SaveModule()
    {
        if (mCurStep == 0)
        {
            // Replaces the question in the same window; closing and choosing wait for the second
            // BtnOk.
            InitModuleChoose(1);
            return;
        }
        var chosen = Table<CrossProm>.Get(CrossProm.GetCrossPromKey(mModuleChoose[0], mModuleChoose[1]));
        // A reset stays open behind the price question and closes when the server has answered, so
        // that a refusal leaves the choice standing.
        if (!mIsReset)
            CloseWindow();
        if (chosen == null)
            Tell(Missing);
        else if (!mIsReset)
            Root.Open<Window_CrossPrepareSpell>()?.OpenWindow(chosen.Idx);
        else
            Root.MessageBox.ShowInfo_HaveCancel($"是否花费{GameConstUtils.num_diamond_change_cross_player}仙玉切换化身?", () =>
                ResetCrossProm(chosen.Idx)
            );
    }

    void ResetCrossProm(int idx) => Ask<S2C_SetCrossProm>(MessageBridge.Instance.C2S_SetCrossProm(idx), _ => CloseWindow());
}
