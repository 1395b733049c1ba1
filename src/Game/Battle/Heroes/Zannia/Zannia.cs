namespace Lampway;

/// <summary>Zannia throws fire from her baker's peel.</summary>
public class Zannia : BallHero
{
    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageRangeType);
}
