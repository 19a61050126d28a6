using Engine;

namespace Client;

/// <summary>Tells how the story begins and asks for the sex of a new role, of a reborn or of a reincarnated one.</summary>
public sealed class Window_CreateRole : WindowBase
{
    public enum CreatRoleEnum { CreatRole, Rebirth, ReinBirth }

    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text SexChooseText, TextManBtn, TextWomanBtn, ContinueTipsText;
        public Button ManBtn, WomanBtn, StoryBgBtn;
        public SceneObject Root_StartStory, SexChooseRoot;
        public TypewriterEffect DescText;
    }

    const int World = 0, ChooseSex = 1, Birth = 2, HurriedCharsPerSecond = 80;
    static readonly string[] mContentList = ["newer_world", "newer_chooseSex", "newer_birth"];

    ViewObj mViewObj => field ??= new(mViewBase);
    CreatRoleEnum mCreatRoleEnum;
    int mCurContentIndex, mReinUid;

    public void OpenWindow(CreatRoleEnum creatRoleEnum)
    {
        OpenWin();
        mCreatRoleEnum = creatRoleEnum;
        mViewObj.ManBtn.SetOnAduioClick(() => BtnEvt_ChooseSex(true));
        mViewObj.WomanBtn.SetOnAduioClick(() => BtnEvt_ChooseSex(false));
        RegisterNetCodeHandler(NetCode_S.CreateRole, S2C_CreateRole);
        RegisterNetCodeHandler(NetCode_S.EnterGame, S2C_EnterRole);
        RegisterNetCodeHandler(NetCode_S.HeroRebirthVerity, S2C_HeroRebirthVerity);
        RegisterNetCodeHandler(NetCode_S.ReinCreatRole, S2C_ReinStart);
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
        if (mCurContentIndex == World) v.StoryBgBtn.SetOnClick(() => ShowNext(ChooseSex));
        else if (mCurContentIndex == ChooseSex)
        {
            v.SexChooseRoot.SetActive(true);
            (v.TextManBtn.Value, v.TextWomanBtn.Value, v.SexChooseText.Value) = ("男", "女", "请选择你的性别");
        }
        else if (mCreatRoleEnum == CreatRoleEnum.CreatRole) v.StoryBgBtn.SetOnClick(EnterNewRole);
        else if (mCreatRoleEnum == CreatRoleEnum.ReinBirth) v.StoryBgBtn.SetOnClick(OpenReinLoad);
    }

    void BtnEvt_ChooseSex(bool isMan)
    {
        UIRootMgr.Instance!.IsLoading = true;
        var sex = isMan ? Hero.Sex.Male : Hero.Sex.Female;
        GameClient.Instance.SendMessage(mCreatRoleEnum switch
        {
            CreatRoleEnum.ReinBirth => MessageBridge.Instance.C2S_ReinStart(sex),
            CreatRoleEnum.Rebirth => MessageBridge.Instance.C2S_HeroRebirthVerity(sex),
            _ => MessageBridge.Instance.C2S_CreateRole(sex),
        });
    }

    // ---- a new role

    static void S2C_CreateRole(Wire ios) =>
        GameClient.Instance.SendMessage(MessageBridge.Instance.C2S_EnterGame(MessageBridge.Instance.S2C_CreateRole(ios).RoleUid));

    void S2C_EnterRole(Wire ios)
    {
        UIRootMgr.Instance!.IsLoading = false;
        MessageBridge.Instance.S2C_EnterGame(ios);
        GameSDKBridge.Instance.SetPlayerData(PlayerPrefsBridge.Instance.PlayerData, SetPlayerDataScene.CreateRole);
        ShowNext(Birth);
    }

    void EnterNewRole()
    {
        CloseWindow();
        MainUIMgrContainer.StartUI?.StartEnterRole();
    }

    // ---- a role that begins anew

    void S2C_HeroRebirthVerity(Wire ios)
    {
        mViewObj.SexChooseRoot.SetActive(false);
        UIRootMgr.Instance!.IsLoading = false;
        MessageBridge.Instance.S2C_HeroRebirthVerity(ios);
        UIRootMgr.Instance.MessageBox.ShowInfo_OnlyOk(() => GameSDKBridge.Instance.SDKLogout(true), LobbyDialogue.GetDescStr("desc_rebirth_success"), Color.Black);
    }

    void S2C_ReinStart(Wire ios)
    {
        UIRootMgr.Instance!.IsLoading = false;
        mReinUid = MessageBridge.Instance.S2C_ReinStart(ios).ReinUid;
        ShowNext(Birth);
    }

    void OpenReinLoad()
    {
        if (mReinUid <= 0) return;
        CloseWindow();
        var state = PlayerPrefsBridge.Instance;
        var (progress, main) = state.ViceReinAccessor.MainUid > 0 ? (state.ViceReinAccessor.ReinProgressDic, state.ViceReinAccessor.MainUid)
            : (state.ReinAccessor.ReinProgressDic, state.PlayerData.PlayerUid);
        UIRootMgr.Instance!.ReinLoad.OpenReinLoad(progress, main, mReinUid);
    }
}
