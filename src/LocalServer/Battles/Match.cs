using Effect = Shared.Spell.EffectTypeEnum;
using Kind = Shared.PVELoggerType;
using Misc = Shared.Spell.EffectMiscType;

namespace LocalServer;

/// <summary>
/// One match, fought as it is told: <see cref="Head"/>, a batch of actions from each <see cref="Fight"/> until it is
/// over, <see cref="Result"/>. <see cref="Whole"/> is all of it for a battle that nobody conducts.
/// </summary>
public sealed class Match
{
    const int MostInBatch = 200;
    const int Full = 10_000;

    /// <summary>No chance to hit harder or to parry is greater, and no protection keeps off more.</summary>
    const int Most = 7500;

    /// <summary>The log names some rounds for everything that lasts, also where a spell has none.</summary>
    const int LeastRounds = 1;

    /// <summary>The log has room for damage that strikes back: no spell does that.</summary>
    const int Backlash = 0;

    sealed class Lasting(Spell spell, int left, int amount)
    {
        public readonly Spell Spell = spell;

        /// <summary>Rounds. They do not count for a seal, which waits for the next one.</summary>
        public int Left = left;

        /// <summary>Life that it gives or, below 0, takes each round; of a rebirth, once.</summary>
        public readonly int Amount = amount;
    }

    sealed class Side
    {
        public readonly int Id;
        public readonly Fighter Who;
        public readonly List<Lasting> Effects = [];
        public readonly Dictionary<int, int> Used = [];
        public readonly int MaxHp;
        public readonly int MaxMp;
        public int Hp;
        public int Mp;
        public int Turn;

        /// <summary>The enemy's spell that cancels the next one.</summary>
        public Spell? Suppressed;

        /// <summary>Has the hero's attributes; the spells that change them for a while join it.</summary>
        readonly HeroDataMgr body;

        public Side(int id, Fighter who)
        {
            Id = id;
            Who = who;
            body = new(who.Hero, 0);
            const int perPoint = 1000;
            MaxHp = (int)(this[PromType.Hp] * (1 + this[PromType.Con] / (double)perPoint));
            MaxMp = (int)(this[PromType.Mp] * (1 + this[PromType.Vit] / (double)perPoint));
            Hp = Math.Max(1, Part(MaxHp, who.Hp));
            Mp = Part(MaxMp, who.Mp);
        }

        public int this[PromType kind] => body.GetAttValue(kind);

        /// <summary>The spell that this round has, 0 for whichever comes next.</summary>
        public int Ordered(int round)
        {
            const int again = 6; // behind the last round the last six come once more
            var rounds = Who.Rounds;
            if (rounds.Length == 0)
                return 0;
            while (round > rounds.Length)
                round -= again;
            return rounds[round - 1];
        }

        public void Hurt(int amount) => Hp = Math.Clamp(Hp - amount, 0, MaxHp);

        static int Part(int all, int share) => (int)((long)all * share / Fighter.Rested);

        /// <summary>Leaves the fighter as hurt and tired as the match has made it.</summary>
        public void Tire()
        {
            (Who.Hp, Who.Mp, Who.Lost) = (Share(Hp, MaxHp), Share(Mp, MaxMp), Part(MaxHp, Who.Hp) - Hp);
            static int Share(int left, int all) => left <= 0 ? 0 : Math.Max(1, (int)((long)left * Fighter.Rested / all));
        }

        /// <summary>The same spell renews itself and never adds up.</summary>
        public void Bear(Lasting effect)
        {
            End(Effects.Find(e => e.Spell.Idx == effect.Spell.Idx));
            Effects.Add(effect);
            if (effect.Spell.PromType != PromType.None)
                body.SpellList.Add(effect.Spell);
        }

        public void End(Lasting? effect)
        {
            if (effect == null)
                return;
            Effects.Remove(effect);
            body.SpellList.Remove(effect.Spell);
        }
    }

    readonly Side challenger;
    readonly Side defier;
    readonly BattleType type;
    readonly Random dice;
    List<RecordActionStr> told = [];
    int round;

    /// <param name="index">of the battle, which all matches of a series share</param>
    /// <param name="match">within a series, from 0</param>
    /// <param name="dice">its own chance, for a battle that has to come out the same again</param>
    public Match(
        int index,
        BattleType type,
        PVESceneType scene,
        Fighter challenger,
        Fighter defier,
        int match = 0,
        bool isSeries = false,
        int challengersLeft = 0,
        int defiersLeft = 0,
        Random? dice = null
    )
    {
        this.dice = dice ?? Random.Shared;
        this.type = type;
        this.challenger = new(BattleRecordStr.ChallengerNameId, challenger);
        this.defier = new(BattleRecordStr.ChallengerNameId + 1, defier);
        // every family may bring up the same child
        var name = defier.Look == PVEHeroType.Child && defier.Name == challenger.Name ? $"别家{defier.Name}" : defier.Name;
        Head = new()
        {
            BattleIdx = index,
            CurMatchIndex = match,
            MyBattleType = type,
            SceneType = scene,
            IsMultiMatch = isSeries,
            ChallengerRemain = challengersLeft,
            DefierRemain = defiersLeft,
            ChallengerName = challenger.Name,
            ChallengerIsVip = challenger.IsVip,
            ChallengerIdx = challenger.Hero.Idx,
            ChallengerHeroType = challenger.Look,
            ChallengerSect = challenger.Sect,
            ChallengerHeadIconIdx = challenger.HeadIcon,
            ChallengerWeaponQuality = challenger.WeaponQuality,
            ChallengerPets = challenger.Pets,
            ChallengerHp = this.challenger.Hp,
            ChallengerMaxHp = this.challenger.MaxHp,
            ChallengerMp = this.challenger.Mp,
            ChallengerMaxMp = this.challenger.MaxMp,
            DefierName = name,
            DefierIsVip = defier.IsVip,
            DefierIdx = defier.Hero.Idx,
            DefierHeroType = defier.Look,
            DefierSect = defier.Sect,
            DefierHeadIconIdx = defier.HeadIcon,
            DefierWeaponQuality = defier.WeaponQuality,
            DefierPets = defier.Pets,
            DefierHp = this.defier.Hp,
            DefierMaxHp = this.defier.MaxHp,
            DefierMp = this.defier.Mp,
            DefierMaxMp = this.defier.MaxMp,
        };
    }

    public BattleRecordStr Head { get; }
    public bool IsOver { get; private set; }

    /// <summary>The challenger has won.</summary>
    public bool Won { get; private set; }
    public BattleRecordStr Result =>
        new()
        {
            BattleIdx = Head.BattleIdx,
            CurMatchIndex = Head.CurMatchIndex,
            Winner = Won,
        };

    /// <summary>What the match has cost both, for whoever goes on to the next one.</summary>
    public void Tire()
    {
        foreach (var side in (Side[])[challenger, defier])
        {
            side.Tire();
            side.Who.Lasted = round;
        }
    }

    /// <summary>The messages of a match without orders.</summary>
    public IEnumerable<Packet> Whole()
    {
        yield return new S2C_EnterPVE { BattleStr = Head };
        while (!IsOver)
            yield return new S2C_BattleLog { Record = Fight() };
        yield return new S2C_BattleReport { Record = Result };
    }

    /// <summary>
    /// A battle of which it is known already who wins: fought with ever new chances until it ends that way. The same
    /// index gives the same battle.
    /// </summary>
    public static List<Packet> Decided(bool won, int index, BattleType type, PVESceneType scene, Fighter challenger, Fighter defier)
    {
        const int tries = 30;
        var winner = (won ? challenger : defier).Hero;
        for (var i = 0; ; i++)
        {
            if (i > 0 && i % tries == 0)
                winner.Attack += winner.Attack / 2; // chance alone does not do it
            var match = new Match(index, type, scene, challenger, defier, dice: new((int)Draw.Mix(index, i)));
            var messages = match.Whole().ToList();
            if (match.Won == won)
                return messages;
        }
    }

    /// <summary>The next rounds; a batch always ends with a round.</summary>
    /// <param name="order">the challenger's spells, one for each round; without them the match goes on until the batch is full</param>
    public BattleRecordStr Fight(int[]? order = null)
    {
        told = [];
        if (order != null)
            for (var i = 0; !IsOver && i < order.Length; i++)
                Round(order[i]);
        else
            while (!IsOver && told.Count < MostInBatch)
                Round(0);
        return new()
        {
            BattleIdx = Head.BattleIdx,
            CurMatchIndex = Head.CurMatchIndex,
            ActionList = told,
            ChallengerHp = challenger.Hp,
            ChallengerMp = challenger.Mp,
            DefierHp = defier.Hp,
            DefierMp = defier.Mp,
        };
    }

    void Tell(Kind kind, params object[] values) =>
        told.Add(
            new()
            {
                Data = new() { LoggerType = (int)kind, ItemValue = [.. values] },
            }
        );

    bool EnemyBegins =>
        type is BattleType.Enemy_Auto_Fight or BattleType.Enemy_Auto_Battle or BattleType.Enemy_Hand_Fight or BattleType.Enemy_Hand_Battle;
    (Side Me, Side Foe)[] Turns =>
        EnemyBegins ? [(defier, challenger), (challenger, defier)] : [(challenger, defier), (defier, challenger)];

    // ---- a round

    void Round(int ordered)
    {
        Tell(Kind.RoundStart, ++round);
        Suffer(challenger);
        Suffer(defier);
        if (HasFallen())
            return;
        if (round == 1) // not before it: this round counts for what lasts some
            foreach (var (me, foe) in Turns)
            foreach (var id in me.Who.FromStart)
                if (Table<Spell>.Get(id) is { } spell)
                    Cast(me, foe, spell, true);
        foreach (var (me, foe) in Turns)
        {
            Act(me, foe, me == challenger && ordered != 0 ? ordered : me.Ordered(round));
            const int petsEach = 3;
            if (
                round % petsEach == 0
                && me.Who.PetSkills is { Length: > 0 } skills
                && Table<Spell>.Get(skills[(round / petsEach - 1) % skills.Length]) is { } skill
                && CanCast(me, foe, skill)
            )
                Cast(me, foe, skill, false);
            if (HasFallen())
                return;
        }
        if (round == GameConstUtils.max_battle_round - 1)
            IsOver = true; // the challenger had to win in time
    }

    void Suffer(Side side)
    {
        foreach (var effect in side.Effects.ToList())
        {
            if (effect.Spell.EffectType is Effect.Signet or Effect.SignetBuff)
                continue;
            if (effect.Amount != 0 && effect.Spell.EffectMisc != Misc.Rebirth)
            {
                side.Hurt(-effect.Amount);
                Tell(effect.Amount > 0 ? Kind.HotDoing : Kind.DotDoing, side.Id, effect.Spell.Idx, Math.Abs(effect.Amount));
            }
            if (--effect.Left == 0)
                side.End(effect);
        }
    }

    /// <summary>Whether one side is beaten. Who bears a rebirth gets up again.</summary>
    bool HasFallen()
    {
        foreach (var (side, other) in ((Side, Side)[])[(defier, challenger), (challenger, defier)])
        {
            if (side.Hp > 0)
                continue;
            if (side.Effects.Find(e => e.Spell.EffectMisc == Misc.Rebirth) is { } rebirth)
            {
                side.End(rebirth);
                side.Hp = Math.Min(rebirth.Amount, side.MaxHp);
                Tell(Kind.HotDoing, side.Id, rebirth.Spell.Idx, side.Hp);
                continue;
            }
            Tell(type.IsSeriousBattle() ? Kind.EndDead : Kind.EndFail, side.Id, other.Id);
            IsOver = true;
            Won = side == defier;
            return true;
        }
        return false;
    }

    // ---- a turn

    void Act(Side me, Side foe, int ordered)
    {
        var common = Table<Spell>.Get(me.Who.Hero.CommonSpell)!;
        if (Cast(me, foe, Next() ?? common, true))
            Strike(me, foe, common, common, false); // so that a battle never stands still

        Spell? Next()
        {
            if (ordered != 0)
                return Table<Spell>.Get(ordered) is { } wanted && CanCast(me, foe, wanted) ? wanted : null;
            for (var tries = 0; tries < me.Who.Places.Length; tries++)
                if (Table<Spell>.Get(me.Who.Places[me.Turn++ % me.Who.Places.Length]) is { } next && CanCast(me, foe, next))
                    return next;
            return null;
        }
    }

    static bool CanCast(Side me, Side foe, Spell spell) =>
        spell.Cost <= me.Mp
        && (spell.SpecialTime == 0 || me.Used.GetValueOrDefault(spell.Idx) < spell.SpecialTime)
        && Bears(me, spell.CasterStateCheck, spell.CasterParam)
        && Bears(foe, spell.TargetStateCheck, spell.TargetParam);

    static bool Bears(Side side, int state, int least) => state == 0 || side.Effects.Count(e => (int)e.Spell.EffectMisc == state) >= least;

    /// <param name="isMain">the turn's own spell; others are told as part of it</param>
    /// <returns>whether it was a defence, which leaves time for a blow</returns>
    bool Cast(Side me, Side foe, Spell spell, bool isMain)
    {
        if (isMain && me.Suppressed is { } by)
        {
            me.Suppressed = null;
            Tell(Kind.DoMutexSpell, foe.Id, me.Id, by.Idx);
            return false;
        }
        if (spell.Idx == GameConstUtils.id_idle_spell)
        {
            Tell(Kind.DoIdle, me.Id);
            return false;
        }

        me.Used[spell.Idx] = me.Used.GetValueOrDefault(spell.Idx) + 1;
        var amount = (int)Math.Round(me[PromType.Attack] * Strength(spell));
        switch (spell.EffectType)
        {
            case Effect.PhyDamage or Effect.MagDamage or Effect.MindDamage:
                Strike(me, foe, spell, spell, isMain);
                return false;
            case Effect.LifeRemoval:
                Pay(me, spell);
                foe.Hurt(amount = (int)(amount * More(me, foe, spell)));
                Tell(isMain ? Kind.DoLifeRemoval : Kind.DoLifeRemovalSub, me.Id, foe.Id, spell.Idx, amount, Backlash);
                return false;
            case Effect.Signet:
                Seal(me, foe, spell, isMain);
                return false;
            case Effect.Mutex:
                Pay(me, spell);
                foe.Suppressed = spell;
                Tell(isMain ? Kind.DoStateSpell : Kind.DoStateSubSpell, me.Id, foe.Id, spell.Idx, LeastRounds);
                return true;
            case Effect.Heal when spell.EffectMisc == Misc.None:
                Pay(me, spell);
                me.Hurt(-amount);
                Tell(isMain ? Kind.DoHealSpell : Kind.DoHealSubSpell, me.Id, me.Id, spell.Idx, amount);
                return true;
            case Effect.StateDamage when spell.TargetSelect == Spell.ObjectiveTeam.Enemy:
                Pay(me, spell);
                foe.Bear(new(spell, spell.Duration, -Math.Max(1, (int)(amount * More(me, foe, spell)))));
                Tell(isMain ? Kind.DoStateSpell : Kind.DoStateSubSpell, me.Id, foe.Id, spell.Idx, spell.Duration);
                return false;
            default:
                Pay(me, spell);
                me.Bear(new(spell, spell.Duration, amount));
                Tell(isMain ? Kind.DoSignstSpell : Kind.DoSignstSubSpell, me.Id, me.Id, spell.Idx, Math.Max(LeastRounds, spell.Duration));
                return true;
        }
    }

    static void Pay(Side me, Spell spell) => me.Mp = Math.Max(0, me.Mp - spell.Cost);

    /// <summary>A blow that marks. The second mark sets off another one, and both are gone.</summary>
    void Seal(Side me, Side foe, Spell spell, bool isMain)
    {
        var seal = foe.Effects.Find(e => LSpell.GetSpellBaseIdx(e.Spell.Idx) == LSpell.GetSpellBaseIdx(spell.Idx));
        Pay(me, spell);
        Tell(isMain ? Kind.DoStateSpell : Kind.DoStateSubSpell, me.Id, foe.Id, spell.Idx, seal == null ? 1 : 2);
        Strike(me, foe, spell, Table<Spell>.Get(me.Who.Hero.CommonSpell)!, false);
        if (seal == null)
        {
            foe.Bear(new(spell, 1, 0));
            return;
        }
        foe.End(seal);
        var (damage, _) = Blow(me, foe, spell);
        foe.Hurt(damage);
        if (damage > 0)
            Tell(Kind.DotDoing, foe.Id, spell.Idx, damage);
    }

    // ---- a blow

    /// <param name="named">the spell that the log names</param>
    void Strike(Side me, Side foe, Spell spell, Spell named, bool isMain)
    {
        Pay(me, named);
        Tell(isMain ? Kind.DoAttackSpell : Kind.DoAttackSubSpell, me.Id, foe.Id, named.Idx);
        var (damage, how) = Blow(me, foe, spell);
        foe.Hurt(damage);
        if (how == Kind.DmgBlock && foe.Hp == 0)
            how = Kind.DmgBlockDead;
        Tell(how, foe.Id, damage, Backlash);
    }

    (int Damage, Kind How) Blow(Side me, Side foe, Spell spell)
    {
        const int leastHits = 2000;
        var hits = me[PromType.Hit] + 2 * me[PromType.Mind] - foe[PromType.Dodge] - 2 * foe[PromType.Mind];
        if (!spell.CertainHit && !Chance(Math.Max(leastHits, hits)))
            return (0, Kind.DmgMiss);

        var damage = me[PromType.Attack] * Strength(spell) * More(me, foe, spell) * Against(me, foe, spell.EffectType);

        const int leastCritical = 1000;
        var isCritical = spell.CertainCrit || Chance(Math.Min(Most, me[PromType.Crit] - foe[PromType.Resilience]));
        if (isCritical)
            damage *= 1 + Math.Max(leastCritical, me[PromType.CritRate] - foe[PromType.Tough]) / (double)Full;
        var isParried = !spell.CertainBroken && Chance(Math.Min(Most, foe[PromType.Block] - me[PromType.Broken]));
        if (isParried)
            damage /= 2;
        return (
            Math.Max(1, (int)Math.Round(damage)),
            (isCritical, isParried) switch
            {
                (true, true) => Kind.DmgCritBlock,
                (true, _) => Kind.DmgCrit,
                (_, true) => Kind.DmgBlock,
                _ => Kind.DmgCommon,
            }
        );
    }

    /// <summary>How much of a blow comes through: 1 for a mind as strong as the other, 0.75 for an attack as strong as the defence.</summary>
    static double Against(Side me, Side foe, Effect kind)
    {
        if (kind == Effect.MindDamage)
            return 2.0 * me[PromType.Mind] / Math.Max(1, me[PromType.Mind] + foe[PromType.Mind]);
        double attack = me[PromType.Attack];
        var defence = foe[kind == Effect.PhyDamage ? PromType.DefPhysical : PromType.DefMagic];
        return 1.5 * attack / Math.Max(1, attack + defence);
    }

    /// <summary>What the element, strength and magic add, and what protects against it.</summary>
    static double More(Side me, Side foe, Spell spell)
    {
        var more = me[PromType.DmgInc];
        var less = foe[PromType.DmgDec];
        if (spell.DmgType != Spell.DmgTypeEnum.None)
        {
            // each element has two attributes: what it adds, then what protects against it
            var element = (int)PromType.YinDmgInc + 2 * (spell.DmgType - Spell.DmgTypeEnum.Yin);
            more += me[(PromType)element];
            less += foe[(PromType)(element + 1)];
        }
        more += spell.EffectType switch
        {
            Effect.PhyDamage => 10 * me[PromType.Str],
            Effect.MagDamage or Effect.Signet => 10 * me[PromType.Mana],
            _ => 0,
        };
        return (1 + more / (double)Full) * (1 - Math.Clamp(less, 0, Most) / (double)Full);
    }

    double Strength(Spell spell) => (spell.DmgMin + dice.NextDouble() * (spell.DmgMax - spell.DmgMin)) / Full;

    bool Chance(int share) => dice.Next(Full) < share;
}
