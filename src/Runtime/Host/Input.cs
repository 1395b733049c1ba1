namespace Runtime;

/// <summary>The keyboard's keys that a game can ask for.</summary>
public enum Key
{
    Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, Shift, Control,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>A finger or the mouse, in screen units. <c>Moved</c>, <c>WentDown</c> and <c>WentUp</c> only apply to the current tick.</summary>
public readonly record struct Touch(Vector2 Place, Vector2 Moved, bool IsDown, bool WentDown, bool WentUp);

/// <summary>
/// What the player does with mouse and keyboard. The host reports it whenever it happens. A tick takes at most one press or release of the same
/// button or key, and leaves the rest to the next tick, so that no quick click is missed.
/// </summary>
public sealed class Input
{
    const float PinchReach = 100, PinchPerNotch = 1.12f;

    readonly Queue<Happening> _waiting = new();
    readonly List<Touch> _touches = [];
    readonly List<char> _typed = [];
    UInt128 _keys, _keysBefore;
    float _notchesWaiting, _pinchNotches;
    int _pinchTick;
    Vector2 _pinchPlace;

    enum Kind { Move, Press, Release, KeyDown, KeyUp, Letter, Wheel }

    readonly record struct Happening(Kind Kind, Vector2 Place = default, Key Key = default, char Letter = default, Vector2 Notches = default);

    /// <summary>The mouse. While no button is down, it still has its last known place.</summary>
    public Touch Primary { get; private set; } = new(new Vector2(-1, -1), default, false, false, false);

    /// <summary>All touches that are down or just went up. Turning the wheel adds two that pinch, unless a button is down.</summary>
    public IReadOnlyList<Touch> Touches => _touches;

    /// <summary>How many notches the wheel was turned in this tick. Positive is away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>How many notches the wheel was turned sideways in this tick; positive to the right. Adds nothing to <see cref="Touches"/>.</summary>
    public float WheelAside { get; private set; }

    /// <summary>The letters typed in this tick. Backspace is '\b'.</summary>
    public IReadOnlyList<char> Typed => _typed;

    public bool WentDown(Key key) => (_keys & ~_keysBefore & Bit(key)) != 0;

    // Called by the host or, in its place, by a `Player`

    public void MoveTo(Vector2 place) => _waiting.Enqueue(new(Kind.Move, place));

    public void Press(Vector2 place) => _waiting.Enqueue(new(Kind.Press, place));

    public void Release(Vector2 place) => _waiting.Enqueue(new(Kind.Release, place));

    public void Press(Key key) => _waiting.Enqueue(new(Kind.KeyDown, Key: key));

    public void Release(Key key) => _waiting.Enqueue(new(Kind.KeyUp, Key: key));

    public void Type(char letter) => _waiting.Enqueue(new(Kind.Letter, Letter: letter));

    public void TurnWheel(float notches, float aside = 0) => _waiting.Enqueue(new(Kind.Wheel, Notches: new(aside, notches)));

    internal void Advance()
    {
        _keysBefore = _keys;
        Wheel = 0;
        WheelAside = 0;
        _typed.Clear();
        Primary = new Touch(Primary.Place, Vector2.Zero, Primary.IsDown, false, false);
        while (_waiting.TryPeek(out var next) && FitsThisTick(next))
            Take(_waiting.Dequeue());

        _touches.Clear();
        if (Primary.IsDown || Primary.WentUp)
            _touches.Add(Primary);
        AdvancePinch();
    }

    static UInt128 Bit(Key key) => UInt128.One << (int)key;

    bool FitsThisTick(Happening next) => next.Kind switch
    {
        Kind.Move or Kind.Press or Kind.Release => !Primary.WentDown && !Primary.WentUp,
        Kind.KeyDown or Kind.KeyUp => ((_keys ^ _keysBefore) & Bit(next.Key)) == 0,
        _ => true,
    };

    void Take(Happening it)
    {
        switch (it.Kind)
        {
            case Kind.KeyDown: _keys |= Bit(it.Key); break;
            case Kind.KeyUp: _keys &= ~Bit(it.Key); break;
            case Kind.Letter: _typed.Add(it.Letter); break;
            case Kind.Wheel:
                Wheel += it.Notches.Y;
                WheelAside += it.Notches.X;
                break;
            default:
                var was = Primary;
                var isDown = it.Kind == Kind.Move ? was.IsDown : it.Kind == Kind.Press;
                var wentDown = isDown && !was.IsDown;

                // The way to where the press happens doesn't belong to the new touch.
                var moved = wentDown ? Vector2.Zero : was.Moved + it.Place - was.Place;
                Primary = new Touch(it.Place, moved, isDown, wentDown, was.IsDown && !isDown);
                break;
        }
    }

    /// <summary>Turns notches of the wheel into a pinch, which takes three ticks: down, moved, up. Further notches make the next pinch.</summary>
    void AdvancePinch()
    {
        _notchesWaiting = Primary.IsDown ? 0 : _notchesWaiting + Wheel;
        if (_pinchTick == 0)
        {
            if (_notchesWaiting == 0)
                return;

            _pinchNotches = _notchesWaiting;
            _notchesWaiting = 0;
            _pinchPlace = Primary.Place;
        }

        var reach = _pinchTick == 0 ? PinchReach : PinchReach * MathF.Pow(PinchPerNotch, _pinchNotches);
        var moved = _pinchTick == 1 ? reach - PinchReach : 0;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            _touches.Add(new Touch(_pinchPlace + new Vector2(side * reach, 0), new Vector2(side * moved, 0), _pinchTick < 2, _pinchTick == 0, _pinchTick == 2));
        _pinchTick = (_pinchTick + 1) % 3;
    }
}
