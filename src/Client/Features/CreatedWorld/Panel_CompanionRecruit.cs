/*
 * Lets the player decide about visiting companions in two views, of which one is visible at a
 * time. InitRecuritInfo shows the list: an unknown visitor is marked and then confirmed, while a
 * known one is first looked at through a request. When the answer leaves RecruitSelectIdx above 0,
 * OpenVisitContrast sets the old attributes beside the new ones; InitRecruitInfo enters there
 * directly to resume a look. Every decision goes through Choose, and final ones end in mOnRecruit,
 * by which the owner redraws itself.
 */
using Engine;

namespace Client;

/// <summary>
/// Those who have come by. One of them may stay; an old friend comes with a new nature, which the player takes or
/// leaves.
/// </summary>
public sealed class Panel_CompanionRecruit : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Recruit;
        public SceneObject Contrast;
        public SceneObject Part_ItemCompanion;
        public SceneObject Part_ItemBuildingLevel;
        public SceneNode Grid;
        public SceneNode PanelAttr;
        public Text TextDesc0;
        public Text TextDesc1;
        public Text TextDesc2;
        public Text TextCompanionName;
        public TextButton BtnCompanion;
        public TextButton BtnCancel;
        public TextButton BtnOk;
        public Image Figure;
    }

    public sealed class CompanionObj : SmallViewObj
    {
        public TextButton BtnCompanion;
        public Image Figure;
    }

    /// <summary>
    /// Sent in place of a companion's index when the player declines the new nature.
    /// </summary>
    const int AsBefore = -1;

    ViewObj mViewObj => field ??= new(Object.Get<UIViewBase>()!);
    readonly List<Text> mTextObjs = [];
    readonly List<CompanionObj> mCompanionObjs = [];
    WindowBase mWindow = null!;
    /// <summary>
    /// Runs after a final choice only; a mere look changes the view inside this panel and does not
    /// call it.
    /// </summary>
    Action? mOnRecruit;

    static CompanionAccessor Companions => State.CompanionAccessor;

    /// <param name="onRecruit">when somebody was chosen</param>
    public void InitRecuritInfo(WindowBase window, List<CompanionData> companionDatas, Action? onRecruit)
    {
        mWindow = window;
        mOnRecruit = onRecruit;
        var v = mViewObj;
        var sex = (int)State.PlayerData.Sex;
        // Stays disabled until an unknown visitor is marked, since only then does it get an action
        // for this list.
        v.BtnCompanion.Enable(false);
        v.Recruit.SetActive(true);
        v.Contrast.SetActive(false);
        TAppUtility.Instance.AddViewInstantiate(mCompanionObjs, v.Part_ItemCompanion, v.Grid, companionDatas.Count);
        // There are three fixed texts, whatever the number of visitors: with two visitors the
        // third is emptied, so no words remain from an earlier list.
        foreach (var (i, text) in new[] { v.TextDesc0, v.TextDesc1, v.TextDesc2 }.Index())
            text.Value =
                i >= companionDatas.Count ? ""
                : Companions.HaveCompanion(companionDatas[i].Idx) ? "可重置资质"
                : "未结识";
        foreach (var (i, (button, visitor)) in mCompanionObjs.Zip(companionDatas).Index())
        {
            var idx = visitor.Idx;
            button.BtnCompanion.TextBtn!.Value = Companions.GetRecruitCompanionName(idx, sex);
            button.Figure.Sprite = CompanionData.FigureOf(idx, Companions.SexOf(idx, sex));
            // A known visitor is asked about at once, with isJustLook true, and nothing is decided
            // yet. An unknown one takes two clicks: the first marks the button and binds idx to
            // BtnCompanion, the second sends the final choice.
            button.BtnCompanion.SetOnAduioClick(
                Companions.HaveCompanion(idx)
                    ? () => Choose(idx, true)
                    : () =>
                    {
                        BtnEvt_SelectBtn(i);
                        v.BtnCompanion.Enable(true);
                        v.BtnCompanion.SetOnAduioClick(() => Choose(idx, false));
                    }
            );
        }
        // No button has the index -1, so none is marked when the list opens.
        BtnEvt_SelectBtn(-1);
    }

    /// <summary>
    /// On is false for the marked button and true for the others, so an index outside the list
    /// leaves them all on.
    /// </summary>
    void BtnEvt_SelectBtn(int index)
    {
        foreach (var (i, row) in mCompanionObjs.Index())
            row.BtnCompanion.On = i != index;
    }

    /// <summary>Goes on with the old friend who was being looked at.</summary>
    public void InitRecruitInfo(WindowBase window, int companionIdx, Action? onRecruit)
    {
        mWindow = window;
        mOnRecruit = onRecruit;
        OpenVisitContrast(companionIdx);
    }

    /// <summary>
    /// Both callers pass RecruitSelectIdx as idx, so the companion that BtnOk sends is the same one
    /// whose old data are read below.
    /// </summary>
    void OpenVisitContrast(int idx)
    {
        var v = mViewObj;
        v.Recruit.SetActive(false);
        v.Contrast.SetActive(true);
        v.BtnOk.SetOnAduioClick(() => Choose(idx, false));
        v.BtnCancel.SetOnAduioClick(() => Choose(AsBefore, false));
        var now = Companions.GetRecruitSelectCompanionData();
        var old = Companions.GetCompanionData(Companions.RecruitSelectIdx);
        v.TextCompanionName.Value = old?.GetCompanionName() ?? "";
        v.Figure.Object.SetActive(old != null);
        if (old != null)
            v.Figure.Sprite = CompanionData.FigureOf(old.Idx, old.Sex);
        // If either side is missing there are no attributes and the loop does not run; that is why
        // old and now can be taken as present inside it.
        var attributes = now == null ? [] : old?.Companion?.Attribute ?? [];
        TAppUtility.Instance.AddMonoInstantiate(mTextObjs, v.Part_ItemBuildingLevel, v.PanelAttr, attributes.Length);
        foreach (var (i, (text, type)) in mTextObjs.Zip(attributes).Index())
        {
            // The two arrays can differ in length from the attribute list; a line without both
            // values is emptied, as the text may be left from an earlier contrast.
            if (i >= old!.AttArray.Length || i >= now!.AttArray.Length)
            {
                text.Value = "";
                continue;
            }
            var was = old.AttArray[i];
            var becomes = now.AttArray[i];
            // Red marks a loss, green a gain and black no change. An attribute going from 10000 to
            // 12000 reads 1.00(1.20), with the second number in green.
            var color =
                becomes < was ? "BA0000"
                : becomes > was ? "004B06"
                : "000000";
            text.Value =
                $"{TUtility.TryGetAttrTypeStr((PromType)type)}:{was / 10000f:0.00}(<color=#{color}>{becomes / 10000f:0.00}</color>)";
        }
    }

    /// <summary>
    /// The answer's content is ignored and State decides what follows. After a look, a
    /// RecruitSelectIdx above 0 opens the contrast, and anything else is reported as a failure.
    /// </summary>
    void Choose(int idx, bool isJustLook) =>
        mWindow.Ask<S2C_CompanionVisitSelect>(MessageBridge.Instance.C2S_CompanionVisitSelect(idx, isJustLook), _ =>
        {
            if (!isJustLook)
                mOnRecruit?.Invoke();
            else if (Companions.RecruitSelectIdx > 0)
                OpenVisitContrast(Companions.RecruitSelectIdx);
            else
                Root.MessageBox.ShowInfo_OnlyOk("查看道侣信息失败", Color.Black);
        });
}
