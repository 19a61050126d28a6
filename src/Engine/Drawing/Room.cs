using SkiaSharp;

namespace Engine;

/// <summary>Room for a picture of the whole window. The system takes longer to give it than a landscape takes to draw, so one stays at hand.</summary>
static class Room
{
    static SKBitmap? spare;

    public static SKBitmap Take(int width, int height)
    {
        var room = spare;
        spare = null;
        if (room != null && (room.Width, room.Height) == (width, height)) return room;
        room?.Dispose();
        return new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
    }

    public static void Give(SKBitmap? room)
    {
        if (room == null) return;
        spare?.Dispose();
        spare = room;
    }
}
