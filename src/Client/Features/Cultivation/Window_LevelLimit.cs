/*
 * Shows the current level cap and the state of its removal. Init writes the texts and leaves empty
 * those that don't apply; OpenWindow then hides the empty ones, so Init has to run first.
 */
using Engine;

namespace Client;

/// <summary>The level that nobody on the server can pass yet, and what is missing until it falls.</summary>
public sealed class Window_LevelLimit : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Text TextLimitTime;
        public Text TextLimitLevel;
        public Text TextRoleNum;
        public Text TextDecTime;
        public Text TextCondition;
        public Button BtnExit;
        public SceneObject Divider;
    }

    const int Hour = 3600;
    const int Day = 86400;

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Init();
        var v = mViewObj;
        foreach (var text in Details)
            text.Object.SetActive(text.Value != "");
        v.Divider.SetActive(v.TextRoleNum.Value != "");
    }

    /// <summary>What there is to say only while a cap holds.</summary>
    Text[] Details => [mViewObj.TextLimitTime, mViewObj.TextCondition, mViewObj.TextRoleNum, mViewObj.TextDecTime];

    void Init()
    {
        var v = mViewObj;
        var cap = State.LevelLimitAccessor;
        v.BtnExit.SetOnAduioClick(CloseWindow);
        // Clears what an earlier opening has left, since the early returns below fill some of the
        // texts or none.
        foreach (var text in Details)
            text.Value = "";
        v.TextLimitLevel.Value = "当前境界上限：无";
        // An index below 1 or without a row counts as no cap, and just the line saying so stays.
        if (cap.LimitIdx < 1 || Table<LevelLimit>.Get(cap.LimitIdx) is not { } row)
            return;

        v.TextLimitLevel.Value = $"当前境界上限：{Level(row.Level)}";
        const long never = -1;
        if (cap.CancelLimitTime == never)
        {
            v.TextCondition.Value = "解禁启动条件：未开启";
            v.TextLimitTime.Value = "解禁剩余时间：未开启";
            return;
        }
        // Milliseconds become whole seconds, and a time already past becomes 0.
        var seconds = Math.Max(0, cap.CancelLimitTime - Now) / 1000;
        // The unit is rounded down and 1 added, so it never says 0: 0 seconds give 1小时, 7199 give
        // 2小时, and 86400 give 2天.
        var left =
            !cap.IsLimitStart ? "未开启"
            : seconds < Day ? $"{seconds / Hour + 1}小时"
            : $"{seconds / Day + 1}天";
        v.TextCondition.Value = $"解禁启动条件：1名修士达到{Level(row.OpenLevel)}";
        v.TextLimitTime.Value = $"解禁剩余时间：{left}";
        v.TextRoleNum.Value = $"　　达到{Level(row.OpenLevel)}的修士将自动参与解禁行动，当前已有{cap.LimitRoleNum}位修士参与。";
        // Dividing by 1000f keeps fractions of an hour: a DescTime of 5400000 reads 1.5.
        v.TextDecTime.Value =
            $"　　每位参与解禁行动的修士可以减少解禁剩余时间{row.DescTime / 1000f / Hour}小时，最多将解禁剩余时间减少至{row.MinTime / 1000 / Day}天。";
    }

    static string Level(int level) => $"{HeroLevelUp.GetStateName(level)}（{level}级）";
}
