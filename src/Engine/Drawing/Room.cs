using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Room for pictures of the whole window. The system takes longer to give it than a landscape takes to draw, so some
/// stays at hand.
/// </summary>
static class Room
{
    /// <summary>A page that turns needs one, and the landscape that comes with it another.</summary>
    const int Most = 2;
    static readonly List<SKBitmap> spare = [];

    public static SKBitmap Take(int width, int height)
    {
        if (spare.Find(r => (r.Width, r.Height) == (width, height)) is not { } room)
            return new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        spare.Remove(room);
        return room;
    }

    public static void Give(SKBitmap? room)
    {
        if (room == null)
            return;
        spare.Add(room);
        if (spare.Count <= Most)
            return;
        spare[0].Dispose();
        spare.RemoveAt(0);
    }

    /// <summary>
    /// Pictures of every size take the place of those that are gone: room from the system takes longer than to draw in
    /// it.
    /// </summary>
    public static void Reuse()
    {
        const int M_MMAP_THRESHOLD = -3;
        const int M_ARENA_MAX = -8;
        Ask(() => mallopt(M_MMAP_THRESHOLD, 32 << 20)); // only larger ones come from the system and go back to it
        Ask(() => mallopt(M_ARENA_MAX, 1)); // else each thread keeps what it has freed from the others
    }

    /// <summary>What the C library has kept free goes back to the system.</summary>
    public static void GiveBack() => Ask(() => malloc_trim(0));

    static void Ask(Func<int> library)
    {
        try
        {
            if (OperatingSystem.IsLinux())
                library();
        }
        catch (EntryPointNotFoundException) { } // another C library
    }

    [DllImport("libc")]
    static extern int mallopt(int what, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nint kept);
}
