/*
 * Takes a client from login to a hero in play and builds the snapshots that show her state. A
 * login puts the account on the line through Heroes, and creating, removing or entering with a
 * hero depends on that. Enter catches the hero up, ties her to the line with TakeLine and sends
 * everything with TellAll; Return does so after a broken line, proving itself by the token that
 * Enter gave out. Fill lets methods marked with FillsAttribute add to a snapshot before it goes
 * out. Door holds what commands have set for coming logins, World the last uid given.
 */
using System.Security.Cryptography;
using EnterStatus = Shared.ServerAreaInfo.EnterStatus;

namespace LocalServer;

/// <summary>
/// Adds a feature's part to a message that many fill: <c>static void Name(Player player, S2C_SnapshotEnterBotting
/// message)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class FillsAttribute : Attribute;

/// <summary>The game server's door: the heroes of an account, and the way in.</summary>
static class Entrance
{
    /// <summary>
    /// The limit holds in three places: the list sent to the client, the creation of heroes and the
    /// number that Bind may move.
    /// </summary>
    const int Slots = 3;
    const int QueueStepMs = 500;

    /// <summary>What the next login meets, set by a command.</summary>
    [KeptAs("Entrance.Door")]
    sealed class Door
    {
        /// <summary>
        /// Used up by one login by token, as is AsksForBinding; Status stays until a command
        /// changes it.
        /// </summary>
        public int Queue;
        public bool AsksForBinding;
        public EnterStatus Status = EnterStatus.CanEnter;
    }

    [KeptAs("Entrance.World")]
    public sealed class World
    {
        /// <summary>
        /// Raised before use, so the first hero gets 10,001.
        /// </summary>
        public int LastUid = 10_000;
        public int LastBattle;

        /// <summary>The midnight in UTC+8 from which months and contest weeks count.</summary>
        public long Origin;

        /// <summary>The latest time so far.</summary>
        public long Seen;

        /// <summary>By how much the world is ahead of a clock that has been put back.</summary>
        public long Ahead;
    }

    // ---- the account

    [Answers]
    static S2C_Login? LogIn(Server server, Line line, C2S_LoginFormPassport request)
    {
        // Whenever this method returns null, the reply goes out through line.Send instead, at once
        // or later from Wait.
        var account = Accounts.ByToken(server, request.Token) ?? throw new Refusal(LOGIN_WARN_SHU_JU_YI_CHANG);
        var door = server.Of<Door>();
        if (door.Status == EnterStatus.Maintenance)
            throw new Refusal(GATEWAY_WARN_CODE_FU_WU_QI_WEI_HU);
        // Copied and cleared together, so that they meet one login only. A refusal for maintenance
        // comes earlier and leaves them for the next.
        var places = door.Queue;
        var asks = door.AsksForBinding;
        door.Queue = 0;
        door.AsksForBinding = false;
        if (places > 0)
        {
            // Not awaited, so the request ends here while the countdown runs on and sends the
            // heroes or the binding form itself.
            _ = Wait(server, line, account, places, asks);
            return null;
        }
        if (!asks)
            return Heroes(server, line, account);
        // The heroes are held back and the account is not yet put on the line; Bind does both.
        line.Send(NetCode_S.LoginFormPassport, 0, new S2C_LoginFormPassport());
        return null;
    }

    /// <summary>
    /// Counts down one place per step: 3 places send 3, 2 and 1 and take 1.5 seconds. It outlives
    /// the request that started it, so all work on the line and the server goes through server.Do.
    /// </summary>
    static async Task Wait(Server server, Line line, Accounts.Account account, int places, bool asks)
    {
        for (; places > 0; places--)
        {
            server.Do(() => line.Send(NetCode_S.SnapshotLoginWait, 0, new S2C_SnapshotLoginWait { WaitNum = places }));
            await Task.Delay(QueueStepMs);
        }
        server.Do(() =>
        {
            if (asks)
                line.Send(NetCode_S.LoginFormPassport, 0, new S2C_LoginFormPassport());
            else
                line.Send(NetCode_S.Login, 0, Heroes(server, line, account));
        });
    }

    /// <summary>
    /// Does not look at Door, so queue, binding and maintenance touch only the login by token.
    /// </summary>
    [Answers]
    static S2C_Login LogIn(Server server, Line line, C2S_Login request) =>
        Heroes(server, line, Accounts.LogIn(server, request.Username, request.Password));

    /// <summary>Binds an older account to the passport, whose heroes then are those of both.</summary>
    [Answers]
    static S2C_PassportBind? Bind(Server server, Line line, C2S_PassportBind request)
    {
        // Both accounts must be proved before any hero changes hands; a refusal of either leaves
        // everything as it was.
        var passport = Accounts.ByToken(server, request.Token) ?? throw new Refusal(LOGIN_WARN_SHU_JU_YI_CHANG);
        var old = Accounts.LogIn(server, request.Account, request.Password);
        // Moves only as many heroes as the passport has free slots, lowest uid first: with 2
        // already there, one comes over and the rest stay with the older account. With none free,
        // nothing moves and the answers are still sent.
        foreach (var hero in HeroesOf(server, old.Id).Take(Slots - HeroesOf(server, passport.Id).Count()))
        {
            // A hero's second life has to follow to the same account; HeroesOf leaves it out, so
            // the loop would not reach it by itself.
            SecondLives.Of(hero)?.Account = passport.Id;
            hero.Account = passport.Id;
        }
        // The confirmation goes first, then the joined list of heroes, so two messages answer one
        // request and null is returned.
        line.Send(NetCode_S.PassportBind, 0, new S2C_PassportBind());
        line.Send(NetCode_S.Login, 0, Heroes(server, line, passport));
        return null;
    }

    /// <summary>
    /// Returns a finished list, because Bind changes Account while walking through it. Uids rise
    /// with each creation, so the order is that of age and a hero keeps her place in the list.
    /// </summary>
    static IEnumerable<Player> HeroesOf(Server server, int account) =>
        server.Players.Where(p => p.Account == account && !SecondLives.Is(p)).OrderBy(p => p.Uid).ToList();

    /// <summary>
    /// Besides building the list it marks the line as logged in, which Create and Own check. Every
    /// login has to end here.
    /// </summary>
    static S2C_Login Heroes(Server server, Line line, Accounts.Account account)
    {
        line.Account = account.Id;
        var slots = new S2C_Login();
        foreach (var (i, hero) in HeroesOf(server, account.Id).Take(Slots).Index())
            slots.PlayerList[i] = new()
            {
                Idx = hero.Uid,
                Name = hero.Name,
                SectId = (int)hero.Sect,
                Level = hero.Level,
                BirthTime = hero.Age, // the client takes so small a number for an age
            };
        return slots;
    }

    // ---- the hero

    [Answers]
    static S2C_CreateRole Create(Server server, Line line, C2S_CreateRole request)
    {
        // Account 0 stands for a line on which nobody has logged in.
        if (line.Account == 0 || HeroesOf(server, line.Account).Count() >= Slots)
            throw new Refusal(LOGIN_WARN_SHU_JU_YI_CHANG);
        return new() { RoleUid = Create(server, line.Account, request.Sex).Uid };
    }

    /// <summary>How many of the first heads everybody has.</summary>
    const int Everybodys = 4;

    /// <summary>
    /// Needs no line, only an account. The order matters: uid and server are set first, then the
    /// player is added, and only then do the handlers of Birth run, which can thus work with a
    /// player the server knows.
    /// </summary>
    public static Player Create(Server server, int account, Hero.Sex sex)
    {
        var player = new Player
        {
            Uid = ++server.Of<World>().LastUid,
            Account = account,
            Sex = sex,
            Server = server,
        };
        player.BirthTime = player.LastSeen = server.Now;
        player.HeadIcon = GameConstUtils.id_default_icon;
        player.Icons.AddRange(Table<HeadIcon>.Rows.Keys.Take(Everybodys));
        server.Add(player);
        player.Happens(Moment.Birth);
        return player;
    }

    [Answers]
    static S2C_RemoveRoleSave Remove(Server server, Line line, C2S_RemoveRoleSave request)
    {
        var player = Own(server, line, request.RoleIdx);
        // A hero in play cannot be removed. Her second life is ended before she herself is taken
        // from the server.
        if (player.Line != null)
            throw Refusal.Wrong;
        SecondLives.End(player);
        server.Remove(player);
        return new();
    }

    /// <summary>
    /// An unknown uid, a hero of another account and a line without login all get the same refusal.
    /// </summary>
    static Player Own(Server server, Line line, int uid) =>
        server.Find(uid) is { } player && player.Account == line.Account && line.Account != 0
            ? player
            : throw new Refusal(LOGIN_WARN_YONG_HU_BU_CUN_ZAI);

    [Answers]
    static S2C_EnterGame Enter(Server server, Line line, C2S_EnterGame request)
    {
        var player = Own(server, line, request.RoleUid);
        // Each entry makes a new token, so one from an earlier entry no longer works in Return.
        player.LoginToken = RandomNumberGenerator.GetHexString(32, true);
        // while nobody is told: the snapshots hold what comes of it
        Days.Catch(player);
        // What came in during the absence is settled here, before the line is taken; TellAway
        // reports it after the snapshots of role and bag.
        Incomes.SettleAway(player);
        TakeLine(player, line);
        TellAll(player);
        return new();
    }

    /// <summary>
    /// Role and bag go first, then whatever the handlers of Entry send. LastSeen is moved only
    /// after those handlers, so they run before this visit replaces the time of the last one.
    /// </summary>
    static void TellAll(Player player)
    {
        player.Send(Role(player));
        player.Send(Bag(player));
        player.Happens(Moment.Entry);
        player.LastSeen = player.Server.Now;
        Incomes.TellAway(player);
        player.Send(
            Fill(
                player,
                new S2C_SnapshotEnterBotting
                {
                    ServerTime = player.Server.Now,
                    TowerNextRefreshTime = Days.NextMidnight(player.Server.Now),
                    FestivityId = Festival(player.Server),
                    AchievePoint = player.AchieveState().Points,
                    AchieveRewardList = player.AchieveState().Rewards,
                    FormatAccessor = player.Of<FormatAccessor>(),
                }
            )
        );
    }

    /// <summary>Whoever comes last plays on; the other client is told.</summary>
    static void TakeLine(Player player, Line line)
    {
        // Two ties may have to be cut: the hero may be in play on another line, which is ended,
        // and this line may still hold another hero, who leaves. Afterwards player.Line and
        // line.Player must point at each other. The account is set too, since a line that comes
        // through Return may not have logged in.
        if (player.Line is { } other && other != line)
            other.End(GLOBAL_ERROR_CODE_ZHANG_HAO_CHONG_FU_DENG_LU);
        if (line.Player is { } before && before != player)
            before.Leave();
        player.Line = line;
        line.Player = player;
        line.Account = player.Account;
    }

    /// <summary>After a broken line.</summary>
    [Answers]
    static S2C_VerifyLogin Return(Server server, Line line, C2S_VerifyLogin request)
    {
        // A hero without a token is turned away before the comparison, so an empty token in the
        // request cannot match an empty one here.
        if (server.Find(request.Uid) is not { LoginToken.Length: > 0 } player || player.LoginToken != request.Token)
            return new();
        // The line is taken before the days are caught up, the other way round than in Enter.
        // TellAll comes after both, so its snapshots show the state after the catching up.
        TakeLine(player, line);
        Days.Catch(player);
        TellAll(player); // nobody knows what was lost with the line
        player.Send(
            new S2C_SnapshotReconnect
            {
                Level = player.Level,
                Exp = player.Exp,
                Gold = player.Has(WealthType.Gold),
                Potential = player.Has(WealthType.Potentail),
            }
        );
        return new() { CanConnect = true };
    }

    /// <summary>
    /// Read afresh from the player at each entry, so anything that changes state earlier in the
    /// entry shows up here. Counts from DayCounts are those of today.
    /// </summary>
    static S2C_SnapshotRole Role(Player player)
    {
        var today = player.Today<DayCounts>();
        return Fill(
            player,
            new S2C_SnapshotRole
            {
                OriginTime = player.Server.Of<World>().Origin,
                Idx = player.Uid,
                Uid = player.Uid,
                Name = player.Name,
                LoginToken = player.LoginToken,
                Sex = (int)player.Sex,
                HeroIdx = player.HeroIdx,
                MySect = player.Sect,
                Level = player.Level,
                CurExp = player.Exp,
                CurServerId = 1,
                BirthTime = player.BirthTime,
                FairyTime = player.FairyTime,
                VIPTime = player.VipTime,
                IsSetName = player.IsNamed,
                IsFinishNewerMap = player.HasLeftNewcomerMap,
                IsBindPhone = Accounts.HasPhone(player),
                GuideStep = player.GuideSteps,
                InDungeonMapIdx = player.InMap,
                Gold = player.Has(WealthType.Gold),
                Diamond = player.Has(WealthType.Diamond),
                Potential = player.Has(WealthType.Potentail),
                Nimbus = player.Has(WealthType.Nimbus),
                CrossGold = player.Has(WealthType.CrossGold),
                SagePoint = player.Has(WealthType.SagePoint),
                GoodsChatAmount = player.Has(WealthType.GoodsChat),
                FreeChatAmount = today.WorldChats,
                ExchangeGoldNum = today.GoldExchanges,
                PlayAdsNum = today.Pauses,
                GodChallengeNum = today.GodChallenges,
                IsGetCompensate = today.Compensated,
                NextDailyRefreshTime = Days.NextMidnight(player.Server.Now),
                SpellList = player.SpellSlots,
                EquipList = player.EquipSlots,
                PetList = player.PetSlots,
                EatMedicine = new(player.Eaten),
                HeadIconIdx = player.HeadIcon,
                IconList = player.Icons,
                IconTimeDict = new(player.IconTimes),
                TitleDic = new(player.Titles),
                CaveLevel = player.CaveLevel,
                Godhood = player.Godhood,
                CampLevelDic = new(
                    player.Camps.Select(c => KeyValuePair.Create(c.Key, new CampLevel { Idx = c.Value.Row, CurPrestige = c.Value.Points }))
                ),
                CurCampPrestigeIdx = player.HighestCampRank,
                PrestigeList = new(
                    player
                        .Factions.Index()
                        .Select(f =>
                            KeyValuePair.Create(
                                (PrestigeLevel.PrestigeType)f.Index,
                                new PrestigeLevel { Level = f.Item.Level, CurPrestige = f.Item.Points }
                            )
                        )
                ),
                AuxSkillList = [.. player.Skills.Select(s => new AuxSkillLevel { Level = s.Level, CurProficiency = s.Points })],
                AuxToolList = [.. player.Tools.Select(level => new PropLevelUp { Level = level })],
            }
        );
    }

    /// <summary>
    /// The slots hold positions in these lists, not ids: a 2 in SpellSlots marks the third spell,
    /// and another copy with the same id stays unmarked. Code that takes an entry out of the middle
    /// must therefore adjust the slots behind it.
    /// </summary>
    static S2C_SnapshotInventory Bag(Player player) =>
        new()
        {
            SpellInventory =
            [
                .. player.Spells.Select(
                    (s, i) =>
                        new Spell
                        {
                            Idx = s.Id,
                            CurLevel = s.Num,
                            IsEquip = player.SpellSlots.Contains(i),
                        }
                ),
            ],
            EquipInventory = [.. player.Equips.Select((id, i) => new Equip { Idx = id, IsEquip = player.EquipSlots.Contains(i) })],
            ItemInventory = [.. player.Items.Select(item => new Item { Idx = item.Id, CurNum = item.Num })],
            RecipeInventory = [.. player.Recipes.Select(id => new Recipe { Idx = id })],
            PetList =
            [
                .. player.Pets.Select(
                    (p, i) =>
                        new Pet
                        {
                            Idx = p.Id,
                            CurLevel = p.Num,
                            IsEquiped = player.PetSlots.Contains(i),
                        }
                ),
            ],
        };

    /// <summary>
    /// Gathered once by reflection; Fillers then picks from it by the type of the message.
    /// </summary>
    static readonly System.Reflection.MethodInfo[] fillers = [.. Requests.Methods.Where(m => m.IsDefined(typeof(FillsAttribute), false))];

    /// <summary>Lets every feature add its part.</summary>
    static T Fill<T>(Player player, T message)
        where T : Packet
    {
        // All is null when no feature fills this type. The fillers change the message in place,
        // and the same object is returned.
        Fillers<T>.All?.Invoke(player, message);
        return message;
    }

    /// <summary>
    /// Being generic and static, it is built once for each message type, at its first use, so later
    /// messages cost no reflection.
    /// </summary>
    static class Fillers<T>
    {
        /// <summary>
        /// The second parameter must be exactly T; a filler declared for a base type is not called.
        /// A method that does not fit Action&lt;Player, T&gt; throws when its delegate is made.
        /// Combining an empty list gives null.
        /// </summary>
        public static readonly Action<Player, T>? All = (Action<Player, T>?)
            Delegate.Combine([
                .. fillers.Where(m => m.GetParameters()[1].ParameterType == typeof(T)).Select(m => m.CreateDelegate<Action<Player, T>>()),
            ]);
    }

    /// <summary>
    /// The start belongs to the festival, the end does not. If several overlap, the first in the
    /// table counts; 0 means none.
    /// </summary>
    public static int Festival(Server server) =>
        Table<Festivity>.Rows.Values.FirstOrDefault(f => f.StartTime <= server.Now && server.Now < f.EndTime)?.Idx ?? 0;

    // ---- what a hero begins with, and what comes by itself

    [At(Moment.Birth)]
    static void Begin(Player player)
    {
        var formation = player.Of<FormatAccessor>();
        // a client drops snapshots for pages that do not exist
        formation.SoulBodyList =
        [
            [],
            [],
            [],
        ];
        // Every spirit gets an entry at 0, so a lookup by spirit finds its key from birth on. The
        // loop relies on the enum values running without a gap from QingLong to XuanWu.
        for (var spirit = NimbusType.QingLong; spirit <= NimbusType.XuanWu; spirit++)
            formation.NimbusDict[spirit] = 0;
    }

    /// <summary>
    /// Compares for equality, so the time is set at the moment of reaching this level and not
    /// overwritten at later ones.
    /// </summary>
    [At(Moment.Level)]
    static void Ascend(Player player)
    {
        if (player.Level == GamePlayer.FairyLevel)
            player.FairyTime = player.Server.Now;
    }

    /// <summary>
    /// Gives the first formation of the table on reaching the level that opens the feature, and
    /// tells the client of it.
    /// </summary>
    [At(Moment.Level)]
    static void Form(Player player)
    {
        if (player.Level != GameConstUtils.module_format)
            return;
        var formation = player.Of<FormatAccessor>();
        formation.FormatId = Table<Formation>.Rows.Keys.First();
        player.Changed(PlayerAttribute.FormatLevel, formation.FormatId);
    }

    [Answers]
    static S2C_SnapshotTime Time(Server server, Line line, C2S_SnapshotTime request) => new() { time = server.Now };

    /// <summary>
    /// 0 or less means no queue, since LogIn waits only for a number above 0.
    /// </summary>
    [Command("queue PLACES   before the next login")]
    static void Queue(Server server, string[] words) => server.Of<Door>().Queue = int.Parse(words[0]);

    [Command("bind   asks the next login for an older account")]
    static void AskForBinding(Server server, string[] words) => server.Of<Door>().AsksForBinding = true;

    /// <summary>
    /// Upper and lower case do not matter, but an unknown name throws. Only Maintenance makes LogIn
    /// refuse; the others change just what State reports.
    /// </summary>
    [Command("door CanEnter|Full|Maintenance|NoOpen   told to clients when they start")]
    static void SetDoor(Server server, string[] words) => server.Of<Door>().Status = Enum.Parse<EnterStatus>(words[0], ignoreCase: true);

    /// <summary>What the list of servers says about this one.</summary>
    public static (EnterStatus Status, string Text) State(Server server)
    {
        // CanEnter has no case of its own and gets the last text, as would any value not named.
        var status = server.Of<Door>().Status;
        return (
            status,
            status switch
            {
                EnterStatus.Full => "爆满",
                EnterStatus.Maintenance => "维护",
                EnterStatus.NoOpen => "未开",
                _ => "畅通",
            }
        );
    }
}
