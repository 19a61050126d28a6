/*
 * Shows the points of the five roots and, by tab, the rune waters that can change them. OpenWindow
 * expects the rune water inventory to be in State already and opens the tab of the given root.
 * Using a water first copies the points to oldSoulDic and then asks the server; the reply rebuilds
 * the list and the numbers and shows the differences beside them. Texts and tabs are matched to
 * SoulType by position, with index 0 for value 1.
 */
using Engine;
using SoulType = Shared.Soul.SoulType;
using SubType = Shared.Rune.RuneSubType;

namespace Client;

/// <summary>The waters that the roots drink.</summary>
public sealed class Window_SoulDevelop : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_itemRuneWater;
        public SceneObject TextTips;
        public SceneObject TextNull;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public Text TextJin;
        public Text TextMu;
        public Text TextShui;
        public Text TextHuo;
        public Text TextTu;
        public Text TextAdditionJin;
        public Text TextAdditionMu;
        public Text TextAdditionShui;
        public Text TextAdditionHuo;
        public Text TextAdditionTu;
        public Button BtnMask;
        public TextButton BtnTabJin;
        public TextButton BtnTabMu;
        public TextButton BtnTabShui;
        public TextButton BtnTabHuo;
        public TextButton BtnTabTu;
        public TextButton BtnTabOther;
        public UIAnimationBaseCtrl AttrAddition;
        /// <summary>
        /// This order, that of TextAddition and that of Elements must agree, since one index picks
        /// the number, its gain and its letter.
        /// </summary>
        internal Text[] SoulTextList => [TextJin, TextMu, TextShui, TextHuo, TextTu];
        internal Text[] TextAddition => [TextAdditionJin, TextAdditionMu, TextAdditionShui, TextAdditionHuo, TextAdditionTu];
        internal TextButton[] TabList => [BtnTabJin, BtnTabMu, BtnTabShui, BtnTabHuo, BtnTabTu, BtnTabOther];
    }

    public sealed class RuneWaterObj : ItemIndexObj
    {
        public Text TextItemName;
        public Text TextEffect;
        public Button BtnUse;
        public Image Water;
    }

    const string Elements = "金木水火土";
    const int GapBeforeGain = 6;

    ViewObj mViewObj => field ??= new(mViewBase);
    List<Rune> mRuneWaterList = [];

    /// <summary>Of the open tab; Max is that of the waters for all roots.</summary>
    SoulType mSoulType;

    /// <summary>The points before the last water.</summary>
    Dictionary<SoulType, int> oldSoulDic = [];

    static FormatAccessor Souls => State.FormatAccessor;

    public void OpenWindow(SoulType soulType)
    {
        var v = mViewObj;
        OpenWin();
        InitSoulInfo();
        foreach (var gain in v.TextAddition)
            gain.Value = ""; // of the last visit
        Follow(PrefsSnapShotEventType.SnapShotAddSoulBody, CheckSoulBodyNum);
        // Sets the tip for the state at opening; the followed event takes care of later changes.
        CheckSoulBodyNum();
        v.BtnMask.SetOnAduioClick(CloseWin);
        foreach (var (i, button) in v.TabList.Index())
            button.SetOnAduioClick(() => InitRuneWater((SoulType)(i + 1), true));
        InitRuneWater(soulType, true);
    }

    /// <summary>
    /// Goes through OpenWindow of Window_Soul, so that its roots and bodies are drawn again with
    /// what the waters have changed.
    /// </summary>
    void CloseWin()
    {
        CloseWindow();
        Root.Open<Window_Soul>()?.OpenWindow();
    }

    void InitSoulInfo()
    {
        // A root that the player lacks is shown with 0 points.
        foreach (var (i, text) in mViewObj.SoulTextList.Index())
            text.Value = $"{Elements[i]}: {Souls.SoulDic.GetValueOrDefault((SoulType)(i + 1))}";
    }

    /// <summary>
    /// The tip is visible once the current page of soul bodies is full.
    /// </summary>
    void CheckSoulBodyNum() => mViewObj.TextTips.SetActive(Souls.GetCurEquipSoulBodys().Count >= GameConstUtils.max_soulbody_num);

    /// <summary>
    /// Carries the distance from JIN over to the other enum, so both must list the elements in the
    /// same order. SHUI is two after JIN and gives SubType.JIN + 2; a value outside the range gives
    /// None.
    /// </summary>
    static SubType GetRuneWater(SoulType type) =>
        type is > SoulType.None and <= SoulType.Max ? SubType.JIN + (type - SoulType.JIN) : SubType.None;

    /// <summary>
    /// needReset is true when a tab is opened and false after a water is used, so that the player
    /// keeps the scroll position while using several in a row.
    /// </summary>
    void InitRuneWater(SoulType subType, bool needReset)
    {
        var v = mViewObj;
        mSoulType = subType;
        // Undoes the 1 that the tab handlers add. A value of 0 marks the first tab instead of
        // giving index -1.
        TAppUtility.Instance.SelectTabBtn(v.TabList, Math.Max(0, (int)subType - 1));
        if (needReset)
            v.Scroller.ResetPostion();
        mRuneWaterList = State.GetRuneWaterListCopy(GetRuneWater(subType));
        v.Scroller.Init(FreshScrollItem, mRuneWaterList.Count);
        v.TextNull.SetActive(mRuneWaterList.Count == 0);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<RuneWaterObj>(mViewObj.RootItem, mViewObj.Part_itemRuneWater, index);
        var water = mRuneWaterList[index];
        row.TextItemName.Value = $"{TUtility.GetTextByQuality(water.Name, water.Quality)}×{water.CurNum}";
        row.TextEffect.Value = water.Desc;
        // The colour follows the open tab, not the water itself; on the tab for all roots, Look
        // falls through to its default colour.
        row.Water.Tint = Style.Current.Color(Window_Soul.Look(mSoulType).Water);
        row.BtnUse.SetOnAduioClick(() => BtnEvt_UseRuneWater(water.Idx));
    }

    void BtnEvt_UseRuneWater(int idx)
    {
        // A copy, because AdditionAni needs the old points after SoulDic has taken in the new
        // ones.
        oldSoulDic = new(Souls.SoulDic);
        Ask<S2C_DevelopSoul>(MessageBridge.Instance.C2S_DevelopSoul(idx), S2C_DevelopSoul);
    }

    /// <summary>
    /// The order matters: InitSoulInfo writes the new numbers before AdditionAni measures their
    /// width to place the gains.
    /// </summary>
    void S2C_DevelopSoul(S2C_DevelopSoul reply)
    {
        InitRuneWater(mSoulType, false);
        InitSoulInfo();
        AdditionAni();
        State.FreshAchieveProgress(AchievementAccessor.ClientCountType.UseRuneWater, 1);
        State.FreshPromAchieve();
        foreach (var id in reply.GetSoulBodys)
        {
            // A body that the table does not know, or a missing lobby, only costs the message; the
            // loop goes on.
            if (Table<SoulBody>.Get(id) is not { } body || LobbySceneMainUIMgr.Instance is not { } lobby)
                continue;
            var text = $"获得 灵体：{body.Name}";
            lobby.ShowSystemMsg(text, LobbyUIMsgType.Loot, false);
            lobby.AppendLobbyTips(text);
        }
    }

    /// <summary>Shows beside each number what it has gained.</summary>
    void AdditionAni()
    {
        var v = mViewObj;
        foreach (var (i, (text, gain)) in v.SoulTextList.Zip(v.TextAddition).Index())
        {
            // Puts the gain just behind its number and leaves Y alone: a number at X 10 that is 40
            // wide puts it at 56.
            gain.Node.Anchored = gain.Node.Anchored with { X = text.Node.Anchored.X + text.PreferredWidth + GapBeforeGain };
            var type = (SoulType)(i + 1);
            // Stays 0 unless the root is in both dictionaries, so a root that is new since the
            // copy shows no gain. From 40 to 55 points gives 15.
            var more = Souls.SoulDic.TryGetValue(type, out var now) && oldSoulDic.TryGetValue(type, out var before) ? now - before : 0;
            // A loss brings its own minus sign, so only a gain needs a plus. No change empties the
            // text left by the water before.
            gain.Value = more switch
            {
                > 0 => $"<color=#004B06FF>+{more}</color>",
                < 0 => $"<color=#F02222FF>{more}</color>",
                _ => "",
            };
        }
        v.AttrAddition.DoSelfAnimation();
    }
}
