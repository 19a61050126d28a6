using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// Turns the drawings of the art kit into pictures, in parallel. A figure takes half a second to draw and five
/// milliseconds to open, so the client gets pictures. One that was drawn before from the same text is taken again.
/// </summary>
static class Drawings
{
    const string Version = "2";

    /// <returns>the picture files by name</returns>
    public static SortedDictionary<string, string> Draw(string kit, string work)
    {
        Directory.CreateDirectory(work);
        var pictures = new SortedDictionary<string, string>(StringComparer.Ordinal);
        Parallel.ForEach(Directory.GetFiles(kit, "*.svg"), file =>
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var landscape = name.StartsWith("bg-", StringComparison.Ordinal);
            var text = File.ReadAllBytes(file);
            var hash = Convert.ToHexStringLower(SHA256.HashData([.. text, .. Encoding.ASCII.GetBytes(Version)]))[..16];
            var to = Path.Combine(work, $"{name}.{hash}.{(landscape ? "jpg" : "png")}");
            // icons are shown up to twice their own size
            if (!File.Exists(to)) Draw(text, to, landscape, name.StartsWith("ic-", StringComparison.Ordinal) ? 2 : 1);
            lock (pictures) pictures[name] = to;
        });
        foreach (var old in Directory.GetFiles(work).Except(pictures.Values)) if (File.GetLastWriteTimeUtc(old) < DateTime.UtcNow.AddDays(-7)) File.Delete(old);
        return pictures;
    }

    static void Draw(byte[] text, string to, bool opaque, int scale)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(new MemoryStream(text)) ?? throw new InvalidDataException($"{Path.GetFileName(to)}: nothing to draw");
        var info = new SKImageInfo((int)picture.CullRect.Width * scale, (int)picture.CullRect.Height * scale, SKColorType.Bgra8888, opaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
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
