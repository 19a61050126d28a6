/*
 * Connects the buttons of the cave hub with the windows they lead to. BindEntries attaches the
 * handlers whenever the hub is initialised. Apart from nimbus, a handler can turn the player away
 * through IsClosed; after that it opens its window at once if the needed state is already held, or
 * asks the server and opens it in the reply. Windows replace everything that is open unless
 * CloseUIEvent.None is passed, which lays them over the hub.
 */
namespace Client;

// the doors to what opens later, each behind its level
public sealed partial class WindowBig_CaveChoose
{
    void BindEntries()
    {
        var v = mViewObj;
        v.BtnEnterNimbus.SetOnAduioClick(() => Open<Window_Nimbus>(w => w.OpenWindow()));
        v.BtnGodhood.SetOnAduioClick(BtnEvt_EnterGodhood);
        v.BtnCompensate.SetOnAduioClick(BtnEvt_EnterCompensate);
        v.BtnCamp.SetOnAduioClick(BtnEvt_OpenCampPresitge);
        v.BtnRebirth.SetOnAduioClick(BtnEvt_OpenRebirth);
        v.BtnWorldCreator.SetOnAduioClick(BtnEvt_OpenWorldCreator);
    }

    /// <summary>
    /// Root.Open can yield no window, and then show is not run.
    /// </summary>
    static void Open<T>(Action<T> show, CloseUIEvent closes = CloseUIEvent.CloseAll)
        where T : WindowBase
    {
        if (Root.Open<T>(closes) is { } window)
            show(window);
    }

    /// <summary>Asks the server for what the window shows, then opens it.</summary>
    void OpenAfter<T, TReply>(IPacket request, Action<T, TReply> show)
        where T : WindowBase
        where TReply : Packet, new() => Ask<TReply>(request, reply => Open<T>(window => show(window, reply)));

    void BtnEvt_EnterGodhood()
    {
        if (IsClosed(GameConstUtils.module_godhood, "神位挑战"))
            return;
        var gods = State.GodhoodAccessor;
        void Show() => Open<Window_Godhood>(w => w.OpenWindow());
        // Three cases: without the basic information everything is pulled first; a player who
        // holds a position pulls its numbers again once NextGetNumsTime has passed; otherwise the
        // window opens from what is known. A player with Godhood 0 has no numbers to renew.
        if (!gods.IsGodhoodInit)
            OpenAfter<Window_Godhood, S2C_PullGodhoodInfo>(MessageBridge.Instance.C2S_PullGodhoodInfo(Player.Godhood), (w, _) =>
                w.OpenWindow()
            );
        else if (Player.Godhood > 0 && gods.NextGetNumsTime < Now)
            Pull(PullInfoType.GodhoodNums, Player.Godhood, Show);
        else
            Show();
    }

    void BtnEvt_EnterCompensate()
    {
        if (State.IsViceRein)
        {
            Tell("转世分神无法使用该功能");
            return;
        }
        if (IsClosed(GameConstUtils.module_compensate, "至尊传道"))
            return;
        var state = State.CompensateAccessor;
        // Called either at once or after the pull, so the champion's sect is read only when it is
        // needed. Without a champion the given words are shown and no window opens.
        void Show(string none)
        {
            if (state.ChampionPlayer.Sect == Sect.SectType.None)
                Tell(none);
            else
                Open<WindowBig_Compensate>(w => w.OpenWindow(), CloseUIEvent.None);
        }
        // Held data serves until NextRefreshTime, that moment included. With a refresh time of
        // 500, a click at 500 shows it and one at 501 pulls.
        if (state.IsInit && state.NextRefreshTime >= Now)
            Show("当前未产生至尊");
        else
        {
            var withChampion = state.IsInit ? 0 : 1; // else only the words
            Pull(PullInfoType.RaceChampionMsg, withChampion, () => Show("精英争霸赛至尊暂未产生"));
        }
    }

    void BtnEvt_OpenCampPresitge()
    {
        if (!IsClosed(GameConstUtils.module_camp_prestige, "阵营声望"))
            Open<Window_CampPrestige>(w => w.OpenWindow());
    }

    void BtnEvt_OpenRebirth()
    {
        // A vice reincarnation has its own window, reached before the level check and without
        // pulling ReinAccessor's information.
        if (State.IsViceRein)
        {
            Open<Window_ViceRein>(w => w.OpenWindow(), CloseUIEvent.None);
            return;
        }
        if (IsClosed(GameConstUtils.module_rein_rebirth, "轮回转世"))
            return;
        if (State.ReinAccessor.IsInit)
            Open<WindowBig_Rein>(w => w.OpenWindow());
        else
            OpenAfter<WindowBig_Rein, S2C_PullReinInfo>(MessageBridge.Instance.C2S_PullReinInfo(), (w, _) => w.OpenWindow());
    }

    void BtnEvt_OpenWorldCreator()
    {
        if (IsClosed(GameConstUtils.world_creator_open_level, "开天圣域"))
            return;
        if (State.WorldCreatorAccessor.IsInit)
        {
            Open<WindowBig_WorldCreator>(w => w.OpenWindow());
            return;
        }
        OpenAfter<WindowBig_WorldCreator, S2C_PullWorldCreator>(MessageBridge.Instance.C2S_PullWorldCreator(true), (w, reply) =>
        {
            w.OpenWindow();
            // The dialog comes second and closes nothing, so it lies over the new window. Opened
            // earlier, it would be closed by the CloseAll with which that window opens.
            if (reply.IsFirstOpen)
                Open<Window_FullScreenDialog>(d => d.OpenWindow(Window_FullScreenDialog.DialogType.EnterWorldCreator), CloseUIEvent.None);
        });
    }
}
