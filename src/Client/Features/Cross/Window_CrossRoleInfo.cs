using Engine;

namespace Client;

/// <summary>The player's fighter in the realm war.</summary>
public sealed class Window_CrossRoleInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Part_NpcTex TexturePlayer;
        public Button BtnChangeProm;
        public Button BtnQA;
        public Text TextStr;
        public Text TextLuk;
        public Text TextMana;
        public Text TextVit;
        public Text TextMind;
        public Text TextCon;
        public Text HpText;
        public Text MpText;
        public Text AtkText;
        public Text PDefText;
        public Text MDefText;
        public Text HitText;
        public Text MissText;
        public Text BrokenText;
        public Text BlockText;
        public Text CritText;
        public Text DefCritText;
        public Text CritDmgText;
        public Text DefCritDmgText;
        public Text UpDmgText;
        public Text DownDmgText;
        public Text IceDmg;
        public Text FireDmg;
        public Text ThurderDmg;
        public Text PoisonDmg;
        public Text YinDmg;
        public Text YangDmg;
        public Text IceDef;
        public Text FireDef;
        public Text ThurderDef;
        public Text PoisonDef;
        public Text YinDef;
        public Text YangDef;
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
        var v = mViewObj;
        var hero = State.CrossAccessor.GetCrossHero();
        v.TexturePlayer.Init(this, Player.GetCurHeradIconIdx(), Player.Sex, Player.MySect, 0);
        (Text, int)[] numbers =
        [
            (v.TextStr, hero.Str),
            (v.TextLuk, hero.Luk),
            (v.TextMana, hero.Mana),
            (v.TextVit, hero.Vit),
            (v.TextMind, hero.Mind),
            (v.TextCon, hero.Con),
            (v.HpText, hero.Hp),
            (v.MpText, hero.Mp),
            (v.AtkText, hero.Attack),
            (v.PDefText, hero.DefPhysical),
            (v.MDefText, hero.DefMagic),
        ];
        (Text, int)[] shares =
        [
            (v.HitText, hero.Hit),
            (v.MissText, hero.Dodge),
            (v.BrokenText, hero.Broken),
            (v.BlockText, hero.Block),
            (v.CritText, hero.Crit),
            (v.DefCritText, hero.Resilience),
            (v.CritDmgText, hero.CritRate),
            (v.DefCritDmgText, hero.Tough),
            (v.UpDmgText, hero.DmgInc),
            (v.DownDmgText, hero.DmgDec),
            (v.IceDmg, hero.IceDmgInc),
            (v.FireDmg, hero.FireDmgInc),
            (v.ThurderDmg, hero.ThunderDmgInc),
            (v.PoisonDmg, hero.PoisonDmgInc),
            (v.YinDmg, hero.YinDmgInc),
            (v.YangDmg, hero.YangDmgInc),
            (v.IceDef, hero.IceDmgDec),
            (v.FireDef, hero.FireDmgDec),
            (v.ThurderDef, hero.ThunderDmgDec),
            (v.PoisonDef, hero.PoisonDmgDec),
            (v.YinDef, hero.YinDmgDec),
            (v.YangDef, hero.YangDmgDec),
        ];
        foreach (var (text, value) in numbers)
            text.Value = $"{value}";
        foreach (var (text, value) in shares)
            text.Value = $"{value.ToFloat_100():f1}%";
    }
}
