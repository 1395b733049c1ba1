namespace Lampway;

/// <summary>How a shooter that stands still chooses: it keeps its target until that leaves or dies, and then takes the one that came next.</summary>
public static class Sight
{
    /// <summary>After how many seconds without a target a shooter rests.</summary>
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
