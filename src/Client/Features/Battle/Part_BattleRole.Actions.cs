using System.Collections;
using Engine;
using Effect = Shared.Spell.EffectTypeEnum;

namespace Client;

// what a fighter does and what is done to it
public sealed partial class Part_BattleRole
{
    const string SpellColor = "CFA972";
    const string BlockColor = "7FA4D6";
    const string DodgeColor = "7FD67F";
    const float Lunge = .3f;
    const float Impact = .2f;
    const float AfterBlow = .8f;
    const float AfterState = .9f;
    const float AfterEffect = .3f;
    const float DamageHeight = 150;
    const float HealHeight = 250;
    const float HardSize = 116;

    // beside the lunge that the action player makes, and within its waits: draws back, is ahead when the blow lands, and returns
    static readonly Curve Blow = Curve.Parse("0 0, 0.08 -44, 0.17 14, 0.3 116, 0.5 122, 0.95 0");
    static readonly Curve Hit = Curve.Parse("0 0, 0.05 -30, 0.45 0");
    static readonly Curve HardHit = Curve.Parse("0 0, 0.05 -74, 0.11 -50, 0.17 -66, 0.6 0");

    /// <summary>A breath of stillness before the beaten one gives way.</summary>
    static readonly Curve LastHit = Curve.Parse("0 0, 0.14 0, 0.24 -96, 0.5 -84, 2 -70");
    const float Still = .14f;

    readonly List<Text> mDmgTextList = [];
    readonly List<Text> mSkillItemList = [];

    /// <summary>A spell: its line in the log, its price, and what it does.</summary>
    public void DoAttack(RecordActionStr action, Action done)
    {
        mBattleWindow.AppendDecs(action.ToStr(), false);
        var id = action.GetValueTryInt(BattleDescType.spell);
        if (Table<Spell>.Get(id) is not { } spell)
        {
            TDebug.LogError($"没有此技能{id}");
            done();
            return;
        }
        MyData.CurMp = Math.Clamp(MyData.CurMp - spell.Cost, 0, MyData.BattleMp);
        FreshRoleView(MyData);

        var isNamed = action.Type.IsMainSpell() && spell.EffectType != Effect.SignetBuff;
        if (isNamed)
            ShowSkillNameTips(spell.Name, SpellColor);
        if (spell.EffectType is not (Effect.StateDamage or Effect.Signet or Effect.SignetBuff))
        {
            Run(DoAttackAni(spell, action, done));
            return;
        }
        if (action.Type is >= PVELoggerType.DoStateSpell and <= PVELoggerType.DoSignstSubSpell)
        {
            var target = mBattleWindow.GetTargetRole(action);
            target.MyData.AddBuff(spell.Idx, action.GetValueTryInt(BattleDescType.duration));
            target.FreshBuffItem();
        }
        if (isNamed)
            Later(AfterState * BattleMgr.PLAY_TIME_RATIO, done);
        else
            done();
    }

    /// <summary>Breaks off what it is doing.</summary>
    public void Rest()
    {
        StopAll();
        mView.BlowStroke.Object.SetActive(false);
        mView.BlowSplash.Object.SetActive(false);
        figure.Strikes = false;
    }

    IEnumerator DoAttackAni(Spell spell, RecordActionStr action, Action done)
    {
        var isBlow = spell.EffectType is Effect.PhyDamage or Effect.MagDamage;
        if (isBlow)
        {
            mCurAnimationAction = new(RoleAnimationData.SampleAni);
            figure.Strikes = true;
            figure.Lean(Blow);
            yield return Lunge * BattleMgr.PLAY_TIME_RATIO;
        }
        var target = mBattleWindow.GetBattleRoleByName(spell.TargetSelect == Spell.ObjectiveTeam.Enemy ? 1 - RoleUid : RoleUid);
        if (CaculateDamage(action, target) != null)
            yield return Impact * BattleMgr.PLAY_TIME_RATIO;
        figure.Strikes = false;
        yield return AfterBlow * BattleMgr.PLAY_TIME_RATIO;
        done();
    }

    /// <summary>The damage stands in the action, or follows as the next one.</summary>
    DmgInfo? CaculateDamage(RecordActionStr action, Part_BattleRole target)
    {
        if (DmgInfo.GetByRecord(action, false) is { } own)
        {
            target.GetDamage(own);
            return own;
        }
        if (BattleMgr.Instance.CurRecord is not { } record)
        {
            TDebug.LogError("CurRecord为空");
            mBattleWindow.TellBroken();
            return null;
        }
        var next = record.GetNext();
        var dmg = DmgInfo.GetByRecord(next, false);
        var back = DmgInfo.GetByRecord(next, true);
        if (dmg != null)
        {
            mBattleWindow.AppendDecs(next!.ToStr(), false);
            mBattleWindow.RemoveLastAction();
            target.GetDamage(dmg);
        }
        if (back != null)
            GetDamage(back);
        return dmg;
    }

    /// <summary>Something that works on this fighter from round to round.</summary>
    public void OnStateBy(RecordActionStr action, Action done)
    {
        mBattleWindow.AppendDecs(action.ToStr(), false);
        CaculateBuff(action);
        Later(AfterEffect, done);
    }

    void CaculateBuff(RecordActionStr action)
    {
        if (Table<Spell>.Get(action.GetValueTryInt(BattleDescType.spell)) is not { } spell)
            return;
        var heals = spell.EffectMisc is Spell.EffectMiscType.Recover or Spell.EffectMiscType.Rebirth;
        var amount = action.GetValueTryInt(BattleDescType.prom) is not 0 and var prom ? prom : action.GetValueTryInt(BattleDescType.dmg);
        GetDamage(new(0, heals ? DmgResultType.HpCureNormal : DmgResultType.HpDmgNormal, amount));
    }

    public void GetDamage(DmgInfo dmg)
    {
        var heals = dmg.ResultType == DmgResultType.HpCureNormal;
        MyData.CurHp = Math.Clamp(MyData.CurHp + (heals ? dmg.Num : -dmg.Num), 0, MyData.BattleHp);
        if (heals)
            ShowNumber("heal", $"+{dmg.Num}", HealHeight);
        else if (dmg is { ResultType: DmgResultType.HpDmgMiss, Num: 0 })
            ShowSkillNameTips("闪避", DodgeColor);
        else if (dmg.ResultType <= DmgResultType.HpDmgCrit)
        {
            if (dmg.ResultType == DmgResultType.HpDmgBlock)
                ShowSkillNameTips("招架", BlockColor);
            var hard = dmg.ResultType == DmgResultType.HpDmgCrit;
            var last = MyData.CurHp == 0;
            var isLunging = mCurAnimationAction is { ActType: RoleAnimationType.atk, ValueObj: > 0f }; // struck back in its own blow
            ShowNumber("damage", $"-{dmg.Num}", DamageHeight, hard ? HardSize : 0);
            if (!last)
                mCurAnimationAction ??= new(RoleAnimationData.Recoil);
            if (!isLunging)
                figure.Lean(
                    last ? LastHit
                    : hard ? HardHit
                    : Hit
                );
            if (dmg.Num > 0)
                Run(ShowBlow(hard || last, last ? Still : 0));
        }
        FreshRoleView(MyData);
    }

    /// <summary>One stroke of the brush over who is hit, and a blot where it was hard.</summary>
    IEnumerator ShowBlow(bool blot, float still)
    {
        const float Draw = .09f;
        const float Stay = .08f;
        const float Fade = .3f;
        var stroke = mView.BlowStroke;
        var splash = mView.BlowSplash;
        stroke.Node.Scale = new(mBattleWindow.IsMyRole(RoleUid) ? -1 : 1, 1, 1);
        splash.Node.Angles = new(0, 0, Clock.Frame * 77 % 360); // no blot lies like the last one
        stroke.Object.SetActive(true);
        splash.Object.SetActive(blot);
        for (var t = 0f; t < Draw + still + Stay + Fade; t += Clock.Delta)
        {
            stroke.Fill = Math.Min(1, (t + .02f) / Draw);
            stroke.Opacity = splash.Opacity = Math.Clamp(1 - (t - Draw - still - Stay) / Fade, 0, 1) * .94f;
            splash.Node.Scale = System.Numerics.Vector3.One * (1.05f - .45f * MathF.Exp(-t * 22));
            yield return null;
        }
        stroke.Object.SetActive(false);
        splash.Object.SetActive(false);
    }

    /// <param name="size">0 for that of the style</param>
    void ShowNumber(string style, string number, float height, float size = 0)
    {
        const float below = 100; // one that is still rising
        height -= below * mDmgTextList.Count(t => t.Object.Active);
        var text = TAppUtility.Instance.GetEnableObj(mDmgTextList, mView.Part_DmgText, mView.RoleRoot);
        text.Node.Position = new(0, height, 0);
        text.Style = style;
        text.Size = size;
        text.Value = number;
        text.Object.MoveToLast();
        text.Object.Get<UIAnimationBaseCtrl>()!.DoSelfAnimation();
    }

    /// <summary>A name that rises over the head.</summary>
    public void ShowSkillNameTips(string content, string colorString)
    {
        var text = TAppUtility.Instance.GetEnableObj(mSkillItemList, mView.Part_BattleSkillText, mView.SkillTextRoot);
        text.Object.SetActive(false);
        text.Color = TUtility.Switch16ToColor(colorString);
        text.Value = content;
        text.Object.SetActive(true);
    }
}
