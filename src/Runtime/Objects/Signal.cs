namespace Runtime;

/// <summary>Works like an event, but makes hardly any garbage when listeners come and go, if they keep their handlers in fields.</summary>
public sealed class Signal
{
    Listeners<Action> _listeners = new(room: 0);

    public bool IsEmpty => _listeners.IsEmpty;

    public void operator +=(Action listener) => _listeners.Add(listener);

    public void operator -=(Action listener) => _listeners.Remove(listener);

    /// <summary>Adds a listener at the end. If it is already there, it is only moved, so that it isn't called twice.</summary>
    public void PutLast(Action listener) => _listeners.PutLast(listener);

    public void Raise() => _listeners.Raise(static (listener, _) => listener(), 0);

    public void Clear() => _listeners.Clear();
}

/// <summary>A <see cref="Signal"/> that passes a value to its listeners. For several values, use a record struct.</summary>
/// <param name="room">How many listeners fit before the list must grow.</param>
public sealed class Signal<T>(int room = 0)
{
    Listeners<Action<T>> _listeners = new(room);

    public bool IsEmpty => _listeners.IsEmpty;

    public void operator +=(Action<T> listener) => _listeners.Add(listener);

    public void operator -=(Action<T> listener) => _listeners.Remove(listener);

    /// <inheritdoc cref="Signal.PutLast"/>
    public void PutLast(Action<T> listener) => _listeners.PutLast(listener);

    public void Raise(T value) => _listeners.Raise(static (listener, value) => listener(value), value);

    public void Clear() => _listeners.Clear();
}

/// <summary>The listeners of a signal. One that leaves while they are being called is only marked, and removed afterwards.</summary>
struct Listeners<TListener>(int room) where TListener : Delegate
{
    const long Never = long.MaxValue;

    // How many times as long a full list of listeners becomes. Most signals have one or two, but a unit under many effects has many.
    const int Growth = 4;

    (TListener Listener, long LastRaise)[] _places = room > 0 ? new (TListener, long)[room] : [];
    int _count, _leaving, _depth;
    long _raises;

    public readonly bool IsEmpty => _count == _leaving;

    public void Add(TListener listener)
    {
        if (_count == _places.Length)
            Array.Resize(ref _places, Math.Max(2, _count * Growth));
        _places[_count++] = (listener, Never);
    }

    public void Remove(TListener listener)
    {
        for (var i = _count - 1; i >= 0; i--)
        {
            if (_places[i].LastRaise == Never && _places[i].Listener.Equals(listener))
            {
                Mark(i);
                break;
            }
        }
        Tidy();
    }

    public void PutLast(TListener listener)
    {
        Remove(listener);
        Add(listener);
    }

    public void Clear()
    {
        for (var i = 0; i < _count; i++)
        {
            if (_places[i].LastRaise == Never)
                Mark(i);
        }
        Tidy();
    }

    public void Raise<T>(Action<TListener, T> call, T value)
    {
        var raise = ++_raises;
        var count = _count;
        _depth++;
        try
        {
            for (var i = 0; i < count; i++)
            {
                if (_places[i].LastRaise >= raise)
                    call(_places[i].Listener, value);
            }
        }
        finally
        {
            _depth--;
            Tidy();
        }
    }

    void Mark(int place)
    {
        _places[place].LastRaise = _raises;
        _leaving++;
    }

    void Tidy()
    {
        if (_leaving == 0 || _depth > 0)
            return;

        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_places[i].LastRaise == Never)
                _places[kept++] = _places[i];
        }
        Array.Clear(_places, kept, _count - kept);
        _count = kept;
        _leaving = 0;
    }
}
