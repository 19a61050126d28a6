namespace Shared;

/// <summary>Numbers that are not in the table.</summary>
partial class GameConstUtils
{
    public const int id_idle_spell = 1101000011;
    public const int id_normal_attack_spell = 1101000010;
    public const int inventory_badge_event = 1005000122;
    public const int InventoryBadgeItem = 1203030040;

    /// <summary>From this state on a map's event is finished.</summary>
    public const int MapEventFinishStatus = 9;
    public const string MonsterIcon = "Head_00";

    public const int max_assem_child = 10;
    public const int max_assem_rune = 10;
    public const int max_soulbody_num = 5;
    public const int max_partner_score = 100;
    public const int time_child_travel_can_finish = 60000;
    public const int max_round_avatar_eight = 7;
    public const int NUM_RACE_CHALLENGE_FOUR_BATTLE = 4;
    public const int num_king_race_knockout_round = 9;
    public const int max_cross_child_group_member = 4;
    public const int max_cross_child_knockout_num = 64;

    /// <summary>Counted when the talents load.</summary>
    public static int max_rein_talent_layer;

    // Who meets whom in the knockout of the war of the kings, by round and side. B2 is a place in a group. LA10 comes from an
    // earlier match: on the losers' side (L, or W for the winners'), match A, round 1, and there who lost (0) or won (1).
    public static readonly string[] array_king_race_vs_group_win_0 = "A1 B2 C1 D2 E1 F2 G1 H2 B1 A2 D1 C2 F1 E2 H1 G2".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_0 = "A3 B4 C3 D4 E3 F4 G3 H4 B3 A4 D3 C4 F3 E4 H3 G4".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_1 =
        "LA11 WA10 LB11 WB10 LC11 WC10 LD11 WD10 LE11 WE10 LF11 WF10 LG11 WG10 LH11 WH10".Split(' ');
    public static readonly string[] array_king_race_vs_group_win_2 = "WA11 WB11 WC11 WD11 WE11 WF11 WG11 WH11".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_2 = "LA21 LB21 LC21 LD21 LE21 LF21 LG21 LH21".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_3 = "LA31 WA30 LB31 WB30 LC31 WC30 LD31 WD30".Split(' ');
    public static readonly string[] array_king_race_vs_group_win_4 = "WA31 WB31 WC31 WD31".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_4 = "LA41 LB41 LC41 LD41".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_5 = "LA51 WA50 LB51 WB50".Split(' ');
    public static readonly string[] array_king_race_vs_group_win_6 = "WA51 WB51".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_6 = "LA61 LB61".Split(' ');
    public static readonly string[] array_king_race_vs_group_lose_7 = "WA70 LA71".Split(' ');

    /// <summary>For loaded logic: nothing here reads it.</summary>
    public static readonly int[] array_king_race_lose_min_match_index = [8, 0, 4, 0, 2, 0, 1, 0];
}
