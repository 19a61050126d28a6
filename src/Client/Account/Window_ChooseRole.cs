using Engine;

namespace Client;

/// <summary>The three roles that an account can have on a server.</summary>
public sealed class Window_ChooseRole : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_RoleSaveItem;
        public SceneNode SaveItemRoot;
    }

    public sealed class RoleSaveItemObj : SmallViewObj
    {
        const long DayMs = 86_400_000;
        const int AgeAtBirth = 16;

        public Button BtnSelect;
        public Text TextName, TextSect, TextYearOld, TextLevel, TextNull;
        public SceneObject NullRoot;
        public Image IconSect;

        public void Init(NetMiniPlayer role)
        {
            NullRoot.SetActive(role.Idx == 0);
            if (role.Idx == 0) { TextNull.Value = "创建新角色"; return; }
            TextName.Value = $"姓名: {role.Name}";
            if (HeroLevelUp.LevelUpFetcher.GetLevelUpByNoCopy(role.Level) is { } level) TextLevel.Value = $"境界: {level.Name}";
            else Root.MessageBox.ShowInfo_OnlyOk(() => GameSDKBridge.Instance.SDKLogout(true), "角色等级获取失败,请重新登录", Color.Red);
            TextSect.Value = $"门派: {Sect.GetSectName((Sect.SectType)role.SectId)}";
            IconSect.Sprite = role.SectId == 0 ? "ic-cave" : Sect.GetSectMiniIcon((Sect.SectType)role.SectId);
            TextYearOld.Value = $"年龄: {(role.Age >= 1 ? role.Age : (Now - role.BirthTime) / DayMs + AgeAtBirth)}岁";
            TDebug.LogFormat("英雄信息,idx:{0}  |name:{1}", role.Idx, role.Name);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RoleSaveItemObj> mRoleSaveList = [];

    public void OpenWindow(NetMiniPlayer[] roleDataList)
    {
        OpenWin();
        Fill(mRoleSaveList, mViewObj.Part_RoleSaveItem, mViewObj.SaveItemRoot, roleDataList, (item, role) =>
        {
            item.Init(role);
            var uid = role.Idx;
            item.BtnSelect.SetOnAduioClick(() => ChooseRoleSave(uid));
        });
    }

    void ChooseRoleSave(int uid)
    {
        if (uid == 0)
        {
            Root.Open<Window_CreateRole>(CloseUIEvent.CloseAll)?.OpenWindow(Window_CreateRole.CreatRoleEnum.CreatRole);
            return;
        }
        Ask<S2C_EnterGame>(MessageBridge.Instance.C2S_EnterGame(uid), Answered);
    }

    void Answered(S2C_EnterGame _)
    {
        RemoveRegister();
        CloseWindow();
        MainUIMgrContainer.StartUI?.StartEnterRole();
    }
}
