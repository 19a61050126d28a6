using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>Shows a stage in a native window until it is closed or the program quits.</summary>
public static unsafe class Window
{
    /// <summary>After so many frames in which nothing was pressed or drawn the window rests: it has fewer of them.</summary>
    const int StillFrames = 60;
    const int RestRate = 15;

    /// <param name="id">by which the desktop knows the program's windows</param>
    /// <returns>the program's exit code</returns>
    public static int Run(Stage stage, string title, string id, SKImage? icon = null)
    {
        SDL_SetAppMetadata(title, null, id);
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8); // pixels go to the window as they are, not through a graphics card
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "1"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // fields show what is being written themselves
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8); // the click that brings the window to the front counts
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Log.Error($"no display to open a window on: {SDL_GetError()}");
            return 1;
        }
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            Xlib.SurviveErrors();
            Xlib.HearOnce();
        }
        var window = Open(title);
        if (window == null)
        {
            Log.Error($"the window cannot be opened: {SDL_GetError()}");
            return 1;
        }
        SDL_DisableScreenSaver();
        if (icon != null)
            SetIcon(window, icon);
        Clipboard.Read = () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = text => SDL_SetClipboardText(text);

        using var terminate = QuitAt(PosixSignal.SIGTERM, stage);
        using var interrupt = QuitAt(PosixSignal.SIGINT, stage);
        using var hangUp = QuitAt(PosixSignal.SIGHUP, stage);

        SKSurface? surface = null;
        SDL_Surface* pixels = null;
        var fresh = true; // the window needs new pixels, and all of them drawn
        var minimised = false;
        InputField? typing = null;
        Reminders.Reminder? told = null;
        var shape = SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT;
        var still = 0; // frames since something was pressed or drawn
        var clock = Stopwatch.StartNew();
        double last = 0;
        while (stage.Running)
        {
            SDL_Event e;
            still++;
            while (SDL_PollEvent(&e))
            {
                still = 0;
                switch (e.Type)
                {
                    case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                        stage.Quit();
                        break;
                    case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                        fresh = true;
                        break;
                    case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED when !minimised:
                        minimised = true;
                        stage.Pause(true);
                        break;
                    case SDL_EventType.SDL_EVENT_WINDOW_RESTORED when minimised:
                        minimised = false;
                        fresh = true;
                        stage.Pause(false);
                        break;
                    case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                        stage.Focus(true);
                        break;
                    case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                        stage.Focus(false);
                        break;
                    default:
                        Hear(&e, stage, window);
                        break;
                }
            }
            heard = SDL_GetTicksNS();
            var now = clock.Elapsed.TotalSeconds;
            stage.Step(now - last);
            last = now;
            Follow(stage, window, ref typing);
            Point(stage, ref shape);
            Remind(window, title, ref told);
            if (fresh)
            {
                surface?.Dispose(); // a resize frees the old pixels
                pixels = SDL_GetWindowSurface(window);
                surface = pixels == null ? null : Over(pixels);
            }
            var gone = surface == null;
            if (!gone && !minimised && stage.Draw(surface!, pixels->w, pixels->h, fresh))
            {
                gone = !Present(window, stage.Painter.Redrawn);
                still = 0;
            }
            fresh = gone; // the desktop takes the pixels away when it changes screens
            Wait(clock.Elapsed.TotalSeconds - now, rests: still > StillFrames);
        }
        stage.End();
        Audio.Close();
        surface?.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
        return 0;
    }

    /// <summary>As large as the screen lets it be in the canvas's proportions, in whole pixels, so that no bar shows.</summary>
    static SDL_Window* Open(string title)
    {
        SDL_Rect area;
        SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &area);
        var unit = Math.Min((area.w - 16) / 9, (area.h - 48) / 16); // less a guess at the window's borders and title
        var window = SDL_CreateWindow(
            title,
            9 * unit,
            16 * unit,
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
        );
        if (window == null)
            return null;
        int top;
        int left;
        int bottom;
        int right;
        if (OperatingSystem.IsWindows() && SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right))
        {
            unit = Math.Min((area.w - left - right) / 9, (area.h - top - bottom) / 16);
            SDL_SetWindowSize(window, 9 * unit, 16 * unit);
            SDL_SetWindowPosition(window, area.x + (area.w - 9 * unit) / 2, area.y + top);
        }
        SDL_SetWindowMinimumSize(window, 270, 480);
        return window;
    }

    static PosixSignalRegistration QuitAt(PosixSignal signal, Stage stage) => PosixSignalRegistration.Create(signal, c =>
        {
            c.Cancel = true;
            MainThread.Post(stage.Quit);
            if (signal == PosixSignal.SIGHUP && OperatingSystem.IsWindows())
                Thread.Sleep(Timeout.Infinite); // when the console's window closes, the program lives as long as this
        });

    static SKSurface? Over(SDL_Surface* pixels) =>
        SKSurface.Create(new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);

    /// <summary>Until the next frame is due.</summary>
    static void Wait(double spent, bool rests)
    {
        var rate =
            App.FrameRate <= 0 ? 10
            : rests ? Math.Min(App.FrameRate, RestRate)
            : App.FrameRate;
        var left = 1.0 / rate - spent;
        if (left <= 0)
            return;
        if (rests)
            SDL_WaitEventTimeout(null, (int)(left * 1000)); // whoever presses something waits for nothing
        else
            SDL_DelayNS((ulong)(left * 1e9));
    }

    /// <summary>In nanoseconds. A press so soon after the last is the second half of a double click.</summary>
    const ulong Double = 350_000_000;
    static ulong released;

    /// <summary>When the last frame began. What is heard now came later, maybe from a player who has not seen that frame yet.</summary>
    static ulong heard;

    /// <summary>Takes what the player does with mouse, fingers and keys.</summary>
    static void Hear(SDL_Event* e, Stage stage, SDL_Window* window)
    {
        switch (e->Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e->button.button == SDL_BUTTON_LEFT:
                stage.Send(new(InputKind.Down, At(e->button.x, e->button.y), Again: heard < released + Double));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e->button.button == SDL_BUTTON_LEFT:
                released = e->button.timestamp;
                stage.Send(new(InputKind.Up, At(e->button.x, e->button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                stage.Send(new(InputKind.Move, At(e->motion.x, e->motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                stage.Send(new(InputKind.Wheel, At(e->wheel.mouse_x, e->wheel.mouse_y), Amount: e->wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN
            or SDL_EventType.SDL_EVENT_FINGER_MOTION
            or SDL_EventType.SDL_EVENT_FINGER_UP
            or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                int width;
                int height;
                SDL_GetWindowSizeInPixels(window, &width, &height);
                Touched(stage, e->Type, (long)e->tfinger.fingerID, stage.Painter.ToCanvas(e->tfinger.x * width, e->tfinger.y * height));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                stage.Send(new(InputKind.Text, Text: e->text.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                stage.Send(new(InputKind.Composing, Text: e->edit.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                stage.Send(
                    new(
                        e->Type == SDL_EventType.SDL_EVENT_KEY_DOWN ? InputKind.KeyDown : InputKind.KeyUp,
                        Text: SDL_GetKeyName(e->key.key) ?? "",
                        Ctrl: (e->key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0,
                        Shift: (e->key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0
                    )
                );
                break;
        }

        Vector2 At(float x, float y)
        {
            var density = SDL_GetWindowPixelDensity(window);
            return stage.Painter.ToCanvas(x * density, y * density);
        }
    }

    /// <summary>Says why there is no window to whoever has no console before them.</summary>
    public static void Refuse(string title, string reason) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, reason, null);

    /// <summary>
    /// Fingers on the screen in the order in which they came, 0 where one has left. The first one arrives as the mouse,
    /// too, and only so.
    /// </summary>
    static readonly List<long> fingers = [];

    static void Touched(Stage stage, SDL_EventType type, long finger, Vector2 at)
    {
        var isDown = type == SDL_EventType.SDL_EVENT_FINGER_DOWN;
        if (isDown)
        {
            if (fingers.IndexOf(0) is >= 0 and var free)
                fingers[free] = finger;
            else
                fingers.Add(finger);
        }
        var place = fingers.IndexOf(finger);
        if (place < 0)
            return;
        var isOver = type is SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED;
        if (place > 0)
            stage.Send(
                new(
                    isDown ? InputKind.Down
                        : isOver ? InputKind.Up
                        : InputKind.Move,
                    at,
                    Finger: place
                )
            );
        if (isOver)
            fingers[place] = 0;
    }

    /// <summary>The input method's list stands at the caret.</summary>
    static void Follow(Stage stage, SDL_Window* window, ref InputField? typing)
    {
        var field = stage.Pointer.Focus;
        if (typing != field)
        {
            if (typing != null)
                SDL_StopTextInput(window); // what was being composed does not go on in the next field
            if (field != null)
                SDL_StartTextInput(window);
            typing = field;
        }
        if (field == null)
            return;
        var at = stage.Painter.ToPixels(field.CaretAt);
        var density = SDL_GetWindowPixelDensity(window);
        var height = (int)(48 * stage.Painter.Scale / density);
        var place = new SDL_Rect
        {
            x = (int)(at.X / density),
            y = (int)(at.Y / density) - height,
            w = 2,
            h = height,
        };
        SDL_SetTextInputArea(window, &place, 0);
    }

    static readonly Dictionary<SDL_SystemCursor, nint> cursors = [];

    /// <summary>The mouse pointer tells what can be pressed and where one can write.</summary>
    static void Point(Stage stage, ref SDL_SystemCursor shown)
    {
        var shape = stage.Pointer.Over switch
        {
            InputField => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
            Button => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
            _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
        };
        if (shape == shown)
            return;
        shown = shape;
        if (!cursors.TryGetValue(shape, out var cursor))
            cursors[shape] = cursor = (nint)SDL_CreateSystemCursor(shape);
        SDL_SetCursor((SDL_Cursor*)cursor);
    }

    /// <summary>The task bar is what a player sees of a minimised window.</summary>
    static void Remind(SDL_Window* window, string title, ref Reminders.Reminder? told)
    {
        if (told == Reminders.Current)
            return;
        told = Reminders.Current;
        SDL_SetWindowTitle(window, told == null ? title : $"{told.Title} · {title}");
        if (told != null)
            SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    static bool Present(SDL_Window* window, IReadOnlyList<SKRectI> areas)
    {
        var rects = stackalloc SDL_Rect[areas.Count];
        for (var i = 0; i < areas.Count; i++)
            rects[i] = new()
            {
                x = areas[i].Left,
                y = areas[i].Top,
                w = areas[i].Width,
                h = areas[i].Height,
            };
        return SDL_UpdateWindowSurfaceRects(window, rects, areas.Count);
    }

    static void SetIcon(SDL_Window* window, SKImage icon)
    {
        using var bitmap = SKBitmap.FromImage(icon);
        using var as8888 = bitmap.Copy(SKColorType.Bgra8888);
        var surface = SDL_CreateSurfaceFrom(
            as8888.Width,
            as8888.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            as8888.GetPixels(),
            as8888.RowBytes
        );
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }
}
