namespace Lampway;

/// <summary>How a shooter that stands still chooses its target: the living enemy that has been in range the longest.</summary>
public static class Sight
{
    /// <summary>For how many seconds a shooter must be ready, but without a target, before it turns round to face the player.</summary>
    public const float RestSeconds = 1;

    public static void Notice(this BaseUnit shooter, BaseUnit enemy)
    {
        shooter.enemyInSight.Add(enemy);
        shooter.target = shooter.FirstInSight();
    }

    public static void LoseSightOf(this BaseUnit shooter, BaseUnit enemy)
    {
        shooter.enemyInSight.Remove(enemy);
        shooter.target = shooter.FirstInSight();
    }

    /// <summary>Turns a shooter round if it has its back to the player.</summary>
    public static void Rest(this BaseUnit shooter)
    {
        if (!shooter.isDown)
            return;

        shooter.isDown = false;
        shooter.PlayIdleAnim();
    }

    public static BaseUnit? FirstInSight(this BaseUnit shooter)
    {
        foreach (var enemy in shooter.enemyInSight)
        {
            if (enemy.IsValidTarget)
                return enemy;
        }
        return null;
    }
}
