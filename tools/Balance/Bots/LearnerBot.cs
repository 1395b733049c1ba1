namespace Lampway.Balance;

/// <summary>
/// Plays a map as most do the first time: knows what towers are for, but has its eyes on the fight, builds when it remembers its gold,
/// and seldom on the best spot. It aims skills at where enemies are, and not at where they will be.
/// </summary>
public class LearnerBot(int seed) : SensibleBot(seed, doubt: .5f)
{
    /// <summary>Of its moves, it makes one in so many: every ten seconds.</summary>
    const int LooksUp = 20;

    int _moves;

    /// <summary>It has to look for the portrait first.</summary>
    protected override float SecondsToAnswer => 1.75f;

    /// <summary>It takes a quiet lamp for a safe one.</summary>
    protected override bool IsSafe => SecondsOfCalm > 0;

    public override void Move()
    {
        if (Battle.CurrentWave == 0 || ++_moves % LooksUp == 0)
            base.Move();
        else
            TryLeadOutOfDanger();   // right where its eyes are
    }

    protected override Vector3 Foresee(BaseEnemy enemy, float seconds) => enemy.Position;
}
