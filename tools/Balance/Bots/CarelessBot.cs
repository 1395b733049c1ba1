namespace Lampway.Balance;

/// <summary>Looks up now and then, buys whatever it thinks of wherever its eye falls, and leaves the heroes where they stand.</summary>
public sealed class CarelessBot(int seed) : Bot(seed)
{
    /// <summary>Of its moves: about every twenty seconds.</summary>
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
