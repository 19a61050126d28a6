using Engine;

namespace Client;

// the lobby's controls, and its two looks
public sealed partial class LobbySceneMainUIMgr
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Group LobbyUI;
        public SceneObject LobbyTop, DownRoot;
        public LevelMoment LevelMoment;

        public Image HeadImage, ExpBar;
        public Button IconHeadBtn, BtnVIP, BtnLevelLimit;
        public Text NameText, TextAge, TextSect, TextLevel, TextExp, TextGodhood, Text_yue, Text_ka;

        public Text TextGold, TextDiamond, TextPoten, TextPotentialDesc, TextGoldDesc, TextDiamondDesc;
        public Button BtnAddDiamond, BtnAddGold, BtnGold, BtnDiamond, BtnPotential, BtnTipsMask;
        public SceneObject PotentialTips, GoldTips, DiamondTips;
        public SceneNode TopIntroduce;

        public Button BtnRoleInfo, BtnAssem, BtnWorldChoose, BtnCave, BtnActivity, BtnHonor, BtnShop, BtnSect, BtnModule;
        public TextButton BtnFesitvity;
        public Text TextBtnAssem, TextBtnCave, TextBtnActivity, TextBtnHonor, TextBtnShop;
        public SceneObject LimitAssem, LimitCave, LimitActivity, LimitHonor, LimitShop;

        public TextScroller TextScrollView;
        public SceneNode ChatLog;
        public TextButton BtnChatSystem, BtnChatWorld, BtnChatSect, BtnSendChat;
        public Text TextBtnSendChat, TextPlaceholder, TextNull;
        public SceneObject ChatInputPanel;
        public InputField ChatInput;
    }

    /// <summary>What looks different once the player has evolved.</summary>
    public sealed class SPContainerView(UIViewBase view) : BoundControls(view)
    {
        public RawImage Bg_RoleTx;
        public Image Bg_Role, Bg_ChatWindow, Bg_BtnRole, Bg_BtnSect, Bg_World, BgAssem, BgCave, BgActivity, BgHonor, BgShop;
        public Text SignBtnRole, SignBtnSect, SignWorld;
        public Image RingBtnRole, RingBtnSect, RingWorld;
        /// <summary>Keeps the log on paper, where its coloured words can be read.</summary>
        public SceneObject Bg_Frame;
    }

    /// <summary>Paper and ink circles for a cultivator; ink and light for who has evolved.</summary>
    public void SetWindowSp()
    {
        var (v, sp, evolved) = (mViewObj, mSPContainer, PlayerPrefsBridge.Instance is { IsEvolute: true });
        TDebug.LogFormat("SetWindowSp {0}", evolved);
        sp.Bg_RoleTx.Sprite = evolved ? "BG_SP_5" : "BG_SP_1";
        sp.Bg_Role.Sprite = sp.Bg_ChatWindow.Sprite = evolved ? "SP_42" : "BG_Panel_5";
        sp.Bg_Frame.SetActive(evolved);
        foreach (var ground in (ReadOnlySpan<Image>)[sp.Bg_BtnRole, sp.Bg_BtnSect, sp.Bg_World])
        {
            (ground.Sprite, ground.Tint) = evolved ? ("SP_43", Color.White) : ("SP_12", Style.Current.Color("paper-hi"));
            ground.Node.Size = evolved ? new(226, 250) : new(324, 302);
            ground.Node.MoveTo(0, evolved ? 0 : 4);
        }
        foreach (var sign in (ReadOnlySpan<Text>)[sp.SignBtnRole, sp.SignBtnSect, sp.SignWorld])
        {
            sign.Size = evolved ? 88 : 118;
            sign.Node.MoveTo(0, evolved ? 26 : 18);
        }
        foreach (var ring in (ReadOnlySpan<Image>)[sp.RingBtnRole, sp.RingBtnSect, sp.RingWorld])
        {
            ring.Tint = Style.Current.Color(evolved ? "gold-hi" : "ink");
            ring.Node.Size = evolved ? new(178, 178) : new(288, 288);
            ring.Node.MoveTo(0, evolved ? 26 : 4);
        }
        foreach (var plaque in (ReadOnlySpan<Image>)[sp.BgAssem, sp.BgCave, sp.BgActivity, sp.BgHonor, sp.BgShop]) plaque.Sprite = evolved ? "SP_43" : "Btn_fang";

        Write("ink", "paper-hi", sp.SignBtnRole, sp.SignBtnSect, sp.SignWorld, v.TextBtnAssem, v.TextBtnCave, v.TextBtnActivity, v.TextBtnHonor, v.TextBtnShop,
            v.NameText, v.TextLevel);
        Write("ink-soft", "mist", v.TextAge, v.TextGodhood);
        Write("jade", "jade-hi", v.TextSect);

        void Write(string onPaper, string onInk, params ReadOnlySpan<Text> texts) { foreach (var text in texts) text.Color = Style.Current.Color(evolved ? onInk : onPaper); }
    }
}
