namespace Lampway.Desktop;

/// <summary>Something that the command line makes the player do before the window shows anything.</summary>
abstract record Move
{
    public abstract void Make(Player player);
}

/// <summary>Taps a widget, or a thing or place on the map.</summary>
/// <param name="What">The name of a widget or of a thing on the map, or a place on the map in world units, like <c>2.5,-1</c>.</param>
sealed record Tap(string What) : Move
{
    public override void Make(Player player)
    {
        if (What.Split(',') is [var across, var up] && float.TryParse(across, out var x) && float.TryParse(up, out var y))
            player.Map.Tap(x, y);
        else
            (player.Map.Holds(What) ? player.Map : player.Screen).Tap(What);
    }
}

sealed record Rest(float Seconds) : Move
{
    public override void Make(Player player) => player.Step(Seconds);
}
