using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>
/// What the others say while players listen: about what has happened, what is due, or what they have on their minds.
/// Nothing comes again before all else of its kind.
/// </summary>
static partial class Talk
{
    const int ManyPlayers = 20;
    const int SectsSpeakEach = 3;
    const long Second = 1000;
    const long Hour = Days.Hour;
    const long Quarter = Hour / 4;

    /// <summary>How many lines have been used, and when an occasion was last spoken of.</summary>
    [KeptAs("Talk.Said")]
    sealed class Said
    {
        public Dictionary<Occasion, int> Lines = [];
        public Dictionary<Occasion, long> Days = [];

        /// <summary>By channel; the world's is that of no sect.</summary>
        public Dictionary<SectType, int> Sayings = [];

        [JsonIgnore]
        public long Heard;

        [JsonIgnore]
        public readonly List<(long Time, Occasion Occasion, string About)> News = [];

        [JsonIgnore]
        public readonly List<(long Time, SectType Channel, Person Speaker, string Text)> Answers = [];
    }

    /// <summary>Something happened that people may speak of in the next quarter of an hour.</summary>
    public static void Happened(Server server, Occasion occasion, string about = "") =>
        server.Of<Said>().News.Add((server.Now, occasion, about));

    /// <summary>Called each second.</summary>
    public static void Listen(Server server)
    {
        var said = server.Of<Said>();
        var now = server.Now;
        var before = said.Heard;
        said.Heard = now;
        said.News.RemoveAll(n => n.Time < now - Quarter);
        var listeners = server.Online.ToList();
        if (before == 0 || listeners.Count is 0 or >= ManyPlayers)
        {
            said.Answers.Clear();
            return;
        }

        foreach (var answer in said.Answers.Where(a => a.Time <= now).ToList())
        {
            said.Answers.Remove(answer);
            Chat.Tell(server, answer.Channel, answer.Speaker, answer.Text);
        }
        foreach (var channel in listeners.Select(p => p.Sect).Append(SectType.None).Distinct())
        {
            var quarter = now / Quarter;
            var moment = quarter * Quarter + (long)(Quarter * Draw.Unit(quarter, (long)channel));
            if (moment > now || moment <= before || channel != SectType.None && quarter % SectsSpeakEach != 0)
                continue;
            if (Line(server, said, channel, quarter) is not var (speaker, text))
                continue;
            Chat.Tell(server, channel, speaker, text);
            Answer(server, said, channel, speaker, quarter);
        }
    }

    static (Person Speaker, string Text)? Line(Server server, Said said, SectType channel, long quarter)
    {
        var now = server.Now;
        var speakers = server
            .People.At(now)
            .Where(p => p.Realm == Somebody.OwnRealm && p.Level >= GameConstUtils.module_chat && p.IsAwake)
            .ToList();
        if (channel != SectType.None)
            return Own(server, said, channel, [.. speakers.Where(p => p.Sect == channel)]);

        foreach (var (_, occasion, about) in said.News)
            if (About(occasion, about) is { } line)
                return line;
        // the first two characters of a level's name are the realm
        if (Risen(server) is { } person && Next(server, said, Occasion.BreakSelf, HeroLevelUp.GetStateName(person.Level)[..2]) is { } text)
            return (person, text);
        foreach (var (occasion, level, isDue) in calendar)
            if (isDue(new(server)) && About(occasion, "", level) is { } line)
                return line;
        // otherwise they have something on their minds once in three quarters of an hour
        return Draw.Unit(quarter, 3) < 1 / 3.0 ? Own(server, said, channel, speakers) : null;

        (Person, string)? About(Occasion occasion, string about, int level = 0)
        {
            var knowing = speakers.Where(p => p.Level >= level).ToList();
            return knowing.Count > 0 && Next(server, said, occasion, about) is { } text
                ? (knowing[(int)(Draw.Mix(quarter) % (ulong)knowing.Count)], text)
                : null;
        }
    }

    /// <summary>The next line for that occasion; none when it was spoken of today, or lasts all week and was this week.</summary>
    static string? Next(Server server, Said said, Occasion occasion, string about)
    {
        var today = Days.Of(server.Now);
        var last = said.Days.GetValueOrDefault(occasion);
        var lastsAllWeek = occasion is >= Occasion.Weekend and <= Occasion.Winter;
        if (last == today || lastsAllWeek && Days.WeekOfDay(last) == Days.WeekOfDay(today))
            return null;
        said.Days[occasion] = today;
        return NextLine(server, said, occasion, about);
    }

    static string NextLine(Server server, Said said, Occasion occasion, string about)
    {
        var lines = server.People.Sayings.Where(s => s.Occasion == occasion).ToList();
        var used = said.Lines.GetValueOrDefault(occasion);
        said.Lines[occasion] = used + 1;
        return lines[used % lines.Count].Text.Replace("{0}", about);
    }

    /// <summary>One saying each in an order of its own, then the second ones. Who isn't about loses the turn.</summary>
    static (Person, string)? Own(Server server, Said said, SectType channel, List<Person> speakers)
    {
        if (speakers.Count == 0)
            return null;
        var sayings = Enumerable
            .Range(0, server.People.Rows.Max(p => p.Sayings.Length))
            .SelectMany(turn =>
                server
                    .People.Rows.Where(p =>
                        p.Sayings.Length > turn && p.Realm == Somebody.OwnRealm && (channel == SectType.None || p.Sect == channel)
                    )
                    .OrderBy(p => Draw.Unit(p.Id, 5))
                    .Select(p => (p.Id, Text: p.Sayings[turn]))
            )
            .ToList();
        for (var at = said.Sayings.GetValueOrDefault(channel); ; at++)
            if (speakers.Find(p => p.Id == sayings[at % sayings.Count].Id) is { } speaker)
            {
                said.Sayings[channel] = at + 1;
                return (speaker, sayings[at % sayings.Count].Text);
            }
    }

    /// <summary>Now and then somebody who likes the speaker, or can't stand her, has to say something to that.</summary>
    static void Answer(Server server, Said said, SectType channel, Person speaker, long quarter)
    {
        if (Draw.Unit(quarter, (long)channel, 4) >= .25)
            return;
        var others = server
            .People.At(server.Now)
            .Where(p =>
                (p.Row.Likes == speaker.Id || p.Row.Dislikes == speaker.Id)
                && p.Realm == Somebody.OwnRealm
                && p.Level >= GameConstUtils.module_chat
                && (channel == SectType.None || p.Sect == channel)
            )
            .ToList();
        if (others.Count == 0)
            return;
        var other = others[(int)(Draw.Mix(quarter, 5) % (ulong)others.Count)];
        said.Answers.Add(
            (
                server.Now + (long)((20 + 40 * Draw.Unit(quarter, 6)) * Second),
                channel,
                other,
                NextLine(server, said, other.Row.Likes == speaker.Id ? Occasion.AnswerLike : Occasion.AnswerDislike, speaker.Name)
            )
        );
    }

    /// <summary>Somebody who came to a new realm with the hour that has just begun.</summary>
    static Person? Risen(Server server)
    {
        var now = server.Now;
        if (now % Hour >= Quarter)
            return null;
        var before = server.People.At(now - Hour).ToDictionary(p => p.Id, p => p.Level);
        return server
            .People.At(now)
            .FirstOrDefault(p =>
                p.Realm == Somebody.OwnRealm && before.TryGetValue(p.Id, out var level) && Loots.Land(level) < Loots.Land(p.Level)
            );
    }

    // ---- what players do

    [KeptAs("Talk.Rivalry")]
    sealed class Rivalry
    {
        public bool HasWon;
    }

    [KeptAs("Talk.DefeatsToday")]
    sealed class DefeatsToday
    {
        public int InARow;
    }

    /// <summary>A player has fought one of the others.</summary>
    public static void Fought(Player player, bool won)
    {
        var rivalry = player.Of<Rivalry>();
        var today = player.Today<DefeatsToday>();
        today.InARow = won ? 0 : today.InARow + 1;
        const int many = 3;
        if (today.InARow == many)
            Happened(player.Server, Occasion.Lose, player.Name);
        if (!won || rivalry.HasWon)
            return;
        rivalry.HasWon = true;
        Happened(player.Server, Occasion.FirstWin, player.Name);
    }

    /// <summary>Out of the newcomer map, and with a name.</summary>
    public static void Arrived(Player player)
    {
        if (player.IsNamed && player.HasLeftNewcomerMap)
            Happened(player.Server, Occasion.Newcomer, player.Name);
    }

    [At(Moment.Level)]
    static void Rose(Player player)
    {
        if (Loots.Land(player.Level - 1) < Loots.Land(player.Level))
            Happened(player.Server, Occasion.BreakPlayer, player.Name);
    }

    [At(Moment.Entry)]
    static void CameBack(Player player)
    {
        const long week = 7 * Days.Day;
        if (player.IsNamed && player.LastSeen < player.Server.Now - week)
            Happened(player.Server, Occasion.Return, player.Name);
    }
}
