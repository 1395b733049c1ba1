namespace Lampway.Balance;

/// <summary>
/// Plays a map as most people do the first time: knows what towers are for, but watches the fight, only sometimes remembers to build, and rarely picks
/// the best spot. It aims skills at where enemies are, not at where they will be.
/// </summary>
public class LearnerBot(int seed) : SensibleBot(seed, doubt: .5f)
{
    /// <summary>It buys and gives orders only in one of so many calls of <see cref="Move"/>: every ten seconds.</summary>
    const int LooksUp = 20;

    int _moves;

    /// <summary>Seconds until it leads a hero out of a marked area. More than for others, because it has to find the hero's portrait first.</summary>
    protected override float SecondsToAnswer => 1.75f;

    /// <summary>True if no enemy is close to the lamp. Always false in the first three minutes.</summary>
    protected override bool IsSafe => SecondsOfCalm > 0;

    public override void Move()
    {
        if (Battle.CurrentWave == 0 || ++_moves % LooksUp == 0)
            base.Move();
        else
            TryLeadOutOfDanger();   // it notices marked areas at any time, because it watches the fight
    }

    protected override Vector3 Foresee(BaseEnemy enemy, float seconds) => enemy.Position;
}
