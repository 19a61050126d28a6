using Engine;

namespace Client;

/// <summary>The store of all treasures: looks at them and sells them.</summary>
public sealed class Window_AssemEquip : TreasurePage
{
    public sealed class ViewObj(UIViewBase view) : TreasureObj(view)
    {
        public SceneObject PanelBtn;
        public SceneObject SellPanel;
        public SceneNode IconTypeMark;
        public SceneNode IconSellMark;
        public Button ButtonType;
        public Button BtnBatchSell;
        public Button BtnSell;
        public Button ButtonAll;
        public Button ButtonAtk;
        public Button ButtonDef0;
        public Button ButtonDef1;
        public Button ButtonAss0;
        public Button ButtonAss1;
        public Button ButtonAss2;
        public Button BtnSell0;
        public Button BtnSell1;
        public Button BtnSell2;
        public Text TextBtnType;
        public Text TextFrameNum;
        public Text TextNull;
        internal Button[] ButtonList => [ButtonAtk, ButtonDef0, ButtonDef1, ButtonAss0, ButtonAss1, ButtonAss2];
        internal Button[] BtnSellList => [BtnSell0, BtnSell1, BtnSell2];
    }

    /// <summary>From here on the page warns. There is room for more: the bag is full at max_inventory_num.</summary>
    const int InventoryCapacity = 80;

    /// <summary>From this quality on the player is asked before a sale.</summary>
    const int FirstPrecious = 2;
    const int LevelsWorthQuality = 100;

    ViewObj mViewObj => field ??= new(mViewBase);

    /// <summary>The slot whose treasures are listed, or none for all.</summary>
    Equip.PosType mCurTab;
    HashSet<int> inSchemes = [];

    protected override TreasureObj Treasures => mViewObj;

    public void OpenWindow()
    {
        var v = mViewObj;
        OpenWin();
        v.ButtonType.SetOnAduioClick(() => Toggle(v.PanelBtn));
        v.BtnBatchSell.SetOnAduioClick(() => Toggle(v.SellPanel));
        v.BtnChange.SetOnAduioClick(() =>
            Root.Open<WindowBig_RoleInfo>(CloseUIEvent.CloseAll)?.OpenWindow(WindowBig_RoleInfo.ChildTab.Assem, false)
        );
        v.ButtonAll.SetOnAduioClick(() => OpenChildTab(Equip.PosType.None));
        foreach (var (slot, button) in v.ButtonList.Index())
            button.SetOnAduioClick(() => OpenChildTab((Equip.PosType)slot));
        foreach (var (quality, button) in v.BtnSellList.Index())
            button.SetOnAduioClick(() => CallBackSellEquip(quality));
        OpenChildTab(Equip.PosType.None);
    }

    /// <summary>Shows one of the two small panels, or hides it; none hides both.</summary>
    void Toggle(SceneObject? panel)
    {
        var v = mViewObj;
        foreach (var (each, arrow) in (ReadOnlySpan<(SceneObject, SceneNode)>)[(v.PanelBtn, v.IconTypeMark), (v.SellPanel, v.IconSellMark)])
        {
            var shown = each == panel && !each.OwnActive;
            each.SetActive(shown);
            arrow.Angles = new(0, 0, shown ? 90 : 270);
        }
    }

    void OpenChildTab(Equip.PosType toTab)
    {
        if (mCurTab != Equip.PosType.None && mCurTab == toTab)
            return;
        mCurTab = toTab;
        FreshEquipItem(false);
    }

    void FreshEquipItem(bool keep)
    {
        var v = mViewObj;
        Toggle(null);
        v.ButtonAll.Object.SetActive(mCurTab != Equip.PosType.None);
        foreach (var (slot, button) in v.ButtonList.Index())
            button.Object.SetActive(slot != (int)mCurTab);
        v.TextBtnType.Value = mCurTab == Equip.PosType.None ? "全部法宝" : mCurTab.GetDesc();
        inSchemes = AssemScheme.GetEquipsInScheme(Player.PlayerUid);
        var all = Held.ToList();
        var any = FreshList(
            all.Where(held => mCurTab == Equip.PosType.None || held.Equip.EquipPos == mCurTab)
                .OrderByDescending(held => held.Equip.IsEquip)
                .ThenByDescending(held => inSchemes.Contains(held.Pos))
                .ThenByDescending(held => LevelsWorthQuality * held.Equip.Quality + held.Equip.Level),
            keep
        );
        v.TextNull.Object.SetActive(!any);
        v.TextNull.Value = LobbyDialogue.GetDescStr("desc_getway_equip");
        var places = $"{all.Count}/{InventoryCapacity}";
        v.TextFrameNum.Value = $"储存空间: {(all.Count > InventoryCapacity ? $"<color=#FF0000FF>{places}</color>" : places)}";
    }

    protected override void FillRow(GoodsRow row, Equip equip) =>
        row.Show(
            equip.GetNameWithQuality(),
            equip.Icon,
            equip.Quality,
            equip.IsEquip ? WornMark
                : inSchemes.Contains(row.InventoryPos) ? "mark-scheme"
                : null
        );

    protected override void FreshActions(Equip equip)
    {
        mViewObj.BtnSell.Object.SetActive(!IsNeeded(mInventoryPos, equip));
        mViewObj.BtnSell.SetOnAduioClick(() => Sell([mInventoryPos], equip.Quality));
    }

    // ---- selling

    bool IsNeeded(int pos, Equip equip) => equip.IsEquip || inSchemes.Contains(pos);

    /// <summary>All of that quality that nobody needs.</summary>
    void CallBackSellEquip(int quality)
    {
        List<int> unneeded =
        [
            .. from held in Held
            let equip = held.Equip
            where
                equip.Quality == quality
                && !IsNeeded(held.Pos, equip)
                && equip.Level < Player.Level
                && (mCurTab == Equip.PosType.None || equip.EquipPos == mCurTab)
            select held.Pos,
        ];
        if (unneeded.Count == 0)
            Tell($"当前无可出售的{TUtility.TryGetEquipQualityString(quality)}{mCurTab.GetDesc()}");
        else
            Sell(unneeded, quality);
    }

    void Sell(List<int> positions, int quality)
    {
        if (quality < FirstPrecious)
            BathSell(positions);
        else
            Root.MessageBox.ShowInfo_HaveCancel("紫色以上品质为高级法宝，是否确认出售？", () => BathSell(positions));
    }

    void BathSell(List<int> positions)
    {
        Toggle(null);
        Ask<S2C_SellEquip>(MessageBridge.Instance.C2S_SellEquip(positions), Answered);
    }

    void Answered(S2C_SellEquip reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg($"出售了 {reply.SellNum}件法宝", LobbyUIMsgType.System, false);
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg($"获得 {reply.Gold}灵石", LobbyUIMsgType.Loot, false);
        FreshEquipItem(true);
    }
}
