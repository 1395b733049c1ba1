namespace Lampway;

public partial class WorldMapScene
{
    /// <summary>Set after a battle, to tell the world map where the player comes from. Static, because the map is unloaded during a battle.</summary>
    public static readonly PerWorld<bool> CanShowTournament = new(() => false), CanShowHalloweenMap = new(() => false), CanShowChristmasMap = new(() => false);
}
