namespace Lampway.Balance;

/// <summary>
/// Plays a map as most people do the first time: knows what towers are for, but watches the fight, only sometimes remembers to build, and rarely picks
/// the best spot. It aims skills at where enemies are, not at where they will be.
/// </summary>
public class LearnerBot(int seed) : SensibleBot(seed, doubt: .5f)
{
    /// <summary>It looks at its gold only once in so many moves: every ten seconds.</summary>
    const int LooksUp = 20;

    int _moves;

    /// <summary>Longer than usual, because it has to find the hero's portrait first.</summary>
    protected override float SecondsToAnswer => 1.75f;

    /// <summary>True as soon as no enemy is close to the lamp.</summary>
    protected override bool IsSafe => SecondsOfCalm > 0;

    public override void Move()
    {
        if (Battle.CurrentWave == 0 || ++_moves % LooksUp == 0)
            base.Move();
        else
            TryLeadOutOfDanger();   // it notices these marks even between its moves, because it watches the fight
    }

    protected override Vector3 Foresee(BaseEnemy enemy, float seconds) => enemy.Position;
}
