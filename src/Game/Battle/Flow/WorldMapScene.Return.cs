namespace Lampway;

// What the world map must know about earlier battles. Static, because the map is unloaded during a battle.
public partial class WorldMapScene
{
    /// <summary>True from the result of a tournament battle until the world map has opened, which then may show the tournament.</summary>
    public static readonly PerWorld<bool> CanShowTournament = new(() => false);

    /// <summary>True from a victory in the Halloween feast until the world map has opened, which then may show the feast.</summary>
    public static readonly PerWorld<bool> CanShowHalloweenMap = new(() => false);

    /// <summary>Keeps the Christmas feast from opening by itself while energy is left: true from a victory there until the game is closed.</summary>
    public static readonly PerWorld<bool> CanShowChristmasMap = new(() => false);
}
