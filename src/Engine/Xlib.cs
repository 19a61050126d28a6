using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A window manager may take a window's frame away while SDL still asks where it lies. The X library would end the
/// program for such an error, in the middle of a game.
/// </summary>
static unsafe partial class Xlib
{
    public static void SurviveErrors() => XSetErrorHandler(&Ignore);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;
}
