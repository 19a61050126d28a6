using Engine;

namespace Client;

/// <summary>Held treasures and the one that is looked at. Common to the store and the choice for a slot.</summary>
public abstract class TreasurePage : GoodsPage<Equip>
{
    public abstract class TreasureObj(UIViewBase view) : GoodsObj(view)
    {
        public Text TextName;
        public Text TextEquipType;
        public Text TextDes;
        public Text TextLvDemand;
        public Text TextMainProm;
        public Text TextSubProm0;
        public Text TextSubProm1;
        public Text TextSubProm2;
        public Text TextSubProm3;
        public Image IconEquip;
        public TextButton BtnChange;
        internal Text[] ListTextSub => [TextSubProm0, TextSubProm1, TextSubProm2, TextSubProm3];
    }

    protected abstract TreasureObj Treasures { get; }
    protected sealed override GoodsObj Page => Treasures;

    /// <summary>By position: an empty one has the id 0.</summary>
    protected static IEnumerable<(int Pos, Equip Equip)> Held => State.GetEquipAllListCopy().Index().Where(held => held.Item.Idx != 0);

    protected sealed override void FreshDetail()
    {
        if (State.GetEquipByPosInInventory(mInventoryPos) is not { Idx: not 0 } equip)
        {
            Tell("法宝获取失败，请重新登录后重试");
            return;
        }
        var v = Treasures;
        v.IconEquip.ShowGoods(equip.Icon, equip.Quality);
        v.TextName.Value = equip.GetNameWithQuality();
        v.TextEquipType.Value = TUtility.TryGetEquipTypeString(equip.EquipPos);
        v.TextDes.Value = $"　　{equip.Desc}";
        var demand = $"{equip.Level}级携带";
        v.TextLvDemand.Value = Player.Level < equip.Level ? $"<color=#FF0000FF>{demand}</color>" : demand;
        v.TextMainProm.Value = Line(equip.MainPromType, equip.PromValue[0]);
        foreach (var (i, line) in v.ListTextSub.Index())
            line.Value = i < equip.SubType.Length ? Line(equip.SubType[i], equip.SubValue[i]) : "";
        FreshActions(equip);
    }

    static string Line(PromType type, int value) => $"{TUtility.TryGetAttrTypeStr(type)}: {TUtility.TryGetValOfAttr(type, value)}";

    protected abstract void FreshActions(Equip equip);
}
