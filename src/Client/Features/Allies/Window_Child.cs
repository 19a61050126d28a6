/*
 * Shows either the album of children or the development of one of them, whichever
 * ChildDevelopAccessor.IsRunning calls for when the window opens. FreshScrollItem fills the album
 * rows from mDataList, and their buttons lead to the child's info page or to the cost panel. There
 * the player chooses diamonds or potential, and the server's reply opens the development panel.
 * OpenDevelopment and InitChildList each switch one of the two main panels on and the other off.
 */
using Engine;
using DevelopState = Shared.Child.DevelopState;

namespace Client;

/// <summary>The family album: every child there is, and the page of the one that is being brought up.</summary>
public sealed class Window_Child : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject PanelChildList;
        public SceneObject Part_ItemChild;
        public SceneObject PanelDevelop;
        public PanelCost PanelDevelopCost;
        public SceneNode RootItemChild;
        public UIScroller Scroller;
        public Button BtnQA;
    }

    public sealed class ChidItemObj : ItemIndexObj
    {
        public Text TextName;
        public Text TextFate;
        public Text TextBtnDevelop;
        public Text TextBtnDetial;
        public Button BtnDetial;
        public Button BtnDevelop;
        public Image Figure;

        public void InitItem(ChildData child)
        {
            TextName.Value = child.Name;
            // A fate below 1 reads 未知, while a positive one without a table row reads 命运缺失.
            TextFate.Value = child.FateIdx < 1 ? "未知" : Table<ChildResult>.Get(child.FateIdx)?.Name ?? "命运缺失";
            TextBtnDevelop.Value = child.State switch
            {
                DevelopState.Develop => "再次培养",
                DevelopState.UnDevelop => "开始培养",
                _ => "暂未解锁",
            };
            // Details need a child that has been developed, whereas development is open to both
            // Develop and UnDevelop. Only Lock turns both buttons off.
            Enable(BtnDetial, TextBtnDetial, child.State == DevelopState.Develop);
            Enable(BtnDevelop, TextBtnDevelop, child.State != DevelopState.Lock);
            // who has not come yet is a sketch, who is unknown a shadow
            Figure.Sprite = child.Tex;
            (Figure.Effect, Figure.Tint, Figure.Opacity) = child.State switch
            {
                DevelopState.Develop => (null, Color.White, 1),
                DevelopState.UnDevelop => ("grey", Color.White, .5f),
                _ => (null, Style.Current.Color("ink"), .32f),
            };
        }

        /// <summary>
        /// Button and caption change together, so a disabled button also has a dimmed caption.
        /// </summary>
        static void Enable(Button button, Text caption, bool enabled) =>
            (button.On, caption.Color) = (enabled, enabled ? Color.White : TUtility.Color_Btn_Disable);
    }

    public sealed class PanelCost : SmallViewObj
    {
        public Text TextMsg;
        public Text TextDiamond;
        public Text TextPotential;
        public Button BtnUseDiamond;
        public Button BtnCancel;
        public Button BtnUsePotential;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<ChildData> mDataList = [];

    public void OpenWindow()
    {
        OpenWin();
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_child_develop_assem"));
        if (State.ChildDevelopAccessor.IsRunning)
            OpenDevelopment();
        else
            InitChildList();
    }

    /// <summary>
    /// This runs both on opening and after payment. In the second case the cost panel is still
    /// showing, which is why it is hidden here too.
    /// </summary>
    void OpenDevelopment()
    {
        mViewObj.PanelChildList.SetActive(false);
        mViewObj.PanelDevelopCost.View.Object.SetActive(false);
        mViewObj.PanelDevelop.SetActive(true);
        mViewObj.PanelDevelop.GetOrAdd<Panel_ChildDevelop>().OpenPanel(this);
    }

    // ---- the album

    void InitChildList()
    {
        var v = mViewObj;
        v.Scroller.ResetPostion();
        // Without children to show, the method ends before either panel is switched or the
        // scroller filled.
        if (State.ChildAccessor.GetChildDic(State.PartnerAccessor.ChildInfos) is not { } children)
        {
            TDebug.LogError("后人获取失败");
            return;
        }
        mDataList = [.. children.Values];
        v.Scroller.Init(FreshScrollItem, mDataList.Count);
        v.PanelChildList.SetActive(true);
        v.PanelDevelop.SetActive(false);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<ChidItemObj>(mViewObj.RootItemChild, mViewObj.Part_ItemChild, index);
        var child = mDataList[index];
        row.InitItem(child);
        row.BtnDetial.SetOnAduioClick(() => Root.GetOpenWindow<WindowBig_Sect>()?.OpenChildInfoWindow(child.Idx));
        // The lambda reads State when the button is pressed, so the question asked fits the
        // child's state at that moment.
        row.BtnDevelop.SetOnAduioClick(() => OpenCostPanel(child.Idx, child.State == DevelopState.UnDevelop));
    }

    // ---- another one is brought up

    void OpenCostPanel(int childIdx, bool isFirst)
    {
        var potential = GameConstUtils.array_potential_child_develop_cost;
        var diamonds = GameConstUtils.array_diamond_child_develop_cost;
        // A child can be developed only if it has more than one step and both price lists hold
        // something. The length tests also protect Price below, which would reach for index -1 in
        // an empty array. Refuse stands last, so it is called only when one of these conditions
        // fails.
        if ((Table<Child>.Get(childIdx) is not { StepCount: > 1 } || potential.Length == 0 || diamonds.Length == 0) && Refuse("暂未开放"))
            return;
        var panel = mViewObj.PanelDevelopCost;
        Root.SetRootInTopLobby(WindowName, panel.View.Node);
        panel.View.Object.SetActive(true);
        // the last price holds on
        int Price(int[] prices) => prices[Math.Min(State.ChildDevelopAccessor.DevelopNum, prices.Length - 1)];
        // DevelopNum picks the price: with three prices, 0, 1 and 2 take their own, and 5 is cut
        // down to index 2. Both currencies follow the same count, but their lists may differ in
        // length.
        panel.TextPotential.Value = TUtility.GetLargerNumStr(Price(potential));
        panel.TextDiamond.Value = $"{Price(diamonds)}";
        panel.TextMsg.Value = isFirst ? "是否花费仙玉或潜能培养盟友？" : "是否花费仙玉或潜能再次培养盟友？";
        panel.BtnCancel.SetOnAduioClick(() => panel.View.Object.SetActive(false));
        panel.BtnUseDiamond.SetOnAduioClick(() => CallBack_Develop(childIdx, true));
        panel.BtnUsePotential.SetOnAduioClick(() => CallBack_Develop(childIdx, false));
    }

    /// <summary>
    /// Only the child and the choice of currency are sent, not the price shown. The development
    /// opens on the reply, so until then the cost panel stays as it is.
    /// </summary>
    void CallBack_Develop(int childIdx, bool useDiamond) =>
        Ask<S2C_ChildDevelopStart>(MessageBridge.Instance.C2S_ChildDevelopStart(childIdx, useDiamond), _ => OpenDevelopment());
}
