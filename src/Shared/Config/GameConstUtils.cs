/*
 * Gives the rows of the GameConst table typed properties, so that callers need neither write the
 * key as text nor parse the value. A property calls Int, Long or List without an argument; the
 * compiler then passes the property's own name as the key, and GameConst finds the row and parses
 * its text. Renaming a property therefore changes which row it reads, so odd spellings must stay
 * as the table has them. Numbers are parsed anew at each read, while lists come from a cache that
 * GameConst shares among callers. A few properties at the end add a fallback, a lower bound or a
 * sum.
 */
using System.Runtime.CompilerServices;

namespace Shared;

/// <summary>
/// The member names serve as keys: GetNewModuleUnlockLevel turns the member into text and reads the
/// constant of that name, so module_cave gives the same level as the property module_cave. Renaming
/// a member without its row makes the level 0. The order fixes only the numeric values, not the
/// lookup.
/// </summary>
public enum ModuleType
{
    module_travel,
    module_inventory,
    module_cave,
    module_sect,
    module_make_drug,
    module_make_equip,
    module_make_mine,
    module_make_herb,
    module_rank,
    /// <summary>
    /// This and module_market have no property of the same name, so their levels are reached
    /// through GetNewModuleUnlockLevel.
    /// </summary>
    module_shop,
    module_market,
    module_activity,
    module_prestige_task,
    module_tower,
    module_activity_pvp,
    /// <summary>
    /// Equals 15, the number of members before it, as long as new ones are added above it. It is no
    /// module: asked for its level, it would look for a constant called Max.
    /// </summary>
    Max,
}

/// <summary>The tuning constants by name. Each reads the constant that bears the name of the property.</summary>
public static partial class GameConstUtils
{
    /// <summary>
    /// CallerMemberName fills in the key at compile time, so inside the property max_level the call
    /// means Int("max_level"). A missing row gives 0, and so does text that is no whole number or
    /// does not fit 32 bits; a caller can't tell these from a real 0. A call from a helper method
    /// would send the helper's name, so pass the key on explicitly there, as
    /// GetNewModuleUnlockLevel does.
    /// </summary>
    static int Int([CallerMemberName] string key = "") => GameConst.GetGameConst(key, 0);

    /// <summary>
    /// Works like Int, with room for 64 bits. A time in milliseconds since 1970 needs it: such a
    /// number is beyond 2147483647, so Int would fail to parse it and return 0.
    /// </summary>
    static long Long([CallerMemberName] string key = "") => GameConst.GetGameConstLong(key);

    /// <summary>
    /// Splits the text at each '|' on the first read and then returns the same cached array, so
    /// callers must not write to it or sort it. A part that is no number becomes 0 and keeps its
    /// place: "10|x|30" gives 10, 0, 30. A missing row gives an empty array, so check the length
    /// before indexing. A changed row shows only after GameConst.ClearGameConstCached.
    /// </summary>
    static int[] List([CallerMemberName] string key = "") => GameConst.GetGameConstArray(key);

    /// <summary>The player level that unlocks a module.</summary>
    public static int GetNewModuleUnlockLevel(ModuleType ty) => Int(ty.ToString());

    // Player levels that unlock a module.
    public static int module_travel => Int();
    public static int module_inventory => Int();
    public static int module_cave => Int();
    public static int module_sect => Int();
    public static int module_make_drug => Int();
    public static int module_make_mine => Int();
    public static int module_make_herb => Int();
    /// <summary>
    /// ModuleType has no member of this name, so this level is read through the property alone; the
    /// same goes for module_chat and module_race.
    /// </summary>
    public static int module_make_rune => Int();
    public static int module_rank => Int();
    public static int module_make_equip => Int();
    public static int module_activity_pvp => Int();
    public static int module_tower => Int();
    public static int module_chat => Int();
    public static int module_race => Int();
    public static int module_activity => Int();
    public static int module_prestige_task => Int();
    public static int module_partner => Int();
    public static int module_res_map => Int();
    public static int module_pvp_res_map => Int();
    public static int module_rule => Int();
    public static int module_spell_learn => Int();
    public static int module_fairy_map => Int();
    public static int module_godhood => Int();
    public static int module_compensate => Int();
    public static int module_camp_prestige => Int();
    public static int module_endless_road => Int();
    public static int module_format => Int();
    public static int module_avatar_race => Int();
    public static int module_child_tower => Int();
    public static int module_cross_king => Int();
    public static int module_cross => Int();
    public static int module_buyexp => Int();
    public static int module_rein_rebirth => Int();
    public static int world_creator_open_level => Int();

    // Ranks in a camp that open its laws.
    public static int camp_rule_unlock_tian_ting => Int();
    public static int camp_rule_unlock_di_ge => Int();

    // The most that is allowed.
    public static int max_challenge_god_num => Int();
    public static int max_godhood_level => Int();
    public static int max_level => Int();
    public static int max_prestige_level => Int();
    public static int max_auxskill_level => Int();
    public static int max_inventory_num => Int();
    public static int max_gold => Int();
    public static int max_potential => Int();
    public static int max_battle_save_count => Int();
    public static int max_can_buy_vip => Int();
    public static int max_battle_round => Int();
    public static int max_battle_hand_wait => Int();
    public static int max_battle_hand_show_time => Int();
    public static int max_prestige_task_free_fresh => Int();
    /// <summary>
    /// Replaces the ordinary limit for holders of a monthly card and is not added to it:
    /// VipAdditionExt.getValueByVip picks one of the two. The row must therefore hold the full
    /// number.
    /// </summary>
    public static int max_prestige_task_free_fresh_vip => Int();
    public static int max_prestige_task_num => Int();
    public static int max_prestige_task_num_vip => Int();
    public static int max_child_develop_step => Int();
    public static int max_zazen_time => Int();
    public static int max_sect_race_challenge_num => Int();
    public static int max_sect_race_challenge_cost_buy => Int();
    public static int max_tower_floor => Int();
    public static int max_tower_fail_num_vip => Int();
    public static int max_tower_fail_num => Int();
    public static int max_pvp_challenge_num => Int();
    public static int max_pvp_reward_win_num => Int();
    public static int max_pvp_fresh_cost => Int();
    public static int max_play_ads_num => Int();
    public static int max_recover_visit_num => Int();
    public static int max_avatar_develop_step => Int();
    public static int max_nimbus_level => Int();
    public static int max_battle_skip_time => Int();
    public static int max_battle_skip_time_vip => Int();
    public static int max_child_tower_index => Int();
    public static int max_prop_level => Int();
    public static int max_godhood_level_open => Int();
    public static int max_cross_solo_challenge_num => Int();
    public static int max_city_battle_round_over => Int();
    public static int max_challenge_self_fail_num => Int();
    public static int max_endless_fail_num_vip => Int();
    public static int max_endless_fail_num => Int();
    public static int max_grade_race_challenge_num => Int();

    // Amounts, costs and rates.
    public static int num_diamond_challenge_god => Int();
    public static int num_eight_race_daily_battle => Int();
    public static int num_vip_give_diamond => Int();
    public static int num_vip_daily_diamond => Int();
    /// <summary>
    /// In 1/10000, added to the luck share and not multiplied with it. With 2500 here and a luck of
    /// 10, GameUtils.Bonus gives 1 + 0.1 + 0.25 = 1.35.
    /// </summary>
    public static int num_vip_income_addtion => Int();
    /// <summary>
    /// Also in 1/10000 and added to the same sum: at 5000, a luck of 10 and no monthly card,
    /// GetChildTravelIncome multiplies by 1.6.
    /// </summary>
    public static int num_child_travel_diamond_income_addtion => Int();
    public static int num_battle_up_speed_round => Int();
    public static int num_check_accelerate => Int();
    public static int num_breakout_guess_cost => Int();
    public static int num_eight_guess_cost => Int();
    public static int num_breakout_guess_reward => Int();
    public static int num_eight_guess_reward => Int();
    /// <summary>
    /// Length in milliseconds of the interval that GetAccelerateCost charges for. At 60000 a wait
    /// of 150000 holds two whole intervals, and one is added, which makes 3 jade. At 0 the division
    /// is skipped and the price is 1, within the cap.
    /// </summary>
    public static int num_accelerate_time => Int();
    public static int num_sect => Int();
    /// <summary>
    /// This cap is applied after the minimum of 1, so it has the last word: at 0, ending a wait
    /// costs nothing.
    /// </summary>
    public static int num_accelerate_max_diamond => Int();
    public static int num_mail_duetime => Int();
    public static int num_rank_level_1 => Int();
    public static int num_default_score_visit => Int();
    public static int num_visit_recover_time => Int();
    public static int num_min_score_visit => Int();
    public static int num_cost_prestige_fresh => Int();
    public static int num_breakout_race_daily_battle => Int();
    public static int num_res_map_enter => Int();
    public static int num_res_map_action => Int();
    public static int num_child_prom_start => Int();
    public static int num_pvp_res_map_enter => Int();
    public static int num_pvp_res_map_fail => Int();
    public static int num_pvp_res_map_fail_cost => Int();
    public static int num_pvp_res_map_start_point => Int();
    public static int num_soul_body_discard_cost => Int();
    public static int num_fairy_age_one_day => Int();
    public static int num_free_child_obtain_spell => Int();
    public static int num_diamond_child_obtain_spell_cost => Int();
    public static int num_child_high_spell_level => Int();
    public static int num_diamond_discard_child_spell_cost => Int();
    public static int num_diamond_child_travel_cost => Int();
    public static int num_time_child_travel_cost => Int();
    public static int num_free_avatar_develop => Int();
    public static int num_max_avatar_develop => Int();
    public static int num_max_avatar_develop_vip => Int();
    public static int num_diamond_avatar_develop_cost => Int();
    public static int num_challenge_max_avatar_race_point => Int();
    public static int num_point_challenge_win => Int();
    public static int num_nimbus_challenge_cost => Int();
    public static int num_child_tower_pvp_num => Int();
    /// <summary>
    /// Used in two directions. getBuyExpCostDiamond adds it to the level gap, while
    /// GetDailyCompensateExp subtracts it before counting steps of ten levels. At 20, a gap of 35
    /// leaves 15, which is two steps. Changing it moves both the price and the compensation.
    /// </summary>
    public static int num_offset_compensate => Int();
    /// <summary>
    /// Price for each level of the gap, on top of the fixed num_default_diamond_buy_exp. With 2
    /// here, 10 fixed and an offset of 5, a gap of 3 costs 10 + 2 * (3 + 5) = 26.
    /// </summary>
    public static int num_base_diamond_buy_exp => Int();
    public static int num_default_diamond_buy_exp => Int();
    public static int num_default_distribute_diamond => Int();
    /// <summary>
    /// In 1/10000; GetBuyExp cuts the fraction off, so 999 at 5000 gives 499.
    /// </summary>
    public static int num_ratio_buy_exp => Int();
    public static int num_daiy_diamond_race_champion => Int();
    public static int num_cross_solo_challenge_free => Int();
    public static int num_diamond_cross_solo_challenge => Int();
    public static int num_cross_boss_challenge => Int();
    public static int num_diamond_change_cross_player => Int();
    public static int num_fast_finish_map_event_cost_diamond => Int();
    public static int num_race_challenge_twice_battle => Int();
    public static int min_distribute_diamond => Int();
    public static int ratio_cross_city_join_cd => Int();
    /// <summary>
    /// In 1/10000, and the extra is rounded up: at 1000 a base of 101 adds 11, not 10.
    /// </summary>
    public static int ratio_vip_cross_gold_add => Int();
    public static int cross_child_can_revive_num => Int();
    public static int rein_reset_consume_diamond => Int();
    public static int world_creator_exchange_free_max => Int();
    public static int world_creator_need_potential => Int();
    public static int world_creator_need_gold => Int();
    public static int world_creator_map_grid_max => Int();
    public static int world_creator_map_line => Int();
    public static int companion_recruit_building_id => Int();
    public static int companion_recruit_max_num => Int();
    public static int companion_recruit_person_num => Int();
    public static int companion_event_max_num => Int();
    public static int companion_assem_consume_diamond => Int();
    public static int sage_boss_start_challenge_num => Int();
    public static int sage_boss_add_challenge_num => Int();
    public static int name_cross_city_npc => Int();

    // Times, mostly in milliseconds.
    public static int time_rule_pos_unlock => Int();
    public static int time_passport_time_out => Int();
    public static int time_breakout_race_battle_start => Int();
    public static int time_direct_reward => Int();
    public static int time_ads_min_duration => Int();
    public static int time_pvp_res_map_start => Int();
    public static int time_pvp_res_map_end => Int();
    public static int time_sect_chat_cd => Int();
    public static int time_common_chat_cd => Int();
    public static int time_spell_learn => Int();
    public static int time_spell_learn_vip => Int();
    public static int time_cross_king_entry_add_challenge_num => Int();
    public static int time_world_creator_exchange_free => Int();
    public static int time_world_creator_exchange_free_vip => Int();
    public static int sage_reward_min_time => Int();
    public static int sage_reward_max_time => Int();
    public static int companion_recruit_time_interval => Int();
    public static int companion_recruit_time_interval_vip => Int();
    public static int companion_event_time_interval => Int();
    public static int companion_event_time_interval_vip => Int();

    // Ids of rows that the rules know.
    public static int id_nimbus_worm_san_shi => Int();
    public static int id_newer_map => Int();
    public static int id_default_icon => Int();
    public static int id_shopMark => Int();
    public static int id_shopMall => Int();
    public static int id_race_sect_rank_title => Int();
    public static int id_race_sect_first_title => Int();
    public static int id_race_eight_title => Int();
    public static int id_race_champion_title => Int();
    public static int id_sect_race_default_hero => Int();
    public static int id_avatar_develop_origin => Int();
    public static int id_first_charge_reward => Int();
    public static int id_cross_champion_monster => Int();
    public static int id_cross_city_npc_monster => Int();
    public static int id_cross_shop => Int();
    public static int id_camp_level_origin_tian_ting => Int();
    public static int id_camp_level_origin_di_ge => Int();
    public static int id_world_creator_item => Int();

    // Times of 64 bits.
    public static long time_race_min_start => Long();
    public static long time_avatar_race_min_start => Long();
    public static long time_rebirth_cool => Long();

    // Lists.
    public static int[] arry_max_soul_proficiency => List();
    public static int[] arry_level_soul_proficiency => List();
    public static int[] array_sect_race_challenge_cost => List();
    public static int[] array_sect_race_active_hour_time => List();
    public static int[] array_res_map_cost => List();
    public static int[] array_res_map_action_cost => List();
    public static int[] array_pvp_res_map_monster => List();
    public static int[] array_pvp_res_map_cost => List();
    public static int[] array_potential_child_develop_cost => List();
    public static int[] array_diamond_child_develop_cost => List();
    public static int[] array_exchange_gold => List();
    public static int[] max_avatar_race_group_together_round => List();
    public static int[] arry_avatar_race_reward => List();
    public static int[] array_child_tower_pvp_num_diamond => List();
    public static int[] array_child_tower_reward_range => List();
    public static int[] array_child_tower_reward_id => List();
    /// <summary>
    /// Level gaps, which must rise: getDistributeDiamond takes the first entry that is at least the
    /// player's gap. With 5|10|20 a gap of 7 finds the second entry, and a gap of 21 finds none and
    /// gets 0.
    /// </summary>
    public static int[] arry_level_distribute => List();
    /// <summary>
    /// Shares in 1/10000, matched by position with arry_level_distribute, so change both lists
    /// together. A share of 300 gives 30 from a pool of 1000; a step without a share gives 0.
    /// </summary>
    public static int[] arry_num_level_distribute => List();
    public static int[] array_cross_solo_active_hour_time => List();
    public static int[] array_cross_solo_level => List();
    public static int[] time_cross_champion => List();
    public static int[] array_cross_server_statis_score => List();
    public static int[] array_cross_child_knockout_rank => List();
    public static int[] time_double_race_group_battle => List();
    public static int[] num_cross_king_entry_challenge_num => List();
    public static int[] time_double_race_knockout_battle => List();
    /// <summary>
    /// The number of entries matters too: VipAdditionExt.getValueByVip returns the length of this
    /// list as a limit, and likewise for the three lists below. "50|100|200" allows 3, and a
    /// missing row allows 0.
    /// </summary>
    public static int[] array_world_creator_need_diamond => List();
    public static int[] array_world_creator_need_diamond_vip => List();
    public static int[] array_world_creator_need_cross_gold => List();
    public static int[] array_world_creator_need_cross_gold_vip => List();
    public static int[] companion_sensibility_array => List();
    public static int[] sage_boss_challenge_diamond => List();

    // ---- with a rule of their own

    /// <summary>Milliseconds in the background after which the client connects anew.</summary>
    public static int num_connect_out_time => Math.Max(1000, Int());
    /// <summary>
    /// In 1/10000, so 15000 means 1.5; dividing by a float keeps the fraction. A value of 0, a
    /// missing row or text that is no number gives 2.
    /// </summary>
    public static float num_battle_up_speed => Int() is not 0 and var speed ? speed / 10000f : 2;

    /// <summary>One bit for each way to serve ads; all of them unless some are named.</summary>
    public static int advert_play_flag => Int() is not 0 and var flags ? flags : int.MaxValue;
    /// <summary>
    /// Asks with -1 as the default, so that a 0 in the table counts as a real share, which Int
    /// could not tell from a missing row. A missing row or -1 gives 5000; text that is no number
    /// gives 0. The key is passed with nameof because GetGameConst doesn't fill it in.
    /// </summary>
    public static int ads_poly_pct => GameConst.GetGameConst(nameof(ads_poly_pct), -1) is not -1 and var share ? share : 5000;
    /// <summary>
    /// Only the number 1 switches it on. A missing row, 0, 2 or the word "true" leaves it off, as
    /// with the two switches below.
    /// </summary>
    public static bool wechat_pay_open => Int() == 1;
    public static bool passport_find_account => Int() == 1;
    public static bool bool_open_charge => Int() == 1;
    /// <summary>
    /// Has no row of its own: it is the amount given once plus 30 daily amounts, worked out at each
    /// read. With 300 and 100 it is 300 + 30 * 100 = 3300.
    /// </summary>
    public static int num_vip_total_diamond => num_vip_give_diamond + 30 * num_vip_daily_diamond;
}
