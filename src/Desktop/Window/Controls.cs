using Microsoft.Xna.Framework.Input;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>Passes mouse and keyboard events to a world one by one. Asking for their state once a frame would miss quick clicks.</summary>
sealed class Controls : IDisposable
{
    static readonly Dictionary<Keys, Key> KeyOf = new(
        from key in Enum.GetValues<Key>()
        where Enum.IsDefined(typeof(Keys), key.ToString())
        select KeyValuePair.Create(Enum.Parse<Keys>(key.ToString()), key))
    {
        [Keys.Back] = Key.Backspace,
        [Keys.LeftShift] = Key.Shift,
        [Keys.RightShift] = Key.Shift,
        [Keys.LeftControl] = Key.Control,
        [Keys.RightControl] = Key.Control,
    };

    readonly Input _input;
    readonly Window _window;
    readonly Sdl.Watcher _watcher;
    (int X, int Y) _mouse = (-1, -1);   // in pixels of the window
    Keys? _switch;   // the key that switched to or from full screen, until it is released. The game doesn't see it

    public Controls(Input input, Window window)
    {
        _input = input;
        _window = window;
        _watcher = OnEvent;
        Sdl.Watch(_watcher);
        window.Events.KeyDown += OnKeyDown;
        window.Events.KeyUp += OnKeyUp;
        window.Events.TextInput += OnTyped;
    }

    /// <summary>True until the window reports otherwise: on a bare virtual screen, no window is ever given the focus.</summary>
    public bool HasFocus { get; private set; } = true;

    public bool IsMinimised { get; private set; }

    Vector2 Place => new Letterbox(_window.Width, _window.Height).ToScreen(_mouse.X, _mouse.Y);

    public void Dispose()
    {
        Sdl.StopWatching(_watcher);
        _window.Events.KeyDown -= OnKeyDown;
        _window.Events.KeyUp -= OnKeyUp;
        _window.Events.TextInput -= OnTyped;
    }

    int OnEvent(nint _, in Sdl.Event happened)
    {
        if (happened.Kind is Sdl.Kind.MouseMoved or Sdl.Kind.MouseDown or Sdl.Kind.MouseUp)
            _mouse = (happened.X, happened.Y);

        switch (happened)
        {
            case { Kind: Sdl.Kind.MouseMoved }: _input.MoveTo(Place); break;
            case { Kind: Sdl.Kind.MouseDown, Button: Sdl.Event.LeftButton } or { Kind: Sdl.Kind.TouchDown, TouchedBy: Sdl.Event.Mouse }:
                _input.Press(Place);   // on Linux, most presses come as both, and the second changes nothing
                break;
            case { Kind: Sdl.Kind.MouseUp, Button: Sdl.Event.LeftButton }: _input.Release(Place); break;
            case { Kind: Sdl.Kind.Wheel }: _input.TurnWheel(happened.Notches, happened.NotchesAside); break;
            case { Kind: Sdl.Kind.Window }: OnWindow(happened.Change); break;
        }
        return 0;
    }

    void OnWindow(Sdl.WindowChange change)
    {
        switch (change)
        {
            case Sdl.WindowChange.Minimised or Sdl.WindowChange.Hidden: IsMinimised = true; break;
            case Sdl.WindowChange.Restored or Sdl.WindowChange.Maximised or Sdl.WindowChange.Shown: IsMinimised = false; break;
            case Sdl.WindowChange.FocusGained: HasFocus = true; break;
            case Sdl.WindowChange.FocusLost:
                // The library releases held keys by itself, but not the mouse button.
                HasFocus = false;
                _input.Release(Place);
                break;
        }
    }

    void OnKeyDown(object? _, Xna.InputKeyEventArgs pressed)
    {
        if (pressed.Key == _switch)
            return;

        if (IsSwitch(pressed.Key))
        {
            _switch = pressed.Key;
            _window.SwitchFullScreen();
        }
        else if (KeyOf.TryGetValue(pressed.Key, out var key))
        {
            _input.Press(key);
        }
    }

    static bool IsSwitch(Keys key) =>
        key == Keys.F11 || (key == Keys.Enter && Keyboard.GetState() is var keys && (keys.IsKeyDown(Keys.LeftAlt) || keys.IsKeyDown(Keys.RightAlt)));

    void OnKeyUp(object? _, Xna.InputKeyEventArgs released)
    {
        if (released.Key == _switch)
            _switch = null;
        else if (KeyOf.TryGetValue(released.Key, out var key))
            _input.Release(key);
    }

    void OnTyped(object? _, Xna.TextInputEventArgs typed)
    {
        if (typed.Character == '\b' || !char.IsControl(typed.Character))
            _input.Type(typed.Character);
    }
}
