/*
 * Shows the career counts and the list of saved battles. OpenWindow loads the list from
 * BattleSave, fills the counts once and calls Init, which sets the scroller to draw its rows
 * through FreshScrollItem. Touching a row opens the detail panel, from which the battle can be
 * replayed or, after a question, deleted. RecordList is this window's working list, so a deletion
 * has to change both it and the store, and then call Init to redraw.
 */
using Engine;

namespace Client;

/// <summary>How the player has fared so far, and the battles that are kept on this device, to be watched again or thrown away.</summary>
public sealed class Window_BattleRecord : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextBattleCount;
        public Text TextPlotDead;
        public Text TextRetreatCount;
        public Text TextLoseXinMo;
        public Text TextWinRate;
        public Text TextHangDead;
        public Text TextRetreatLose;
        public Text TextLoseLeiJi;
        public Text TextChampion;
        public Text TextRace;
        public Text TextRecordCount;
        public Text TextName0;
        public Text TextName1;
        public UIScroller Scroller;
        public SceneNode RootBattleItem;
        public SceneNode RecordDetial;
        public SceneObject Part_BattleRecord;
        public SceneObject TextNull;
        public Button BtnMask;
        public TextButton BtnPlay;
        public TextButton BtnDelete;
    }

    public sealed class BattleRecordItem : ItemIndexObj
    {
        public Text TextTime;
        public Text TextBattleTitle;
        public Text TextBattleResult;
        public Button BtnDetial;

        public void InitItem(BattleSaveItem record)
        {
            // SaveTime is in seconds and the conversion takes milliseconds. The factor is a long
            // because the product would not fit in an int.
            var day = TUtility.ConvertToDateTime(record.SaveTime * 1000L);
            TextTime.Value = $"{day.Month}月{day.Day}号";
            // Win and loss are the challenger's, who is named first in the title, whoever the
            // player was.
            TextBattleResult.Value = record.IsChallengerWin ? "胜" : "负";
            TextBattleResult.Color = Style.Current.Color(record.IsChallengerWin ? "cinnabar" : "ink-soft");
            TextBattleTitle.Value = $"{record.ChallengerName}决战{record.DefierName}";
        }
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<BattleSaveItem> RecordList = [];

    public void OpenWindow()
    {
        OpenWin();
        RecordList = BattleSave.GetSaveBattleList();
        InitCareer();
        Init();
    }

    void InitCareer()
    {
        var v = mViewObj;
        var c = State.CareerAccessor;
        // With no battles the rate is 0, which avoids dividing by zero. Halves are rounded up: 1
        // win in 8 is 12.5 and shows 13%, where the default rounding to even would show 12%.
        var rate = c.BattleCount < 1 ? 0 : MathF.Round((float)c.BattleWinCount / c.BattleCount * 100, MidpointRounding.AwayFromZero);
        v.TextBattleCount.Value = $"战斗总场次：{c.BattleCount}场";
        v.TextPlotDead.Value = $"秘境死亡数：{c.PlotBattleLose}次";
        v.TextRetreatCount.Value = $"闭关总次数：{c.RetreatCount}次";
        v.TextLoseXinMo.Value = $"被心魔击败：{c.XinMoLose}次";
        v.TextWinRate.Value = $"战斗总胜率：{rate}%";
        v.TextHangDead.Value = $"游历死亡数：{c.TravelBattleLose}次";
        v.TextRetreatLose.Value = $"闭关失败数：{c.RetreatLose}次";
        v.TextLoseLeiJi.Value = $"被雷劫击败：{c.LeiJieLose}次";
        v.TextChampion.Value = $"精英赛冠军：{c.RaceChampion}次";
        v.TextRace.Value = $"精英赛入围：{c.RaceCount}次";
    }

    /// <summary>
    /// Runs on opening and again after each deletion, so when the last record goes the list gives
    /// way to the note for an empty one.
    /// </summary>
    void Init()
    {
        var v = mViewObj;
        v.TextRecordCount.Value = $"{RecordList.Count}/{BattleSave.Most}";
        v.Scroller.Object.SetActive(RecordList.Count > 0);
        v.TextNull.SetActive(RecordList.Count == 0);
        v.Scroller.Init(FreshScrollItem, RecordList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<BattleRecordItem>(mViewObj.RootBattleItem, mViewObj.Part_BattleRecord, index);
        row.InitItem(RecordList[index]);
        // The record is looked up when the row is touched, not when it is drawn. After a change to
        // RecordList the rows must therefore be drawn anew, or an index could point to another
        // record or past the end.
        row.BtnDetial.SetOnAduioClick(() => Btn_OpenItemDetial(RecordList[index]));
    }

    void Btn_OpenItemDetial(BattleSaveItem record)
    {
        var v = mViewObj;
        v.RecordDetial.Object.SetActive(true);
        v.TextName0.Value = record.ChallengerName;
        v.TextName1.Value = record.DefierName;
        Root.SetRootInTopLobby(WindowName, v.RecordDetial);
        v.BtnMask.SetOnClick(CloseDetail);
        // The handlers hold on to this record, so they are set again whenever a detail is opened.
        // Deleting happens only after the question has been confirmed.
        v.BtnDelete.SetOnAduioClick(() => Root.MessageBox.ShowInfo_HaveCancel("是否删除该对战记录?", () => DeleteRecord(record)));
        v.BtnPlay.SetOnAduioClick(() =>
        {
            // Starting the replay does not hide the panel by itself, so it is closed first.
            CloseDetail();
            BattleMgr.Instance.ReplayBattle(record.BattleIdx, false);
            TDebug.Log($"Btn_PlayBack=={record.BattleIdx}");
        });
    }

    void CloseDetail() => mViewObj.RecordDetial.Object.SetActive(false);

    /// <summary>
    /// The panel goes first, as its record is about to vanish. The store is told by BattleIdx, the
    /// list in hand is shortened to match, and Init comes last so that the count and the rows show
    /// what is left.
    /// </summary>
    void DeleteRecord(BattleSaveItem record)
    {
        CloseDetail();
        BattleSave.DeleteBattleSave(record.BattleIdx);
        RecordList.Remove(record);
        Init();
    }
}
