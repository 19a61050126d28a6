using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>What SDL leaves open between the X server and a game.</summary>
static unsafe partial class Xlib
{
    /// <summary>
    /// A window manager may take a window's frame away while SDL still asks where it lies. The X library would end the
    /// program for such an error, in the middle of a game.
    /// </summary>
    public static void SurviveErrors() => XSetErrorHandler(&Ignore);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    /// <summary>
    /// The server tells of each press twice, for the mouse and for the pointer that it moves. SDL takes that for two
    /// presses when the first is over before the second comes, as with a tap on a touchpad, which takes no time.
    /// </summary>
    public static void HearOnce() => SDL3.SDL_SetX11EventHook(&IsNew, 0);

    static nuint pressed;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool IsNew(nint _, nint heard)
    {
        const int generic = 35;
        const int press = 4;
        var e = (GenericEvent*)heard;
        if (e->Type != generic || e->Kind != press || e->Data == 0)
            return true;
        var button = (DeviceEvent*)e->Data;
        if (button->Button is >= 4 and <= 7) // the wheel
            return true;
        var isNew = button->Time != pressed;
        // as long as the window lacks the focus, SDL passes over what comes from the mouse and waits for the pointer
        var isTaken = SDL3.SDL_GetKeyboardFocus() != null && SDL3.SDL_GetMouseFocus() != null;
        pressed = isTaken ? button->Time : 0;
        return isNew;
    }

    /// <summary>XGenericEventCookie</summary>
    readonly record struct GenericEvent(int Type, nuint Serial, int IsSent, nint Display, int Extension, int Kind, uint Cookie, nint Data);

    /// <summary>How an XIDeviceEvent begins.</summary>
    readonly record struct DeviceEvent(
        int Type,
        nuint Serial,
        int IsSent,
        nint Display,
        int Extension,
        int Kind,
        nuint Time,
        int Device,
        int Source,
        int Button
    );
}
