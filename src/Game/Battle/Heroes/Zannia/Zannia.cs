namespace Lampway;

/// <summary>She flings fire off her peel.</summary>
public class Zannia : BallHero
{
    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageRangeType);
}
