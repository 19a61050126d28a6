/*
 * Holds the lobby's controls in two groups and dresses them for a player who has evolved or not.
 * Created builds both groups from the same view and calls SetWindowSp right after, so the controls
 * must be ready once the constructors return. SetWindowSp reads the evolved flag once and gives
 * each property it touches a value for either look, so a later call can switch in both directions.
 * A property set for one look alone would linger after a switch.
 */
using Engine;

namespace Client;

// the lobby's controls, and its two looks
public sealed partial class LobbySceneMainUIMgr
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        /// <summary>
        /// CheckLobbyUI sets its opacity to 0 under a covering window, and Celebrate reads anything
        /// below 1 as the player looking elsewhere. Fading it for another reason would hold back
        /// the level celebration.
        /// </summary>
        public Group LobbyUI;
        /// <summary>
        /// Init moves it under a root above the windows, so it no longer goes with the lobby's
        /// view; Removed takes it away through m_RefList.
        /// </summary>
        public SceneObject LobbyTop;
        public SceneObject DownRoot;
        /// <summary>
        /// Its object being active is what IsCelebrating reports, and Guide waits until that ends.
        /// </summary>
        public LevelMoment LevelMoment;

        public Image HeadImage;
        public Image ExpBar;
        public Button IconHeadBtn;
        public Button BtnVIP;
        public Button BtnLevelLimit;
        public Text NameText;
        /// <summary>
        /// FreshLobbyInfo places it 18 behind the end of the name, so its position depends on the
        /// name's width; TextGodhood follows TextSect likewise.
        /// </summary>
        public Text TextAge;
        public Text TextSect;
        public Text TextLevel;
        public Text TextExp;
        public Text TextGodhood;
        public Text Text_yue;
        public Text Text_ka;

        public Text TextGold;
        public Text TextDiamond;
        public Text TextPoten;
        public Text TextPotentialDesc;
        public Text TextGoldDesc;
        public Text TextDiamondDesc;
        public Button BtnAddDiamond;
        public Button BtnAddGold;
        public Button BtnGold;
        public Button BtnDiamond;
        public Button BtnPotential;
        public Button BtnTipsMask;
        public SceneObject PotentialTips;
        public SceneObject GoldTips;
        public SceneObject DiamondTips;
        public SceneNode TopIntroduce;

        public Button BtnRoleInfo;
        public Button BtnAssem;
        public Button BtnWorldChoose;
        public Button BtnCave;
        public Button BtnActivity;
        public Button BtnHonor;
        public Button BtnShop;
        public Button BtnSect;
        public Button BtnModule;
        /// <summary>
        /// Visible strictly between the start and end of a festival. CheckFestivityOpen leaves it
        /// as it is when the server names one that the tables lack.
        /// </summary>
        public TextButton BtnFesitvity;
        public Text TextBtnAssem;
        public Text TextBtnCave;
        public Text TextBtnActivity;
        public Text TextBtnHonor;
        public Text TextBtnShop;
        public SceneObject LimitAssem;
        public SceneObject LimitCave;
        public SceneObject LimitActivity;
        public SceneObject LimitHonor;
        public SceneObject LimitShop;

        public TextScroller TextScrollView;
        public SceneNode ChatLog;
        public TextButton BtnChatSystem;
        public TextButton BtnChatWorld;
        public TextButton BtnChatSect;
        public TextButton BtnSendChat;
        public Text TextBtnSendChat;
        public Text TextPlaceholder;
        public Text TextNull;
        public SceneObject ChatInputPanel;
        public InputField ChatInput;
    }

    /// <summary>What looks different once the player has evolved.</summary>
    public sealed class SPContainerView(UIViewBase view) : BoundControls(view)
    {
        public RawImage Bg_RoleTx;
        public Image Bg_Role;
        public Image Bg_ChatWindow;
        public Image Bg_BtnRole;
        public Image Bg_BtnSect;
        public Image Bg_World;
        public Image BgAssem;
        public Image BgCave;
        public Image BgActivity;
        public Image BgHonor;
        public Image BgShop;
        public Text SignBtnRole;
        public Text SignBtnSect;
        public Text SignWorld;
        public Image RingBtnRole;
        public Image RingBtnSect;
        public Image RingWorld;

        /// <summary>Keeps the log on paper, where its coloured words can be read.</summary>
        public SceneObject Bg_Frame;
    }

    /// <summary>Paper and ink circles for a cultivator; ink and light for who has evolved.</summary>
    public void SetWindowSp()
    {
        var v = mViewObj;
        var sp = mSPContainer;
        // Without a player instance the pattern is false, which gives the paper look.
        var evolved = PlayerPrefsBridge.Instance is { IsEvolute: true };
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
        // Once evolved, sign and ring move to the same height, 26; on paper they stand at 18 and
        // 4. Change the two evolved values together to keep them aligned.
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
        foreach (var plaque in (ReadOnlySpan<Image>)[sp.BgAssem, sp.BgCave, sp.BgActivity, sp.BgHonor, sp.BgShop])
            plaque.Sprite = evolved ? "SP_43" : "Btn_fang";

        // The first colour is for paper, the second for ink. The colours last until the next call,
        // since FreshLobbyInfo changes the values of these texts but not their colours.
        Write(
            "ink",
            "paper-hi",
            sp.SignBtnRole,
            sp.SignBtnSect,
            sp.SignWorld,
            v.TextBtnAssem,
            v.TextBtnCave,
            v.TextBtnActivity,
            v.TextBtnHonor,
            v.TextBtnShop,
            v.NameText,
            v.TextLevel
        );
        Write("ink-soft", "mist", v.TextAge, v.TextGodhood);
        Write("jade", "jade-hi", v.TextSect);

        void Write(string onPaper, string onInk, params ReadOnlySpan<Text> texts)
        {
            // Colours are looked up in the current style at the time of the call, so a change of
            // style shows after SetWindowSp runs again.
            foreach (var text in texts)
                text.Color = Style.Current.Color(evolved ? onInk : onPaper);
        }
    }
}
