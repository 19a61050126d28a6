/*
 * Shows what the next level of a workshop tool costs and demands, and buys it. FreshLvUp draws the
 * page for one kind of tool and binds the buttons to its present state. After consent the server
 * is asked, and Answered announces the new level and runs FreshLvUp again, which renews the price
 * or switches to the top-level view.
 */
using Engine;
using SkillType = Shared.AuxSkillLevel.SkillType;

namespace Client;

/// <summary>Raises the tool of a workshop.</summary>
public sealed class Window_PropLevelUp : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject RootNormal;
        public SceneObject RootMaxLevel;
        public Text TextTitle;
        public Text TextEffect;
        public Text TextNumDiamond;
        public Text TextLevelDemand;
        public TextButton BtnLvUp;
        public Button BtnUpCancel;
        public Button BtnBack;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    Action? mCloseAction;

    /// <summary>
    /// Two things end the rise: the general cap, or a missing table row for the next level. With a
    /// cap of 10 but rows only up to 8, level 8 is already the top.
    /// </summary>
    internal static bool IsTop(PropLevelUp tool) =>
        tool.Level >= GameConstUtils.max_prop_level || Table<PropLevelUp>.Get(PropLevelUp.GetCachedKey(tool.Level + 1, tool.mType)) == null;

    public void OpenWindow(SkillType type, Action? closeAction)
    {
        OpenWin();
        // Kept for CloseWin, which runs it after the window has closed, so the caller's action
        // finds this one gone. It may be null.
        mCloseAction = closeAction;
        FreshLvUp(type);
    }

    void CloseWin()
    {
        CloseWindow();
        mCloseAction?.Invoke();
    }

    void FreshLvUp(SkillType type)
    {
        var v = mViewObj;
        // The number of the skill is the index into the list of tools. An empty entry leaves the
        // view as it was.
        if (Player.PropLevelList[(int)type] is not { } tool)
            return;
        v.RootMaxLevel.SetActive(IsTop(tool));
        v.RootNormal.SetActive(!IsTop(tool));
        v.BtnBack.SetOnAduioClick(CloseWin);
        v.BtnUpCancel.SetOnAduioClick(CloseWin);
        var name = tool.mType.GetDesc();
        v.TextTitle.Value = tool.Name + name;
        // The last branch serves Rune and would also catch a kind added later, which would then
        // show the text for runes.
        var chance = type switch
        {
            SkillType.Forge => "制造出高品质法宝的概率",
            SkillType.MakeDrug => "炼制丹药成功率",
            SkillType.Mine => "获得高品质矿材的概率",
            SkillType.GatherHerb => "获得高品质草药的概率",
            _ => "获得高品质符文符水的概率",
        };
        v.TextEffect.Value = $"升阶效果：提升{chance}";
        v.TextNumDiamond.Value = $"{tool.Gold}";
        // Demand and price both stand in the row of the tool's present level, not in that of the
        // next.
        var canRise = Player.Level >= tool.State;
        var demand = $"境界需求：{HeroLevelUp.GetStateName(tool.State)}";
        v.TextLevelDemand.Value = canRise ? demand : $"<color=#F81414FF>{demand}</color>";
        v.BtnLvUp.Enable(canRise);
        v.BtnLvUp.TextBtn!.Value = $"升级{name}";
        v.BtnLvUp.SetOnAduioClick(() =>
        {
            // The price is checked before the question is put, so consent is not asked for
            // something the player cannot pay. The handler holds this tool, which is why it must
            // be bound anew after each rise.
            if (CanPay(WealthType.Diamond, tool.Gold))
                Root.MessageBox.ShowInfo_HaveCancel($"是否花费{tool.Gold}仙玉升级{name}?", () =>
                    Ask<S2C_AuxSkillToolLevelUp>(MessageBridge.Instance.C2S_AuxSkillToolLevelUp((int)type), Answered)
                );
        });
    }

    void Answered(S2C_AuxSkillToolLevelUp reply)
    {
        LobbySceneMainUIMgr.Instance?.ShowSystemMsg(
            $"你的{((PropLevelUp.PropLevelType)reply.Pos).GetDesc()}升到了{TUtility.GetRankNumStr(reply.Level)}阶",
            LobbyUIMsgType.System,
            false
        );
        // The same number is read as PropLevelType above and as SkillType here, so the two enums
        // must agree on their values.
        FreshLvUp((SkillType)reply.Pos);
    }
}
