namespace Lampway.Balance;

/// <summary>Plays like <see cref="SensibleBot"/>, but builds only on the half of the spots that is nearest to a lamp.</summary>
public sealed class HuddlerBot(int seed) : SensibleBot(seed)
{
    protected override IEnumerable<TowerPointController> Ground =>
        field ??= [.. Spots.OrderBy(spot => Roads.Min(road => Vector3.Distance(road.wayPoint[0].points[^1], spot.Position))).Take(Spots.Count / 2)];
}
