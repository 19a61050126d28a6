using Engine;

namespace Client;

/// <summary>Tells how the story begins and asks for the sex of a new role, of a reborn or of a reincarnated one.</summary>
public sealed class Window_CreateRole : WindowBase
{
    public enum CreatRoleEnum
    {
        CreatRole,
        Rebirth,
        ReinBirth,
    }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text SexChooseText;
        public Text TextManBtn;
        public Text TextWomanBtn;
        public Text ContinueTipsText;
        public Button ManBtn;
        public Button WomanBtn;
        public Button StoryBgBtn;
        public SceneObject Root_StartStory;
        public SceneObject SexChooseRoot;
        public TypewriterEffect DescText;
    }

    const int World = 0;
    const int ChooseSex = 1;
    const int Birth = 2;
    const int HurriedCharsPerSecond = 80;

    /// <summary>Seconds in which whoever taps through the story has not seen the question yet.</summary>
    const double Glance = 0.8;
    static readonly string[] mContentList = ["newer_world", "newer_chooseSex", "newer_birth"];

    ViewObj mViewObj => field ??= new(mViewBase);
    CreatRoleEnum mCreatRoleEnum;
    int mCurContentIndex;
    int mReinUid;

    /// <summary>The new role. Who is asked again, because the line broke on the way in, and answers the same goes on with it.</summary>
    (int Uid, Hero.Sex Sex) mNew;
    double askedAt;

    /// <summary>What the player has answered; none before.</summary>
    Hero.Sex? mSex;

    public void OpenWindow(CreatRoleEnum creatRoleEnum)
    {
        OpenWin();
        mCreatRoleEnum = creatRoleEnum;
        mViewObj.ManBtn.SetOnAduioClick(() => BtnEvt_ChooseSex(true));
        mViewObj.WomanBtn.SetOnAduioClick(() => BtnEvt_ChooseSex(false));
        ShowNext(World);
    }

    // ---- the story

    void ShowNext(int contentIndex)
    {
        mCurContentIndex = contentIndex;
        var v = mViewObj;
        v.SexChooseRoot.SetActive(false);
        v.Root_StartStory.SetActive(true);
        v.ContinueTipsText.Object.SetActive(false);
        v.StoryBgBtn.SetOnClick(() => v.DescText.SetCurCharsPerSecond(HurriedCharsPerSecond));
        v.DescText.StartWriter(LobbyDialogue.GetDescStr(mContentList[contentIndex]), DoByIndex);
    }

    /// <summary>A page is complete.</summary>
    void DoByIndex()
    {
        var v = mViewObj;
        v.ContinueTipsText.Object.SetActive(mCurContentIndex != ChooseSex);
        if (mCurContentIndex == World)
            v.StoryBgBtn.SetOnClick(() => ShowNext(ChooseSex));
        else if (mCurContentIndex == ChooseSex)
        {
            v.SexChooseRoot.SetActive(true);
            askedAt = Clock.RealSeconds;
            v.TextManBtn.Value = "男";
            v.TextWomanBtn.Value = "女";
            v.SexChooseText.Value = "请选择你的性别";
        }
        else if (mCreatRoleEnum == CreatRoleEnum.CreatRole)
            v.StoryBgBtn.SetOnClick(EnterNewRole);
        else if (mCreatRoleEnum == CreatRoleEnum.ReinBirth)
            v.StoryBgBtn.SetOnClick(OpenReinLoad);
    }

    void BtnEvt_ChooseSex(bool isMan)
    {
        if (Clock.RealSeconds < askedAt + Glance)
            return;
        Begin(isMan ? Hero.Sex.Male : Hero.Sex.Female);
    }

    /// <summary>The line broke before a second life was known to have begun: whoever has chosen it is led into it.</summary>
    /// <returns>false when nobody has</returns>
    public bool BeginAgain()
    {
        if (mCreatRoleEnum != CreatRoleEnum.ReinBirth || mCurContentIndex != ChooseSex || mSex is not { } sex)
            return false;
        Begin(sex);
        return true;
    }

    void Begin(Hero.Sex sex)
    {
        mSex = sex;
        if (mCreatRoleEnum == CreatRoleEnum.ReinBirth)
            Ask<S2C_ReinStart>(MessageBridge.Instance.C2S_ReinStart(sex), ReinStarted);
        else if (mCreatRoleEnum == CreatRoleEnum.Rebirth)
            Ask<S2C_HeroRebirthVerity>(MessageBridge.Instance.C2S_HeroRebirthVerity(sex), Reborn);
        else if (mNew.Uid > 0 && mNew.Sex == sex)
            Enter();
        else
            Ask<S2C_CreateRole>(MessageBridge.Instance.C2S_CreateRole(sex), created =>
            {
                mNew = (created.RoleUid, sex);
                Enter();
            });
    }

    // ---- a new role

    void Enter() => Ask<S2C_EnterGame>(MessageBridge.Instance.C2S_EnterGame(mNew.Uid), Entered);

    void Entered(S2C_EnterGame _)
    {
        GameSDKBridge.Instance.SetPlayerData(Player, SetPlayerDataScene.CreateRole);
        ShowNext(Birth);
    }

    void EnterNewRole()
    {
        CloseWindow();
        MainUIMgrContainer.StartUI?.StartEnterRole();
    }

    // ---- a role that begins anew

    void Reborn(S2C_HeroRebirthVerity _)
    {
        mViewObj.SexChooseRoot.SetActive(false);
        Root.MessageBox.ShowInfo_OnlyOk(
            () => GameSDKBridge.Instance.SDKLogout(true),
            LobbyDialogue.GetDescStr("desc_rebirth_success"),
            Color.Black
        );
    }

    void ReinStarted(S2C_ReinStart started)
    {
        mReinUid = started.ReinUid;
        ShowNext(Birth);
    }

    void OpenReinLoad()
    {
        if (mReinUid <= 0)
            return; // no life has begun
        CloseWindow();
        var (progress, main) = State.IsViceRein // a life begun from within another one belongs to the same hero
            ? (State.ViceReinAccessor.ReinProgressDic, State.ViceReinAccessor.MainUid)
            : (State.ReinAccessor.ReinProgressDic, Player.PlayerUid);
        Root.ReinLoad.OpenReinLoad(progress, main, mReinUid);
    }
}
