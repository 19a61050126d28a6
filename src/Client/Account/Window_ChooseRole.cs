/*
 * Shows an account's roles and lets the player enter the game with one, remove one or begin a new
 * one. OpenWindow copies the server's list and Show fills a row for each entry; an entry whose Idx
 * is 0 is an empty place. Choosing an empty place opens Window_CreateRole, while choosing a role
 * asks the server to enter and closes this window when it agrees.
 */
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
        const int AgeAtBirth = 16;

        public Button BtnSelect;
        public Button BtnRemove;
        public Text TextName;
        public Text TextSect;
        public Text TextYearOld;
        public Text TextLevel;
        public Text TextNull;
        public SceneObject NullRoot;
        public Image IconSect;

        public void Init(NetMiniPlayer role)
        {
            NullRoot.SetActive(role.Idx == 0);
            BtnRemove.Object.SetActive(role.Idx != 0);
            if (role.Idx == 0)
            {
                TextNull.Value = "创建新角色";
                return;
            }
            TextName.Value = $"姓名: {role.Name}";
            // A level without a table row leaves the role unusable here, so the player is logged
            // out from the message box.
            if (Table<HeroLevelUp>.Get(role.Level) is { } level)
                TextLevel.Value = $"境界: {level.Name}";
            else
                Root.MessageBox.ShowInfo_OnlyOk(() => GameSDKBridge.Instance.SDKLogout(true), "角色等级获取失败,请重新登录", Color.Red);
            TextSect.Value = $"门派: {Sect.GetSectName((Sect.SectType)role.SectId)}";
            IconSect.Sprite = role.SectId == 0 ? "ic-cave" : Sect.GetSectMiniIcon((Sect.SectType)role.SectId);
            // An age of 1 or more from the server is shown as it is. Otherwise each full day since
            // birth counts as a year on top of 16: a role born three and a half days ago is 3 + 16
            // = 19.
            TextYearOld.Value = $"年龄: {(role.Age >= 1 ? role.Age : (Now - role.BirthTime) / TUtility.ONE_DAY + AgeAtBirth)}岁";
            TDebug.LogFormat("英雄信息,idx:{0}  |name:{1}", role.Idx, role.Name);
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<RoleSaveItemObj> mRoleSaveList = [];

    public void OpenWindow(NetMiniPlayer[] roleDataList)
    {
        OpenWin();
        Show([.. roleDataList]); // the reply that brought them is used again
    }

    void Show(NetMiniPlayer[] roles) => Fill(mRoleSaveList, mViewObj.Part_RoleSaveItem, mViewObj.SaveItemRoot, roles, (item, role) =>
        {
            item.Init(role);
            var uid = role.Idx;
            item.BtnSelect.SetOnAduioClick(() => ChooseRoleSave(uid));
            item.BtnRemove.SetOnAduioClick(() =>
                Root.MessageBox.ShowInfo_HaveCancel($"把{role.Name}从名册上划去？\n此人的修为与所有，都会随墨迹一起消失，找不回来。", () =>
                    RemoveRoleSave(uid, roles)
                )
            );
        });

    /// <summary>
    /// Nothing is fetched again after the server agrees. Of the roles 7, 8 and 9, removing 8 shows
    /// 7, an empty place and 9, because a new NetMiniPlayer has Idx 0. Show gets the new array, and
    /// its handlers carry it into the next removal.
    /// </summary>
    void RemoveRoleSave(int roldID, NetMiniPlayer[] roles) =>
        Ask<S2C_RemoveRoleSave>(MessageBridge.Instance.C2S_RemoveRoleSave(roldID), _ =>
            Show([.. roles.Select(role => role.Idx == roldID ? new() : role)])
        );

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
