namespace Lampway;

/// <summary>He throws the spear that he strikes with.</summary>
public class Lucius : ArcHero
{
    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageType, onArrival: null).SetFlip(!IsFlip);
}
