namespace Lampway;

public partial class WorldMapScene
{
    /// <summary>From which battle the player comes, for the map to answer to. It is unloaded before a battle, and they aren't.</summary>
    public static readonly PerWorld<bool> CanShowTournament = new(() => false), CanShowHalloweenMap = new(() => false), CanShowChristmasMap = new(() => false);
}
