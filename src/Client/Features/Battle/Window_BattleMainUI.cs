using Engine;

namespace Client;

/// <summary>Two buttons of the battle scene: the speed in three steps, and whether the battle goes by itself.</summary>
public sealed class Window_BattleMainUI : Component
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnUpTime;
        public Button BtnAutoBattle;
        public Text TextUpTime;
    }

    const int Steps = 3;
    ViewObj mViewObj = null!;
    int m_TimeScale = 1;
    bool m_IsAutoBattling;

    protected override void Created()
    {
        mViewObj = new(Object.Get<UIViewBase>()!);
        mViewObj.BtnUpTime.SetOnClick(BtnEvt_UpTime);
        mViewObj.BtnAutoBattle.SetOnClick(BtnEvt_AutoBattle);
    }

    void BtnEvt_UpTime()
    {
        m_TimeScale = m_TimeScale % Steps + 1;
        Clock.Scale = Math.Clamp(m_TimeScale * .8f, 1, 2.5f); // 1, 1.6 and 2.4 times as fast
        mViewObj.TextUpTime.Value = $"{m_TimeScale}";
    }

    void BtnEvt_AutoBattle()
    {
        m_IsAutoBattling = !m_IsAutoBattling;
        var button = mViewObj.BtnAutoBattle;
        button.Object.Get<Image>()!.Tint = m_IsAutoBattling ? button.DisabledTint : button.NormalTint;
    }
}
