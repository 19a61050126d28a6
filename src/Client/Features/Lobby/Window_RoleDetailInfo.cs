using Engine;

namespace Client;

/// <summary>The sheet of the player's attributes, with everything that adds to them.</summary>
public sealed class Window_RoleDetailInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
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
        public Button BtnIntro;
        public Button BtnMask;
        public SceneNode PromIntroduce;
        public Text TextPromDesc;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Fresh(State.GetHeroWithProperties());
        mViewObj.TextPromDesc.Value = LobbyDialogue.GetDescStr("desc_prom");
        mViewObj.BtnIntro.SetOnAduioClick(BtnEvt_PormIntroduce);
        mViewObj.BtnMask.SetOnClick(() => mViewObj.PromIntroduce.Object.SetActive(false));
    }

    void BtnEvt_PormIntroduce()
    {
        Root.SetRootInTopLobby(WindowName, mViewObj.PromIntroduce);
        mViewObj.PromIntroduce.Object.SetActive(true);
    }

    void Fresh(Hero role)
    {
        var v = mViewObj;
        ReadOnlySpan<(Text, int)> points =
        [
            (v.TextStr, role.Str),
            (v.TextLuk, role.Luk),
            (v.TextMana, role.Mana),
            (v.TextVit, role.Vit),
            (v.TextMind, role.Mind),
            (v.TextCon, role.Con),
            (v.HpText, role.Hp),
            (v.MpText, role.Mp),
            (v.AtkText, role.Attack),
            (v.PDefText, role.DefPhysical),
            (v.MDefText, role.DefMagic),
        ];
        // hundredths of a per cent
        ReadOnlySpan<(Text, int)> shares =
        [
            (v.HitText, role.Hit),
            (v.MissText, role.Dodge),
            (v.BrokenText, role.Broken),
            (v.BlockText, role.Block),
            (v.CritText, role.Crit),
            (v.DefCritText, role.Resilience),
            (v.CritDmgText, role.CritRate),
            (v.DefCritDmgText, role.Tough),
            (v.UpDmgText, role.DmgInc),
            (v.DownDmgText, role.DmgDec),
            (v.IceDmg, role.IceDmgInc),
            (v.FireDmg, role.FireDmgInc),
            (v.ThurderDmg, role.ThunderDmgInc),
            (v.PoisonDmg, role.PoisonDmgInc),
            (v.YinDmg, role.YinDmgInc),
            (v.YangDmg, role.YangDmgInc),
            (v.IceDef, role.IceDmgDec),
            (v.FireDef, role.FireDmgDec),
            (v.ThurderDef, role.ThunderDmgDec),
            (v.PoisonDef, role.PoisonDmgDec),
            (v.YinDef, role.YinDmgDec),
            (v.YangDef, role.YangDmgDec),
        ];
        foreach (var (text, value) in points)
            Show(text, value, $"{value}");
        foreach (var (text, value) in shares)
            Show(text, value, $"{value / 100f:F1}%");

        static void Show(Text text, int value, string words)
        {
            text.Value = words;
            text.Color = Style.Current.Color(value == 0 ? "ink-soft" : "ink");
        }
    }
}
