using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// Turns the drawings of the art kit into pictures, in parallel. A figure takes half a second to draw and five
/// milliseconds to open, so the client gets pictures. One that was drawn before from the same text is taken again.
/// </summary>
static class Drawings
{
    const string Version = "5";

    /// <returns>the picture files by name, and the file that tells what moves in them</returns>
    public static (SortedDictionary<string, string> Pictures, string Moving) Draw(string kit, string work, Action<string> error)
    {
        Directory.CreateDirectory(work);
        var pictures = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var moving = new SortedDictionary<string, MovingPart[]>(StringComparer.Ordinal);
        // one by one, the landscapes first: they take longest
        var files = Directory.GetFiles(kit, "*.svg").OrderBy(file => !Path.GetFileName(file).StartsWith("bg-", StringComparison.Ordinal));
        Parallel.ForEach(Partitioner.Create(files, EnumerablePartitionerOptions.NoBuffering), file =>
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var landscape = name.StartsWith("bg-", StringComparison.Ordinal);
            var text = File.ReadAllBytes(file);
            var hash = Convert.ToHexStringLower(SHA256.HashData([.. text, .. Encoding.ASCII.GetBytes(Version)]))[..16];
            var to = Path.Combine(work, $"{name}.{hash}.{(landscape ? "jpg" : "png")}");
            if (landscape && Landscape.Moves(text))
            {
                var parts = new Landscape(file, text, $"{name}.{hash}", work, error).Split(to);
                lock (pictures)
                {
                    moving[name] = parts;
                    foreach (var part in parts.SelectMany(p => new[] { p.Picture, p.Front }).OfType<string>())
                        pictures[part] = Path.Combine(work, $"{part}.{hash}.png");
                }
            }
            // icons are shown up to twice their own size
            else if (!File.Exists(to))
                Draw(text, to, landscape, name.StartsWith("ic-", StringComparison.Ordinal) ? 2 : 1);
            lock (pictures)
                pictures[name] = to;
        });
        var list = Path.Combine(work, "moving.json");
        File.WriteAllText(list, JsonSerializer.Serialize(moving));
        // a landscape's parts are told in a file of the same name
        var used = pictures.Values.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        foreach (var file in Directory.GetFiles(work).Where(file => !used.Contains(Path.GetFileNameWithoutExtension(file))))
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-7))
                File.Delete(file);
        return (pictures, list);
    }

    internal static void Draw(byte[] text, string to, bool opaque, int scale = 1)
    {
        using var svg = new SKSvg();
        var picture = Layers.Load(svg, text) ?? throw new InvalidDataException($"{Path.GetFileName(to)}: nothing to draw");
        var info = new SKImageInfo(
            (int)picture.CullRect.Width * scale,
            (int)picture.CullRect.Height * scale,
            SKColorType.Bgra8888,
            opaque ? SKAlphaType.Opaque : SKAlphaType.Premul
        );
        using var surface = SKSurface.Create(info);
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var data = image.Encode(opaque ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 92);
        var half = $"{to}.{Environment.ProcessId}";
        File.WriteAllBytes(half, data.ToArray());
        File.Move(half, to, true);
    }
}
