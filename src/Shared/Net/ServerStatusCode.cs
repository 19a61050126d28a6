/*
 * Names for the numbers that a status code can have. Each named code is the base of its area plus
 * a small offset, so the number alone tells severity, area and case. Codes are matched by value
 * with the servers and with the texts in ErrorStatus, so a changed number breaks that match even
 * though the code still compiles. The values are constants and get copied into the assemblies that
 * use them, which must be built again after a change.
 */
namespace Shared;

/// <summary>Status codes by name. The table ErrorStatus has their texts; 93 begins a warning, 94 an error that ends the session.</summary>
public static class ServerStatusCode
{
    /// <summary>
    /// The bases read as two digits of severity, three of area and four left for the offset:
    /// 940010000 is 94, 001, 0000. Dividing a code by 10,000,000 gives the severity, so 940010001
    /// yields 94. Offsets must stay below 10,000, or they run into the next area.
    /// </summary>
    public const int GLOBAL_ERROR_CODE = 940010000;
    public const int GLOBAL_WARN_CODE = 930010000;
    public const int GATEWAY_ERROR_CODE = 940020000;
    public const int GATEWAY_WARN_CODE = 930020000;
    public const int LOGIN_ERROR_CODE = 940030000;
    public const int LOGIN_WARN_CODE = 930030000;
    /// <summary>
    /// This area, 004, has a base for warnings only.
    /// </summary>
    public const int HERO_WARN_CODE = 930040000;
    public const int LOBBY_ERROR_CODE = 940050000;
    public const int LOBBY_WARN_CODE = 930050000;
    /// <summary>
    /// The highest base, 940060000, is well within the range of an int, which ends at 2147483647.
    /// </summary>
    public const int BATTLE_ERROR_CODE = 940060000;
    public const int BATTLE_WARN_CODE = 930060000;

    /// <summary>The account is in use elsewhere.</summary>
    public const int GLOBAL_ERROR_CODE_ZHANG_HAO_CHONG_FU_DENG_LU = GLOBAL_ERROR_CODE + 1;

    /// <summary>
    /// Offsets start at 1, so the bare base stays distinct from each named case: this one is
    /// 930010001.
    /// </summary>
    public const int GLOBAL_WARN_CODE_WAN_JIA_SHU_JU_YI_CHANG = GLOBAL_WARN_CODE + 1;
    public const int GLOBAL_WARN_CODE_DAO_JU_WEI_YONG_YOU = GLOBAL_WARN_CODE + 2;
    public const int GLOBAL_WARN_CODE_DAO_JU_BU_ZU = GLOBAL_WARN_CODE + 3;
    public const int GLOBAL_WARN_CODE_ZHUANG_BEI_WEI_YONG_YOU = GLOBAL_WARN_CODE + 4;
    public const int GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO = GLOBAL_WARN_CODE + 5;
    public const int GLOBAL_WARN_CODE_PEI_ZHI_CUO_WU = GLOBAL_WARN_CODE + 6;
    public const int GLOBAL_WARN_CODE_CAO_ZUO_SHI_BAI = GLOBAL_WARN_CODE + 7;
    public const int GLOBAL_WARN_CODE_JIN_BI_BU_ZU = GLOBAL_WARN_CODE + 8;
    public const int GLOBAL_WARN_CODE_ZHUAN_SHI_BU_ZU = GLOBAL_WARN_CODE + 9;
    public const int GLOBAL_WARN_CODE_QIAN_NENG_BU_ZU = GLOBAL_WARN_CODE + 10;
    public const int GLOBAL_WARN_CODE_JING_YAN_BU_ZU = GLOBAL_WARN_CODE + 11;
    public const int GLOBAL_WARN_CODE_DENG_JI_BU_ZU = GLOBAL_WARN_CODE + 12;
    public const int GLOBAL_WARN_CODE_JIN_BI_YI_MAN = GLOBAL_WARN_CODE + 13;
    public const int GLOBAL_WARN_CODE_ZHUAN_SHI_YI_MAN = GLOBAL_WARN_CODE + 14;
    public const int GLOBAL_WARN_CODE_QIAN_NENG_YI_MAN = GLOBAL_WARN_CODE + 15;
    public const int GLOBAL_WARN_CODE_JING_YAN_YI_MAN = GLOBAL_WARN_CODE + 16;
    public const int GLOBAL_WARN_CODE_DENG_JI_YI_MAN = GLOBAL_WARN_CODE + 17;
    /// <summary>
    /// Shares 930010018 with the next name. Code that receives this number cannot tell the two
    /// apart, and a switch with both as cases does not compile.
    /// </summary>
    public const int GLOBAL_WARN_CODE_SHENG_WANG_BU_ZU = GLOBAL_WARN_CODE + 18;
    public const int GLOBAL_WARN_CODE_ZONG_MEN_BU_MAN_ZU = GLOBAL_WARN_CODE + 18; // the servers have one code for both
    /// <summary>
    /// Counting goes on at 19, since the two names before it used up only one offset.
    /// </summary>
    public const int GLOBAL_WARN_CODE_SHENG_HUO_JI_NENG_BU_ZU = GLOBAL_WARN_CODE + 19;
    public const int GLOBAL_WARN_CODE_YI_JING_LING_QU = GLOBAL_WARN_CODE + 20;
    /// <summary>
    /// The last offset of this group, giving 930010021. A new name needs a number that is not yet
    /// taken, as nothing here checks for a clash.
    /// </summary>
    public const int GLOBAL_WARN_CODE_MIAN_FEI_CI_SHU_YONG_WAN = GLOBAL_WARN_CODE + 21;

    public const int GATEWAY_WARN_CODE_FU_WU_QI_WEI_HU = GATEWAY_WARN_CODE + 1;

    /// <summary>
    /// From here on the names drop the word CODE, but the sum works the same way: this is
    /// 930030001, and the group runs to 930030006.
    /// </summary>
    public const int LOGIN_WARN_YONG_HU_BU_CUN_ZAI = LOGIN_WARN_CODE + 1;
    public const int LOGIN_WARN_MI_MA_CUO_WU = LOGIN_WARN_CODE + 2;
    public const int LOGIN_WARN_SHU_JU_YI_CHANG = LOGIN_WARN_CODE + 3;
    public const int LOGIN_WARN_ZHANG_HAO_CHONG_FU_ZHU_CE = LOGIN_WARN_CODE + 4;
    public const int LOGIN_WARN_ZHANG_HAO_ZHANG_HAO_FEI_FA = LOGIN_WARN_CODE + 5;
    public const int LOGIN_WARN_ZHANG_HAO_MI_MA_FEI_FA = LOGIN_WARN_CODE + 6;

    /// <summary>
    /// Warnings of area 004, from 930040001 to 930040005.
    /// </summary>
    public const int HERO_WARN_MING_ZI_GUO_CHANG = HERO_WARN_CODE + 1;
    public const int HERO_WARN_MING_ZI_FEI_FA = HERO_WARN_CODE + 2;
    public const int HERO_WARN_MING_ZI_CHONG_FU = HERO_WARN_CODE + 3;
    public const int HERO_WARN_TOU_XIANG_BU_CUN_ZAI = HERO_WARN_CODE + 4;
    public const int HERO_WARN_YING_XIONG_DENG_JI_SHANG_XIAN = HERO_WARN_CODE + 5;

    /// <summary>
    /// The longest group by offset, from 930050001 to 930050023, without gaps.
    /// </summary>
    public const int LOBBY_WARN_BEI_BAO_YI_MAN = LOBBY_WARN_CODE + 1;
    public const int LOBBY_WARN_BI_GUAN_SHI_JIAN_WEI_DAO = LOBBY_WARN_CODE + 2;
    public const int LOBBY_WARN_QIAN_ZHI_GONG_FA_BU_MAN_ZU = LOBBY_WARN_CODE + 3;
    public const int LOBBY_WARN_WAN_CHENG_SHI_JIAN_SHI_BAI = LOBBY_WARN_CODE + 4;
    public const int LOBBY_WARN_DONG_FU_DENG_JI_SHANG_XIAN = LOBBY_WARN_CODE + 5;
    public const int LOBBY_WARN_SHENG_HUO_JI_NENG_SHU_LIAN_DU = LOBBY_WARN_CODE + 6;
    public const int LOBBY_WARN_BU_NENG_XUE_XI_JI_NENG = LOBBY_WARN_CODE + 7;
    public const int LOBBY_WARN_ZHUANG_BEI_BU_NENG_CHU_SHOU = LOBBY_WARN_CODE + 8;
    public const int LOBBY_WARN_JI_NENG_BU_NENG_CHU_SHOU = LOBBY_WARN_CODE + 9;
    /// <summary>
    /// The offsets are decimal: 10 gives 930050010 and leaves the digits of the area alone.
    /// </summary>
    public const int LOBBY_WARN_ZHENG_ZAI_ZHI_ZUO = LOBBY_WARN_CODE + 10;
    public const int LOBBY_WARN_YI_YOU_ZONG_MEN = LOBBY_WARN_CODE + 11;
    public const int LOBBY_WARN_YI_YOU_JI_NENG = LOBBY_WARN_CODE + 12;
    public const int LOBBY_WARN_LING_SHOU_YI_MAN = LOBBY_WARN_CODE + 13;
    public const int LOBBY_WARN_MEI_YOU_ZONG_MEN = LOBBY_WARN_CODE + 14;
    public const int LOBBY_WARN_HUO_QU_WAN_JIA_SHI_BAI = LOBBY_WARN_CODE + 15;
    public const int LOBBY_WARN_LING_QU_YOU_JIAN_SHI_BAI = LOBBY_WARN_CODE + 16;
    public const int LOBBY_WARN_SHI_JIAN_WEI_DAO = LOBBY_WARN_CODE + 17;
    public const int LOBBY_WARN_MEI_YOU_ZHENG_ZAI_JIN_XING = LOBBY_WARN_CODE + 18;
    public const int LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN = LOBBY_WARN_CODE + 19;
    public const int LOBBY_WARN_YOU_ZHENG_ZAI_JIN_XING = LOBBY_WARN_CODE + 20;
    public const int LOBBY_WARN_GOU_MAI_CI_SHU_SHANG_XIAN = LOBBY_WARN_CODE + 21;
    public const int LOBBY_WARN_YA_QIAN_YI_JIE_SHU = LOBBY_WARN_CODE + 22;
    public const int LOBBY_WARN_LI_WU_BU_ZU = LOBBY_WARN_CODE + 23;
}
