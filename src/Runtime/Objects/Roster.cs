using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// The active components that a phase of the tick visits, oldest first. A component joins whenever it is activated
/// and needn't leave. The roster must be visited every tick, or those who joined pile up.
/// </summary>
sealed class Roster<T> where T : Component
{
    readonly List<T> _members = [];
    readonly List<T> _joining = [];

    public void Add(T component) => _joining.Add(component);

    /// <summary>Those active now. Callbacks may switch others off meanwhile, so a loop asks each for <c>IsActive</c> again.</summary>
    public ReadOnlySpan<T> Active()
    {
        foreach (var component in _joining)
        {
            var place = CollectionsMarshal.AsSpan(_members).BinarySearch(new Age(component.Serial));
            if (place < 0)
                _members.Insert(~place, component);
        }
        _joining.Clear();
        _members.RemoveAll(static component => !component.IsAwake || component.IsDestroyed);
        return CollectionsMarshal.AsSpan(_members);
    }

    readonly struct Age(long serial) : IComparable<T>
    {
        public int CompareTo(T? other) => serial.CompareTo(other!.Serial);
    }
}
