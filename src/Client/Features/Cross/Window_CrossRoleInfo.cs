using Engine;

namespace Client;

/// <summary>The player's fighter in the realm war.</summary>
public sealed class Window_CrossRoleInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Part_NpcTex TexturePlayer;
        public Button BtnChangeProm, BtnQA;
        public Text TextStr, TextLuk, TextMana, TextVit, TextMind, TextCon, HpText, MpText, AtkText, PDefText, MDefText;
        public Text HitText, MissText, BrokenText, BlockText, CritText, DefCritText, CritDmgText, DefCritDmgText, UpDmgText, DownDmgText;
        public Text IceDmg, FireDmg, ThurderDmg, PoisonDmg, YinDmg, YangDmg, IceDef, FireDef, ThurderDef, PoisonDef, YinDef, YangDef;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Follow(PrefsSnapShotEventType.SnapshotCrossProm, Fresh);
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_role"));
        mViewObj.BtnChangeProm.SetOnAduioClick(() => Root.Open<Window_CrossPromChoose>()?.OpenWindow(true));
        Fresh();
    }

    void Fresh()
    {
        var (v, hero) = (mViewObj, State.CrossAccessor.GetCrossHero());
        v.TexturePlayer.Init(this, Player.GetCurHeradIconIdx(), Player.Sex, Player.MySect, 0);
        foreach (var (label, value) in ((Text, int)[])
            [
                (v.TextStr, hero.Str), (v.TextLuk, hero.Luk), (v.TextMana, hero.Mana), (v.TextVit, hero.Vit), (v.TextMind, hero.Mind), (v.TextCon, hero.Con),
                (v.HpText, hero.Hp), (v.MpText, hero.Mp), (v.AtkText, hero.Attack), (v.PDefText, hero.DefPhysical), (v.MDefText, hero.DefMagic),
            ]) label.Value = $"{value}";
        foreach (var (label, value) in ((Text, int)[])
            [
                (v.HitText, hero.Hit), (v.MissText, hero.Dodge), (v.BrokenText, hero.Broken), (v.BlockText, hero.Block), (v.CritText, hero.Crit), (v.DefCritText, hero.Resilience),
                (v.CritDmgText, hero.CritRate), (v.DefCritDmgText, hero.Tough), (v.UpDmgText, hero.DmgInc), (v.DownDmgText, hero.DmgDec),
                (v.IceDmg, hero.IceDmgInc), (v.FireDmg, hero.FireDmgInc), (v.ThurderDmg, hero.ThunderDmgInc), (v.PoisonDmg, hero.PoisonDmgInc), (v.YinDmg, hero.YinDmgInc), (v.YangDmg, hero.YangDmgInc),
                (v.IceDef, hero.IceDmgDec), (v.FireDef, hero.FireDmgDec), (v.ThurderDef, hero.ThunderDmgDec), (v.PoisonDef, hero.PoisonDmgDec), (v.YinDef, hero.YinDmgDec), (v.YangDef, hero.YangDmgDec),
            ]) label.Value = $"{value.ToFloat_100():f1}%";
    }
}
