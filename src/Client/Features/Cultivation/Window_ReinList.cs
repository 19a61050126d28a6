/*
 * Shows the state of the player's second life and the progress in each sect, and starts the
 * passage into that life. Init fills the texts and rows from ReinAccessor. BtnEvt_ReinStart then
 * chooses between creating a new role and crossing over to the existing one, which Window_ReinLoad
 * carries out.
 */
using Engine;

namespace Client;

/// <summary>The second life in each sect, and the way into it.</summary>
public sealed class Window_ReinList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneNode RootItem;
        public SceneObject Part_ItemRebirth;
        public Text TextCurSect;
        public Text TextLevel;
        public Text TextDiamond;
        public Text TextPoint;
        public Text TextTime;
        public Text TextRank;
        public TextButton BtnDiamond;
        public TextButton BtnRebirth;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<ReinLamp> mItemList = [];
    static ReinAccessor Rein => State.ReinAccessor;

    public void OpenWindow()
    {
        OpenWin();
        Init();
    }

    public void Init()
    {
        var v = mViewObj;
        // A ReinUid below 1 means that there is no second life yet, the same test that
        // BtnEvt_ReinStart makes.
        v.TextCurSect.Value = $"转世宗门：{(Rein.ReinUid < 1 ? "无" : Sect.GetSectName(Rein.ReinSect))}";
        v.TextLevel.Value = $"转世境界：{(Rein.ReinLevel < 1 ? "无" : HeroLevelUp.GetStateName(Rein.ReinLevel))}";
        v.TextDiamond.Value = $"传承仙玉：{Rein.ReinDiamond}";
        // The total is what is left plus what has been spent: 30 left and 70 spent show 100.
        v.TextPoint.Value = $"总轮回点：{Rein.ReinPoint + Rein.ReinConsume}";
        v.TextTime.Value = $"轮回时间：{TUtility.GetYearDayStr(Rein.GetCostTimAll())}";
        // Ranks count from 0, so 0 shows as 1; a negative one means unranked and shows 999+.
        v.TextRank.Value = $"我的排名：{(Rein.ReinRank < 0 ? "999+" : Rein.ReinRank + 1)}";
        v.BtnDiamond.SetOnAduioClick(BtnEvt_SetReinDiamond);
        v.BtnRebirth.SetOnAduioClick(BtnEvt_ReinStart);
        Fill(mItemList, v.Part_ItemRebirth, v.RootItem, ReinLevel.ReinLevelFetcher.GetReinLevelAllByCopy(false), (lamp, steps) =>
            lamp.Show(steps, Rein.ReinProgressDic)
        );
    }

    public void BtnEvt_SetReinDiamond() => Root.Open<Window_SetReinDiamond>()?.OpenWindow();

    /// <summary>
    /// Without a second life the only way is to create one. With one that is fulfilled, the player
    /// is asked whether to begin another or enter it as it is; otherwise it is entered at once.
    /// </summary>
    public void BtnEvt_ReinStart()
    {
        if (Rein.ReinUid < 1)
        {
            Relive();
            return;
        }
        // nothing is left to reach in this life, and the lobby there won't ask again
        if (Rein.IsLifeFulfilled)
            Root.MessageBox.ShowInfo_HaveCancel(LobbySceneMainUIMgr.RebirthQuestion, "续此生", Relive, CrossOver);
        else
            CrossOver();
    }

    static void Relive() => Root.Open<Window_CreateRole>(CloseUIEvent.CloseAll)?.OpenWindow(Window_CreateRole.CreatRoleEnum.ReinBirth);

    static void CrossOver()
    {
        // These are read before the passage starts, because OpenReinLoad replaces the state they
        // come from. Progress and main id are handed on to the new state once the other role has
        // entered.
        var progress = Rein.ReinProgressDic;
        var main = Player.PlayerUid;
        var life = Rein.ReinUid;
        Root.CloseAllOpenWin(); // windows still look at this life while they close
        Root.ReinLoad.OpenReinLoad(progress, main, life);
    }
}
