using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Client;
using Engine;
using LocalServer;

// Packs everything that the client loads: <sources> <packed>. Mistakes are printed as the build shows its own errors.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
Log.Printed = false; // a line that begins with "error" would fail the build
ComponentTypes.Add(typeof(UIRootMgr).Assembly);
var root = Path.GetFullPath(args[0]);
var packed = Path.GetFullPath(args[1]);
var clock = Stopwatch.StartNew();
var bundles = new Bundles(packed);
var errors = 0;
void Error(string line)
{
    lock (bundles)
    {
        Console.Error.WriteLine(line);
        errors++;
    }
}
string Source(string path) => Path.Combine(root, path);

Directory.CreateDirectory(packed);

// pictures: the small ones together, each large one alone
var (pictures, moving) = Drawings.Draw(Source("content/art/kit"), Source("artifacts/pictures"), Error);
foreach (var (name, file) in pictures)
    bundles.Add(
        (new FileInfo(file).Length < 60_000 ? BundleType.SpriteBundle : BundleType.SpritePartBundle).BundleOf(name),
        file,
        name + Path.GetExtension(file)
    );

// the program file's icon: one picture of 120 x 120 behind a head that says so
var seal = File.ReadAllBytes(pictures["seal"]);
bundles.Write("seal.ico", [0, 0, 1, 0, 1, 0, 120, 120, 0, 0, 1, 0, 32, 0, .. BitConverter.GetBytes(seal.Length), 22, 0, 0, 0, .. seal]);

var style = Source("content/art/style.json");
Style.Load(File.ReadAllText(style));
foreach (var (name, picture) in Style.Current.Names)
    if (!pictures.Keys.Any(p => picture.Split('*') is [var head, var tail] ? p.StartsWith(head) && p.EndsWith(tail) : p == picture))
        Error(
            $"{style}({Array.FindIndex(File.ReadAllLines(style), line => line.Contains($"\"{name}\"")) + 1},1): error: no picture '{picture}', which serves for '{name}'"
        );
bundles.Add(BundleType.BaseBundle.BundleDictName(), style);
bundles.Add(BundleType.BaseBundle.BundleDictName(), moving);
TextLayout.LoadFont(Source("content/fonts/LXGWWenKai-Regular.ttf"));
foreach (var file in Directory.GetFiles(Source("content/fonts")))
    bundles.Write(Path.GetFileName(file), File.ReadAllBytes(file)); // the font and its licence

new Layouts(Source("src/Client"), name => pictures.ContainsKey(Style.Current.Picture(name)), Error).Run(bundles);

foreach (var file in Directory.GetFiles(Source("content/audio"), "*.ogg"))
    bundles.Add(BundleType.AudioClipBundle.BundleOf(Path.GetFileNameWithoutExtension(file)), file);
foreach (var file in Directory.GetFiles(Source("content/texts"), "*.txt"))
    bundles.Add("model/" + Path.GetFileNameWithoutExtension(file).ToLowerInvariant(), file);

// tables: pointers are followed only where every row could be read
var tables = new TableSources(Source("content/tables"), Error);
if (errors == 0)
    new TableCheck(tables, TableSchema.Read(Source("content/tables")), name => pictures.ContainsKey(Style.Current.Picture(name))).Run();
TextKeys.Check(Source("src"), tables.All[nameof(LobbyDialogue)].Rows.Select(text => text.Name), Error);
if (errors == 0)
    PeopleFiles.Read(Source("content/people"), Error);
if (errors > 0)
    return 1;

// beside what clients can fetch: only the server knows who its people are
foreach (var file in new[] { PeopleFiles.People, PeopleFiles.Sayings })
    bundles.Write($"{PeopleFiles.Folder}/{file}", File.ReadAllBytes(Source($"content/people/{file}")));
var data = TableSources.Pack();
var dataVersion = Bundles.Version(data);
bundles.Write($"{Bundles.Platform}/{TableSources.ArchiveName}", data);
bundles.Write($"{Bundles.Platform}/Notice.html", File.ReadAllBytes(Source("content/texts/Notice.html")));

// players' clients load newer logic only when it is signed with this key; it stays with whoever builds them
using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
var keyFile = Path.GetFullPath(Path.Combine(packed, "..", LogicSignature.KeyFile));
if (File.Exists(keyFile))
    key.ImportFromPem(File.ReadAllText(keyFile));
else
{
    var own = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
    if (!OperatingSystem.IsWindows())
        own.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    using var file = new StreamWriter(keyFile, own);
    file.Write(key.ExportPkcs8PrivateKeyPem());
}
bundles.Write(
    $"{Bundles.Platform}/{AppSetting.FileName}",
    Encoding.UTF8.GetBytes(
        $$"""
        {
          "AppHost": "127.0.0.1:7300", "Channel": "Self", "ChannelGroup": 0, "AppMode": 0,
          "Version": 1, "GameVersion": 1, "LogicVersion": 1, "BundleVersion": {{bundles.Write()}}, "GameDataVersion": {{dataVersion}},
          "LogicKey": "{{Convert.ToBase64String(key.ExportSubjectPublicKeyInfo())}}"
        }
        """
    )
);
bundles.Sweep();
Console.WriteLine($"content packed in {clock.Elapsed.TotalSeconds:0.0} s");
return 0;
