namespace Runtime;

/// <summary>A widget that raises <see cref="onClick"/> when it is clicked.</summary>
public class Button : Pressable
{
    public event Action? onClick;

    /// <summary>True if its template names a method for the click. Subscriptions made in code don't count.</summary>
    public bool HasAuthoredClick => Wires?.Exists(static wire => wire.Member == nameof(onClick)) ?? false;

    private protected override void Clicked() => World.Guard(this, onClick);
}
