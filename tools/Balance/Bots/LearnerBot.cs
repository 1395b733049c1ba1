namespace Lampway.Balance;

/// <summary>
/// Plays a map as most do the first time: knows what towers are for, but has its eyes on the fight, builds when it remembers its gold,
/// and seldom on the best spot.
/// </summary>
public sealed class LearnerBot(int seed) : SensibleBot(seed, doubt: .7f)
{
    /// <summary>Of its moves: about every eight seconds.</summary>
    const double LooksUp = .06;

    public override void Move()
    {
        if (Battle.CurrentWave == 0 || Dice.NextDouble() < LooksUp)
            base.Move();
    }
}
