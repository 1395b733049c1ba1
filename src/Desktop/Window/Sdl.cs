using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>Functions of MonoGame's window library that MonoGame doesn't offer.</summary>
static class Sdl
{
    static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0", typeof(Sdl).Assembly, null);

    public delegate int Watcher(nint unused, in Event happened);

    delegate void WatchCall(Watcher watcher, nint unused);
    delegate void SizeCall(nint window, int width, int height);
    delegate int TextCall([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    delegate nint NameCall();
    delegate int HintCall([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value);
    delegate int VariableCall([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int overwrites);
    delegate void FreeCall(nint memory);
    delegate int BoxCall(int kind, [MarshalAs(UnmanagedType.LPUTF8Str)] string title, [MarshalAs(UnmanagedType.LPUTF8Str)] string text, nint window);
    delegate int ModeCall(nint window, int mode);
    delegate uint MouseCall(out int x, out int y);
    delegate int DisplayAtCall(in Point place);
    delegate int AreaCall(int display, out Area area);
    delegate int DensityCall(int display, out float diagonal, out float across, out float down);
    delegate nint FunctionCall([MarshalAs(UnmanagedType.LPUTF8Str)] string name);
    delegate nint DriverCall(int what);

    public enum Kind { Window = 0x200, MouseMoved = 0x400, MouseDown, MouseUp, Wheel, TouchDown = 0x700 }

    public enum WindowChange : byte { Shown = 1, Hidden, Minimised = 7, Maximised, Restored, FocusGained = 12, FocusLost }

    /// <summary>True if windows can be shown. Without a display, the library uses drivers that show nothing.</summary>
    public static bool HasDisplay => Marshal.PtrToStringUTF8(Call<NameCall>("SDL_GetCurrentVideoDriver")()) is not (null or "offscreen" or "dummy" or "evdev");

    /// <summary>The name of the graphics card or driver, and its version of OpenGL. Only known while a window is open.</summary>
    public static string Driver
    {
        get
        {
            const int Renderer = 0x1F01, Version = 0x1F02;
            if (Call<FunctionCall>("SDL_GL_GetProcAddress")("glGetString") is var function && function == 0)
                return "a nameless driver";

            var tell = Marshal.GetDelegateForFunctionPointer<DriverCall>(function);
            return $"{Marshal.PtrToStringUTF8(tell(Renderer))}, OpenGL {Marshal.PtrToStringUTF8(tell(Version))}";
        }
    }

    /// <summary>Sets an option of the library. Call it before the library opens anything.</summary>
    public static void SetHint(string name, string value) => Call<HintCall>("SDL_SetHint")(name, value);

    /// <summary>The languages that the player has chosen in the system, like "pt-BR", the preferred one first.</summary>
    public static List<string> PreferredLocales()
    {
        var list = Call<NameCall>("SDL_GetPreferredLocales")();
        var locales = new List<string>();
        for (var at = list; at != 0 && Word(at) is { } language; at += 2 * nint.Size)
            locales.Add(Word(at + nint.Size) is { Length: > 0 } country ? $"{language}-{country.Replace('_', '-')}" : language);
        Call<FreeCall>("SDL_free")(list);
        return locales;

        static string? Word(nint at) => Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(at));
    }

    /// <summary>Shows a message box with an error, and waits until the player closes it.</summary>
    public static void ShowFailure(string title, string text)
    {
        const int Error = 0x10, LongestLine = 72;
        if (OperatingSystem.IsLinux())
        {
            // On Linux, the box breaks no lines, ends the text at the first letter that the locale doesn't have, and shows another character for ’.
            _ = Call<VariableCall>("SDL_setenv")("LC_ALL", "C.UTF-8", 1);
            text = string.Join('\n', text.Replace('’', '\'').Split('\n').Select(line => Broken(line, LongestLine)));
        }
        _ = Call<BoxCall>("SDL_ShowSimpleMessageBox")(Error, title, text, 0);
    }

    static string Broken(string line, int longest)
    {
        var broken = new System.Text.StringBuilder();
        var length = 0;
        foreach (var word in line.Split(' '))
        {
            var fits = length + word.Length < longest;
            broken.Append(length == 0 ? "" : fits ? " " : "\n").Append(word);
            length = fits ? length + word.Length + 1 : word.Length;
        }
        return broken.ToString();
    }

    /// <summary>Spreads the window over the whole desktop, at the desktop's own resolution, or makes it an ordinary window again.</summary>
    public static void SetFullScreen(nint window, bool isFull)
    {
        const int Desktop = 0x1001;
        Call<ModeCall>("SDL_SetWindowFullscreen")(window, isFull ? Desktop : 0);
    }

    /// <summary>
    /// The space without taskbars on the display where a new window opens, in the same unit as the window's size; null if unknown. The scaling is
    /// the factor by which the player has everything enlarged. Only Windows tells it; elsewhere it is 1.
    /// </summary>
    public static (int Width, int Height, float Scaling)? Room()
    {
        // On Linux, MonoGame opens the window on the display with the mouse; elsewhere on the first one.
        var display = 0;
        if (OperatingSystem.IsLinux())
        {
            _ = Call<MouseCall>("SDL_GetGlobalMouseState")(out var x, out var y);
            display = Math.Max(0, Call<DisplayAtCall>("SDL_GetPointDisplayIndex")(new Point(x, y)));
        }

        // Only on Windows does the display's density say how much larger the player wants everything.
        const float PlainDensity = 96;
        var scaling = OperatingSystem.IsWindows() && Call<DensityCall>("SDL_GetDisplayDPI")(display, out _, out var density, out _) == 0 ? density / PlainDensity : 1;
        return Call<AreaCall>("SDL_GetDisplayUsableBounds")(display, out var area) == 0 && area is { Width: > 0, Height: > 0 } ? (area.Width, area.Height, scaling) : null;
    }

    public static void SetLeastSize(nint window, int width, int height) => Call<SizeCall>("SDL_SetWindowMinimumSize")(window, width, height);

    public static void CopyText(string text) => Call<TextCall>("SDL_SetClipboardText")(text);

    /// <summary>Calls the watcher at every event. The caller must keep a reference to it until <see cref="StopWatching"/>.</summary>
    public static void Watch(Watcher watcher) => Call<WatchCall>("SDL_AddEventWatch")(watcher, 0);

    public static void StopWatching(Watcher watcher) => Call<WatchCall>("SDL_DelEventWatch")(watcher, 0);

    static T Call<T>(string name) => Marshal.GetDelegateForFunctionPointer<T>(NativeLibrary.GetExport(Library, name));

    readonly record struct Point(int X, int Y);

    readonly record struct Area(int X, int Y, int Width, int Height);

    /// <summary>An event of the window library. Which fields are valid depends on its kind: each kind uses the same bytes for other data.</summary>
    [StructLayout(LayoutKind.Explicit)]
    public readonly struct Event
    {
        public const byte LeftButton = 1;
        public const long Mouse = -1;

        [FieldOffset(0)] public readonly Kind Kind;
        [FieldOffset(8)] public readonly long TouchedBy;
        [FieldOffset(12)] public readonly WindowChange Change;
        [FieldOffset(16)] public readonly byte Button;
        [FieldOffset(20)] public readonly int X;
        [FieldOffset(24)] public readonly int Y;
        [FieldOffset(28)] public readonly float NotchesAside;
        [FieldOffset(32)] public readonly float Notches;
    }
}
