using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>The few things that MonoGame's own window library can do and MonoGame doesn't pass on.</summary>
static class Sdl
{
    static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0", typeof(Sdl).Assembly, null);

    public delegate int Watcher(nint unused, in Event happened);

    delegate void WatchCall(Watcher watcher, nint unused);
    delegate void SizeCall(nint window, int width, int height);
    delegate int TextCall([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    delegate nint NameCall();

    public enum Kind { Window = 0x200, MouseMoved = 0x400, MouseDown, MouseUp, Wheel }

    public enum WindowChange : byte { Shown = 1, Hidden, Minimised = 7, Maximised, Restored, FocusGained = 12, FocusLost }

    /// <summary>Without a display the library falls back on drivers that show nothing.</summary>
    public static bool HasDisplay => Marshal.PtrToStringUTF8(Call<NameCall>("SDL_GetCurrentVideoDriver")()) is not (null or "offscreen" or "dummy" or "evdev");

    public static void SetLeastSize(nint window, int width, int height) => Call<SizeCall>("SDL_SetWindowMinimumSize")(window, width, height);

    public static void CopyText(string text) => Call<TextCall>("SDL_SetClipboardText")(text);

    /// <summary>The caller keeps the watcher alive until it stops watching.</summary>
    public static void Watch(Watcher watcher) => Call<WatchCall>("SDL_AddEventWatch")(watcher, 0);

    public static void StopWatching(Watcher watcher) => Call<WatchCall>("SDL_DelEventWatch")(watcher, 0);

    static T Call<T>(string name) => Marshal.GetDelegateForFunctionPointer<T>(NativeLibrary.GetExport(Library, name));

    /// <summary>The kinds of event share their bytes.</summary>
    [StructLayout(LayoutKind.Explicit)]
    public readonly struct Event
    {
        public const byte LeftButton = 1;

        [FieldOffset(0)] public readonly Kind Kind;
        [FieldOffset(12)] public readonly WindowChange Change;
        [FieldOffset(16)] public readonly byte Button;
        [FieldOffset(20)] public readonly int X;
        [FieldOffset(24)] public readonly int Y;
        [FieldOffset(28)] public readonly float NotchesAside;
        [FieldOffset(32)] public readonly float Notches;
    }
}
