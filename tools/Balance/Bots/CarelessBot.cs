namespace Lampway.Balance;

/// <summary>Acts now and then, buys anything on any spot, and never moves the heroes.</summary>
public sealed class CarelessBot(int seed) : Bot(seed)
{
    /// <summary>The chance that it acts, twice a second. So it acts about every twenty seconds.</summary>
    const double LooksUp = .025;

    public override void Move()
    {
        if (Battle.CurrentWave > 0 && Dice.NextDouble() > LooksUp)
            return;

        var spot = AnyOf(Spots);
        if ((spot.myTower == null ? Offered : Upgrades(spot)) is { Count: > 0 } choices)
            Buy(OfTower(spot, AnyOf(choices)));
        else if (Lessons(spot) is { Count: > 0 } lessons)
            Buy(AnyOf(lessons));
        CallFirstWave();
    }
}
