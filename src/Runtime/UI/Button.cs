namespace Runtime;

/// <summary>Does something when it is pressed and released.</summary>
public class Button : Pressable
{
    public event Action? onClick;

    /// <summary>Whether its file names a handler, as opposed to code subscribing one.</summary>
    public bool HasAuthoredClick => Wires?.Exists(static wire => wire.Member == nameof(onClick)) ?? false;

    private protected override void Clicked() => World.Guard(this, onClick);
}
