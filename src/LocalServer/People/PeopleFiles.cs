namespace LocalServer;

/// <summary>When somebody practises, and speaks.</summary>
public enum Hours
{
    Dawn,
    Noon,
    Dusk,
    Night,
    Day,
    Free,
}

/// <summary>Who one of the others is, as people.csv tells it.</summary>
public sealed class PersonRow : IWired
{
    public int Id;
    public int Head;
    public int Realm;
    public string Name = "";
    public string About = "";
    public Hero.Sex Sex;
    public Sect.SectType Sect;

    /// <summary>Growth in per cent of a player who comes for forty minutes each evening.</summary>
    public int Pace;

    /// <summary>The level to stay at, 0 for none.</summary>
    public int Rest;

    /// <summary>The day of arrival, counted from the beginning of the realm.</summary>
    public int Came;
    public Hours Hours;

    /// <summary>How much results differ from day to day.</summary>
    public int Luck;

    /// <summary>Somebody's Id, or 0.</summary>
    public int Likes;

    /// <summary>Likewise.</summary>
    public int Dislikes;
    public string[] Sayings = [];

    public void Body(Wire w)
    {
        var hours = "";
        w.I16(ref Id)
            .Str(ref Name)
            .U8(ref Sex)
            .U8(ref Sect)
            .U8(ref Realm)
            .I32(ref Head)
            .U8(ref Pace)
            .I16(ref Rest)
            .I16(ref Came)
            .Str(ref hours, nameof(Hours))
            .U8(ref Luck)
            .I16(ref Likes)
            .I16(ref Dislikes)
            .Str(ref About)
            .Strs(ref Sayings);
        Hours = Enum.TryParse(hours, ignoreCase: true, out Hours known) ? known : throw new WireException($"'{hours}' are no hours");
    }
}

/// <summary>
/// Why people speak. Written as break-self in the file. Up to <see cref="AnswerDislike"/> a saying may name what it is
/// about: the realm that its speaker has reached, else somebody.
/// </summary>
public enum Occasion
{
    BreakSelf,
    BreakPlayer,
    FirstWin,
    Lose,
    Newcomer,
    Return,
    Champion,
    AnswerLike,
    AnswerDislike,
    RaceOpen,
    Breakout,
    Eight,
    Guess,
    Avatar,
    AvatarMatch,
    King,
    KingFinal,
    God,
    Holy,
    City,
    Boss,
    CrossChampion,
    Child,
    Sage,
    Cap,
    Dawn,
    Noon,
    Night,
    Monday,
    Weekend,
    Spring,
    Summer,
    Autumn,
    Winter,
    FestivalBrush,
    FestivalUmbrella,
    FestivalLantern,
    FestivalSeal,
}

/// <summary>What people say on an occasion, {0} being what it is about.</summary>
public sealed class SayingRow : IWired
{
    public Occasion Occasion;
    public string Text = "";

    public void Body(Wire w)
    {
        var occasion = "";
        w.Str(ref occasion, nameof(Occasion)).Str(ref Text);
        Occasion = Enum.TryParse(occasion.Replace("-", ""), ignoreCase: true, out Occasion known)
            ? known
            : throw new WireException($"'{occasion}' is no occasion");
    }
}

/// <summary>
/// Both files, which only the server reads. The content builder compiles this class too, so that a damaged line stops
/// the build.
/// </summary>
public static class PeopleFiles
{
    public const string Folder = "People";
    public const string People = "people.csv";
    public const string Sayings = "sayings.csv";
    const int LongestName = 6;
    const int LongestSaying = 60;

    /// <param name="error">takes lines that the build shows as its own errors</param>
    public static (PersonRow[] People, SayingRow[] Sayings) Read(string folder, Action<string> error)
    {
        var people = Rows<PersonRow>(folder, People, error, Fault);
        var sayings = Rows<SayingRow>(folder, Sayings, error, (_, saying) =>
            Fault([saying.Text], namesSomebody: saying.Occasion <= Occasion.AnswerDislike)
        );
        return (people, sayings);
    }

    static string? Fault(List<PersonRow> before, PersonRow person)
    {
        if (person.Id != before.Count + 1)
            return "people are numbered from 1";
        if (person.Name.Length is 0 or > LongestName || before.Exists(other => other.Name == person.Name))
            return $"'{person.Name}' is too long, or taken";
        if (!Enum.IsDefined(person.Sex) || !Enum.IsDefined(person.Sect))
            return "there is no such sex or sect";
        if (!Table<HeadIcon>.Rows.ContainsKey(person.Head) || !Table<ServerSetting>.Rows.ContainsKey(person.Realm))
            return "there is no such head or realm";
        if (person.Pace == 0 || person.Luck is < 1 or > 9)
            return "Pace and Luck (1 to 9) are needed";
        if (person.Came < 0 || person.Rest < 0)
            return "nothing is below 0";
        return Fault(person.Sayings, namesSomebody: false);
    }

    /// <param name="namesSomebody">{0} stands for a name</param>
    static string? Fault(string[] sayings, bool namesSomebody)
    {
        if (sayings.Length == 0 || sayings.Any(text => text.Length is 0 or > LongestSaying))
            return $"a saying has 1 to {LongestSaying} characters";
        var plain = sayings.Select(text => namesSomebody ? text.Replace("{0}", "") : text);
        return plain.Any(text => text.AsSpan().ContainsAny('{', '}')) ? "nothing is known that such a place could name" : null;
    }

    static T[] Rows<T>(string folder, string name, Action<string> error, Func<List<T>, T, string?> fault)
        where T : IWired, new()
    {
        var file = new CsvFile(Path.Combine(folder, name), error);
        var pass = new CsvPass(file);
        var rows = new List<T>();
        for (var i = 0; i < file.Rows.Count; i++)
        {
            var row = new T();
            try
            {
                row.Body(pass.Next(i));
            }
            catch (WireException e)
            {
                pass.Report(e.Message);
            }
            if (fault(rows, row) is { } text)
                pass.Report(text);
            rows.Add(row);
        }
        pass.ReportUnused();
        if (rows.Count == 0)
            file.Report("nobody is in it");
        return [.. rows];
    }
}
