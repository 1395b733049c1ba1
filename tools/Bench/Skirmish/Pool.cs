namespace Lampway.Bench;

/// <summary>Keeps the copies of one prototype for their next use.</summary>
public sealed class Pool<T>(T prototype, Node home) where T : Component
{
    readonly Stack<T> _spare = new(128);

    /// <summary>How many are in use.</summary>
    public int Taken { get; private set; }

    public T Take(Vector3 place)
    {
        Taken++;
        var it = _spare.TryPop(out var spare) ? spare : prototype.Node.Copy(home).Get<T>()!;
        (it.Node.Position, it.Node.Active) = (place, true);
        return it;
    }

    public void Return(T it)
    {
        Taken--;
        it.Node.Active = false;
        _spare.Push(it);
    }
}
