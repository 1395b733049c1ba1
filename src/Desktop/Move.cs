namespace Lampway.Desktop;

/// <summary>One thing that the command line has a player do before the window opens.</summary>
abstract record Move
{
    public abstract void Make(Player player);
}

/// <param name="What">A widget, a thing on the map, or a place on it.</param>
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
