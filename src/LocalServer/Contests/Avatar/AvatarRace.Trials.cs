/*
 * Takes a player's avatar through its trials and turns the finished one into a fighter. Begin sets
 * Step to 1; Fight fills the offers on a win; Choose adds the picks to Made and moves Step on,
 * until only End's choice between old and new is left. This state lives in the player's Own, and
 * StartOver is the one way back to a blank draft. AvatarOf cuts avatars for persons who aren't
 * players through the same Learn, and Shadow builds the fighter from either kind.
 */
using Stage = Shared.AvatarRaceStage;

namespace LocalServer;

// cutting an avatar: nine trials, of which each teaches it something that the player chooses
partial class AvatarRace
{
    /// <summary>
    /// Players and the others draw the same number of offers; a shorter row simply gives fewer.
    /// </summary>
    const int Offered = 3;

    [KeptAs("AvatarRace.Own")]
    sealed class Own
    {
        /// <summary>The finished one.</summary>
        public AvatarData Avatar = new();

        /// <summary>The one that is being cut.</summary>
        public AvatarData Made = new();

        /// <summary>
        /// The trial, from 1; 0 while none is being cut, and one more than there are when only the choice between both
        /// is left.
        /// </summary>
        public int Step;

        /// <summary>The spells or pets that a won trial offers, as places in its row.</summary>
        public List<int> First = [];

        /// <summary>The attributes, likewise.</summary>
        public List<int> Second = [];

        /// <summary>How many have been begun on <see cref="Day"/>, which is the contest's own.</summary>
        public int Begun;
        public long Day;
    }

    /// <summary>
    /// The step is the row's key, so the table needs a row for each step from 1 to
    /// max_avatar_develop_step.
    /// </summary>
    static AvatarResult Trial(int step) => Table<AvatarResult>.Get(step)!;

    /// <summary>
    /// Not a plain read: it also sets the count back on the first call of a new day, so read Begun
    /// through this.
    /// </summary>
    AvatarDevelopAccessor Trials(Player player)
    {
        var own = player.Of<Own>();
        var today = Days.Of(Now);
        // The old day must be compared before it is overwritten below, or the count would never go
        // back to 0.
        if (own.Day != today)
            own.Begun = 0;
        own.Day = today;
        return new()
        {
            CurStep = own.Step,
            DevelopNum = own.Begun,
            NextRefreshTime = NextMidnight,
            FirstRandomList = own.First,
            SecondRandomList = own.Second,
            DevelopAvatarData = own.Made,
        };
    }

    void TellTrials(Player player) => player.Send(new S2C_SnapShotAvatarDevelopInfo { developAccessor = Trials(player) });

    void TellBoth(Player player) =>
        player.Send(new S2C_SnapShotAvatarDeveLopStage { AvatarData = player.Of<Own>().Avatar, developAccessor = Trials(player) });

    /// <summary>
    /// Begin and Fight need the Develop stage; Choose, End and Reset only need Open, so a trial
    /// already won can still be settled later.
    /// </summary>
    static AvatarRace InTime(Player player) => Open(player) is { Stage: Stage.Develop } race ? race : throw Refusal.Wrong;

    [Answers]
    static S2C_StartAvatarDeveLop Begin(Player player, C2S_StartAvatarDeveLop request)
    {
        var race = InTime(player);
        var own = player.Of<Own>();
        var most = player.IsVip ? GameConstUtils.num_max_avatar_develop_vip : GameConstUtils.num_max_avatar_develop;
        if (own.Step != 0)
            throw new Refusal(GLOBAL_WARN_CODE_CHONG_FU_CAO_ZUO);
        // DevelopNum comes from Trials, which has just dropped yesterday's count; only then may
        // Begun go up.
        if (race.Trials(player).DevelopNum >= most)
            throw new Refusal(LOBBY_WARN_JIN_RI_CI_SHU_YONG_WAN);
        own.Begun++;
        StartOver(own, 1);
        race.TellTrials(player);
        return new();
    }

    /// <summary>
    /// Puts new objects in place instead of clearing the old ones: Keep has just handed Made over
    /// as the finished avatar, and clearing it would empty that too.
    /// </summary>
    static void StartOver(Own own, int step)
    {
        own.Step = step;
        own.Made = new();
        own.First = [];
        own.Second = [];
    }

    /// <summary>The player fights for it; a lost trial waits for the next try.</summary>
    [Duels(PVESceneType.AvatarDevelop)]
    static Duel Fight(Player player, C2S_EnterPVE request)
    {
        var own = player.Of<Own>();
        InTime(player);
        // Offers still waiting mean this trial is won and the player must choose before fighting
        // on.
        if (own.Step < 1 || own.Step > GameConstUtils.max_avatar_develop_step || own.First.Count > 0)
            throw Refusal.Wrong;
        var trial = Trial(own.Step);
        return new(Master(trial.Monster, player.Level), won =>
        {
            // Asked again when the duel ends, since offers may have arrived meanwhile and a second
            // win must not draw new ones.
            if (!won || own.First.Count > 0)
                return;
            // These are places in the trial's row, not ids; Choose looks them up again in the row
            // of the same step.
            own.First = Some(trial.Round.Length);
            own.Second = Some(trial.Attribute.Length);
            player.Send(new S2C_SnapShotAvatarResults { firstRandomList = own.First, secondRandomList = own.Second });
        });
        static List<int> Some(int of) => [.. Enumerable.Range(0, of).OrderBy(_ => Random.Shared.Next()).Take(Offered)];
    }

    /// <summary>Masters hold back, so that whoever may take part can also finish an avatar.</summary>
    static Fighter Master(int heroIdx, int level)
    {
        const int ahead = 12;
        var master = Fighter.Of(heroIdx);
        var hero = master.Hero;
        var shown = Table<HeroLevelUp>.Get(Math.Min(level + ahead, GameConstUtils.max_level));
        var full = Table<HeroLevelUp>.Get(hero.Level);
        // A master who is no stronger than the level aimed at, or whose level has no row, fights
        // at full strength.
        if (shown == null || full == null || shown.Level >= full.Level)
            return master;
        // Scales by the ratio of Hp between both levels, for attack and defence too: with 4000
        // against 10000, an attack of 500 becomes 200. The product is taken as long so that it
        // can't overflow int.
        int Held(int value) => (int)((long)value * shown.Hp / full.Hp);
        hero.Hp = Held(hero.Hp);
        hero.Attack = Held(hero.Attack);
        hero.DefPhysical = Held(hero.DefPhysical);
        hero.DefMagic = Held(hero.DefMagic);
        return master;
    }

    [Answers]
    static S2C_AvatarDevelopChoose Choose(Player player, C2S_AvatarDevelopChoose request)
    {
        var race = Open(player);
        var own = player.Of<Own>();
        // Without a won trial both lists are empty, so even index 0 is refused; this also keeps
        // steps without a row away from Trial.
        if (request.FirstIndex >= own.First.Count || request.SecondIndex >= own.Second.Count)
            throw Refusal.Wrong;
        // Fetched before Step goes up, as the offers belong to the trial just won.
        var trial = Trial(own.Step);
        var first = own.First[request.FirstIndex];
        var second = own.Second[request.SecondIndex];
        Learn(own.Made, trial, first, second);
        own.Step++;
        own.First = [];
        own.Second = [];
        var isDone = own.Step > GameConstUtils.max_avatar_develop_step;
        // Counts for the edition's reward from here on, even if the player then throws the new
        // avatar away.
        if (isDone)
            race.Enter(player).Finished = true;
        if (isDone && own.Avatar.SpellList.Count == 0) // nothing to choose between
        {
            Keep(own);
            race.TellBoth(player);
            return new() { isReplace = true };
        }
        var next = new S2C_SnapShotAvatarNextStep { curStep = own.Step };
        (trial.Type == AvatarResult.AvatarResultType.Pet ? next.petList : next.spellList).Add(trial.Round[first]);
        var kind = (PromType)trial.Attribute[second];
        // Sends the new total of this attribute, not the gain, so Learn has to come first.
        next.promDic[kind] = own.Made.PromDic[kind];
        player.Send(next);
        return new();
    }

    /// <summary>
    /// The second place points into Attribute and Value alike, so both must run in parallel. Gains
    /// of one kind add up: 100 and later 150 make 250.
    /// </summary>
    static void Learn(AvatarData avatar, AvatarResult trial, int first, int second)
    {
        (trial.Type == AvatarResult.AvatarResultType.Pet ? avatar.PetList : avatar.SpellList).Add(trial.Round[first]);
        var kind = (PromType)trial.Attribute[second];
        avatar.PromDic[kind] = avatar.PromDic.GetValueOrDefault(kind) + trial.Value[second];
    }

    static void Keep(Own own)
    {
        own.Avatar = own.Made;
        StartOver(own, 0);
    }

    [Answers]
    static S2C_AvatarDeveLopEndChoose End(Player player, C2S_AvatarDeveLopEndChoose request)
    {
        var race = Open(player);
        var own = player.Of<Own>();
        // Refuses step 0 as well as an unfinished avatar; only the step after the last trial
        // passes.
        if (own.Step <= GameConstUtils.max_avatar_develop_step)
            throw Refusal.Wrong;
        if (request.IsReplace)
            Keep(own);
        else
            StartOver(own, 0);
        race.TellBoth(player);
        return new();
    }

    [Answers]
    static S2C_ResetAvatarDevelop Reset(Player player, C2S_ResetAvatarDevelop request)
    {
        var race = Open(player);
        // Begun stays as it is, so giving up doesn't return the day's try.
        StartOver(player.Of<Own>(), 0);
        race.TellTrials(player);
        return new();
    }

    // ---- the finished one

    /// <summary>What makes an avatar strong, the best first.</summary>
    static readonly PromType[] prized =
    [
        PromType.Str,
        PromType.Mana,
        PromType.Con,
        PromType.CritRate,
        PromType.Crit,
        PromType.Broken,
        PromType.Dodge,
        PromType.Block,
        PromType.Resilience,
        PromType.Tough,
        PromType.Mind,
        PromType.Hit,
        PromType.Vit,
    ];

    /// <summary>
    /// The lowest place in prized wins: of Mind, Con and Hit it takes Con. The result is a place in
    /// the trial's row.
    /// </summary>
    static int Best(AvatarResult trial, IEnumerable<int> offers) => offers.MinBy(i => Array.IndexOf(prized, (PromType)trial.Attribute[i]));

    /// <summary>
    /// The others cut another one for each edition, and choose among the same offers as players: the more careful they
    /// are, the better.
    /// </summary>
    AvatarData? AvatarOf(Somebody? who)
    {
        // A player without a finished avatar gives null; a finished one is used whatever edition
        // it was cut in.
        if (who is Player player)
            return player.Of<Own>().Avatar is { SpellList.Count: > 0 } own ? own : null;
        if (who is not Person person)
            return null;
        var avatar = new AvatarData();
        for (var step = 1; step <= GameConstUtils.max_avatar_develop_step; step++)
        {
            var trial = Trial(step);
            // Ordered by a mix of person, edition, step and place instead of Random.Shared, as
            // nothing is stored and each call cuts the avatar anew.
            List<int> offers =
            [
                .. Enumerable.Range(0, trial.Attribute.Length).OrderBy(i => Draw.Mix(person.Id, Number, step, i)).Take(Offered),
            ];
            // With a Care of 0.7, a draw of 0.3 takes the best offer and one of 0.9 the first,
            // whatever it is.
            var second = Draw.Unit(person.Id, Number, step) < person.Care ? Best(trial, offers) : offers[0];
            // The remainder is taken while still unsigned, so the place can't turn negative in the
            // cast.
            Learn(avatar, trial, (int)(Draw.Mix(person.Id, Number, step) % (ulong)trial.Round.Length), second);
        }
        return avatar;
    }

    /// <summary>Goes onto the stage in the player's place, and looks like the player.</summary>
    static Fighter Shadow(Somebody who, AvatarData avatar)
    {
        var hero = Table<Hero>.Copy(GameConstUtils.id_avatar_develop_origin)!;
        // OfType drops ids that have no row, here and for the pets.
        List<Spell> spells = [.. avatar.SpellList.Select(id => Table<Spell>.Copy(id)).OfType<Spell>()];
        List<Pet> pets = [.. avatar.PetList.Select(id => Table<Pet>.Copy(id)).OfType<Pet>()];
        foreach (var pet in pets)
            pet.CurLevel = 1;
        // companions of different strength would decide every battle: only their skills count
        hero.Properties([], [.. spells], [], level: 0, avatar.PromDic);
        // Only the looks change: the values were worked out above from the common sheet and the
        // avatar's attributes.
        hero.Idx = who.HeroIdx;
        // Attack and defence spells take places, mental ones work from the start.
        IEnumerable<int> Of(Spell.SpellTypeEnum kind) => spells.Where(s => s.Type == kind).Select(s => s.Idx);
        return new()
        {
            Hero = hero,
            Who = who,
            Name = who.Name,
            IsVip = who.IsVip,
            Look = PVEHeroType.Avatar,
            Sect = who.Sect,
            HeadIcon = who.ShownHead,
            WeaponQuality = who.WeaponQuality,
            Pets = new(pets.Select(p => KeyValuePair.Create(p.Idx, p.CurLevel))),
            PetSkills = [.. pets.SelectMany(p => p.Skill.Take(1))],
            Places = Fighter.InPlaces(hero.CommonSpell, Of(Spell.SpellTypeEnum.Atk), Of(Spell.SpellTypeEnum.Def)),
            FromStart = [.. Of(Spell.SpellTypeEnum.Mental)],
        };
    }

    [Command("avatar PLAYER [TIMES]   cuts a new one at once, which has so much of each attribute")]
    static void Cut(Server server, string[] words)
    {
        var player = server.Named(words[0]);
        var race = Running(server);
        var own = player.Of<Own>();
        StartOver(own, 1);
        // Step itself is the counter and ends one past the last trial, as after real trials. Best
        // sees all attributes here, not just three.
        for (; own.Step <= GameConstUtils.max_avatar_develop_step; own.Step++)
        {
            var trial = Trial(own.Step);
            Learn(own.Made, trial, Random.Shared.Next(trial.Round.Length), Best(trial, Enumerable.Range(0, trial.Attribute.Length)));
        }
        // Multiplies each total, so 250 with TIMES 3 becomes 750; the keys are copied first
        // because the loop writes to the same dictionary.
        if (words.Length > 1)
            foreach (var kind in own.Made.PromDic.Keys.ToList())
                own.Made.PromDic[kind] *= int.Parse(words[1]);
        Keep(own);
        // Before the first edition there is nothing to enter, but the avatar is kept all the same.
        if (race.Number > 0)
            race.Enter(player).Finished = true;
        race.TellBoth(player);
    }
}
