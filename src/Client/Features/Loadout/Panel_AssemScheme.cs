/*
 * Keeps several outfits per player and switches between them. InitPanel has to run first, as it
 * creates the view that the other methods use and reads which scheme is current. Saving and
 * renaming go straight to AssemScheme, whereas a switch is sent to the server and takes effect
 * here only in S2C_BatchAssem. mCurIndex ties it together: it decides where Save writes, which
 * name the button bears and which row cannot be switched to.
 */
using Engine;

namespace Client;

/// <summary>Saves, names and changes the kept outfits.</summary>
public sealed class Panel_AssemScheme : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemScheme;
        public SceneObject Panel;
        public SceneNode RootScheme;
        public TextButton BtnCurScheme;
        public Button BtnSaveScheme;
        public Button BtnMask;
    }

    public sealed class SchemeObj : SmallViewObj
    {
        public Button BtnSwitch;
        public Button BtnChangeName;
        public InputField NameInput;
    }

    const int LongestName = 4;

    ViewObj? mViewObj;
    int mCurIndex;
    readonly List<SchemeObj> mSchemeObjList = [];

    static int Uid => Player.PlayerUid;

    public void InitPanel()
    {
        var v = mViewObj ??= new(Object.Get<UIViewBase>()!);
        v.BtnCurScheme.SetOnAduioClick(BtnEvt_OpenPanel);
        v.BtnMask.SetOnClick(ClosePanel);
        v.BtnSaveScheme.SetOnAduioClick(BtnEvt_SaveScheme);
        ShowCurrent(AssemScheme.GetSchemeIndex(Uid));
        // A current scheme that has never been saved takes what the player wears now.
        if (!AssemScheme.IsSchemeSaved(Uid, mCurIndex))
            Save();
        ClosePanel();
    }

    /// <summary>
    /// Also makes index the current one: mCurIndex is set while the name is looked up.
    /// </summary>
    void ShowCurrent(int index) => mViewObj!.BtnCurScheme.TextBtn!.Value = AssemScheme.GetSchemeName(Uid, mCurIndex = index);

    void BtnEvt_OpenPanel()
    {
        var v = mViewObj!;
        Root.SetRootInTopLobby(WinName.Window_AssemInfo, v.Panel.Node);
        v.Panel.SetActive(true);
        TAppUtility.Instance.AddViewInstantiate(mSchemeObjList, v.Part_ItemScheme, v.RootScheme, AssemScheme.Number);
        foreach (var (i, row) in mSchemeObjList.Index())
        {
            row.BtnSwitch.On = i != mCurIndex;
            row.NameInput.Value = AssemScheme.GetSchemeName(Uid, i);
            row.BtnSwitch.SetOnAduioClick(() => BtnEvt_SwitchScheme(i));
            row.BtnChangeName.SetOnAduioClick(() => row.NameInput.HasFocus = true);
            // mSchemeObjList outlives an opening, so a row may still carry the handler from the
            // last one, which would run a second time.
            row.NameInput.Ended.Clear();
            row.NameInput.Ended.Add(_ => OnEndEdit(i, row.NameInput));
        }
    }

    void ClosePanel() => mViewObj!.Panel.SetActive(false);

    void OnEndEdit(int index, InputField field)
    {
        var before = AssemScheme.GetSchemeName(Uid, index);
        // Ending the input without a change neither writes nor complains.
        if (field.Value == before)
            return;
        if (field.Value.Length is < 1 or > LongestName)
        {
            field.Value = before;
            Root.MessageBox.ShowInfo_OnlyOk($"命名范围1-{LongestName}个字", Color.Black);
            return;
        }
        AssemScheme.SetSchemeName(Uid, index, field.Value);
        if (index == mCurIndex)
            ShowCurrent(index);
    }

    void Save() => AssemScheme.SaveScheme(Uid, mCurIndex, Player.SpellList, Player.EquipList, Player.PetList);

    void BtnEvt_SaveScheme()
    {
        Save();
        Root.MessageBox.ShowInfo_OnlyOk("保存成功", Color.Black);
    }

    void BtnEvt_SwitchScheme(int index)
    {
        int[] Worn(AssemScheme.SubType type) => AssemScheme.GetScheme(Uid, index, type);
        // Nothing is marked as switched yet; index waits with the request and is saved once the
        // answer is in.
        GameClient.Instance.Ask<S2C_BatchAssem>(
            MessageBridge.Instance.C2S_BatchAssem(
                Worn(AssemScheme.SubType.Spell),
                Worn(AssemScheme.SubType.Equip),
                Worn(AssemScheme.SubType.Pet)
            ),
            reply => S2C_BatchAssem(reply, index)
        );
    }

    void S2C_BatchAssem(S2C_BatchAssem reply, int index)
    {
        // The three parts succeed or fail on their own. If only the spells fail, one message asks
        // for them to be set again and the scheme still becomes the current one.
        if (reply is { EquipEquipResult: true, EquipSpellResult: true, EquipPetResult: true })
            Tell("切换方案成功");
        if (!reply.EquipEquipResult)
            Tell("装备切换失败，请重新配置该方案装备");
        if (!reply.EquipSpellResult)
            Tell("功法切换失败，请重新配置该方案功法");
        if (!reply.EquipPetResult)
            Tell("伙伴切换失败，请重新配置该方案伙伴");
        if (reply is { EquipEquipResult: false, EquipSpellResult: false, EquipPetResult: false })
            return; // the outfit is still that of the scheme before
        AssemScheme.SaveSchemeIndex(Uid, index);
        // The answer may come after the panel is gone. The index is saved by then, and only the
        // view is left alone.
        if (!this.IsAlive())
            return;
        ShowCurrent(index);
        ClosePanel();
    }

    static void Tell(string message) => LobbySceneMainUIMgr.Instance?.ShowSystemMsg(message, LobbyUIMsgType.System, false);
}
