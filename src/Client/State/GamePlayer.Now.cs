namespace Client;

/// <summary>What the role's values mean at this moment, and with all that the player holds.</summary>
public static class PlayerNow
{
    extension(GamePlayer role)
    {
        public bool IsVip() => role.VipTime >= Now;

        public bool CanGetVipReward() => role.IsVip() && role.NextVipDailyDiamond < Now;

        public bool IsPhoneRewarded() => role.NextPhoneRewardTime >= Now;

        /// <summary>Negative once learning is over.</summary>
        public long GetSpellLearnDownTime() =>
            role.SpellLearnTime + VipAdditionExt.getValueByVip(VipAddition.TIME_SPELL_LEARN, role.IsVip()) - Now;

        /// <summary>
        /// An insight waits to be taken, there or in the other of the two places that teach: the market serves who is
        /// not in heaven yet.
        /// </summary>
        public bool HasInsight(bool inHeaven) =>
            role.SpellLearnTime > 0 && role.GetSpellLearnDownTime() < 0 && inHeaven == (role.Level >= GameConstUtils.module_fairy_map);

        public bool CanRetreat() =>
            State.ExerciseAccessor.RetreatStartTime < 1
            && role.Level < GameConstUtils.max_level
            && HeroLevelUp.CanRetreat(role.Level, role.Exp);

        public int GetAge() => role.GetAge(Now);

        public long GetHeadIconRemainTime(int headIdx) =>
            role.IconTimeMap.TryGetValue(headIdx, out var obtained) ? obtained + IconTime(headIdx) - Now : 0;

        public string GetHeadIconRemainTimeString(int headIdx)
        {
            if (IconTime(headIdx) < 1)
                return "";
            var remaining = role.GetHeadIconRemainTime(headIdx);
            return remaining < 0 ? "(已过期)" : $"(剩余{TUtility.GetStringTime2(remaining / 1000)})";
        }

        /// <summary>The chosen icon, or the default one when its time has run out.</summary>
        public int GetCurHeradIconIdx() =>
            role.IconTimeMap.TryGetValue(role.HeadIconIdx, out var obtained) && Table<HeadIcon>.Get(role.HeadIconIdx)?.Time < Now - obtained
                ? GameConstUtils.id_default_icon
                : role.HeadIconIdx;

        public bool GetTilteExist(int id) =>
            role.TitleTimeDic.TryGetValue(id, out var obtained)
            && Table<Title>.Get(id) is { } title
            && obtained > (Now - title.Duration) / 1000;

        public bool IsTitleEmpty() => !role.TitleTimeDic.Keys.Any(role.GetTilteExist);

        public string GetCurCrossTitle() =>
            role.GetTilteExist(GameConstUtils.id_race_champion_title) ? "至尊"
            : HasSectRaceTitle(role) ? "精英"
            : "普通";

        public bool isCanEnterCrossCity() => role.GetTilteExist(GameConstUtils.id_race_champion_title) || HasSectRaceTitle(role);

        /// <summary>The attribute with every bonus applied.</summary>
        public int GetPromTypeNum(PromType type) => State.GetHeroWithProperties().GetProm(type);

        public int GetBookSpellLuk() => LSpell.GetBookSpellLuk(State.GetSpellAllListNoCopy());

        public int GetLuck() => State.GetHeroLuk();
    }

    /// <summary>How long the icon lasts; 0 for ever.</summary>
    static long IconTime(int headIdx) => Table<HeadIcon>.Get(headIdx)?.Time ?? 0;

    static bool HasSectRaceTitle(GamePlayer role) =>
        role.GetTilteExist(GameConstUtils.id_race_sect_rank_title) || role.GetTilteExist(GameConstUtils.id_race_sect_first_title);
}
