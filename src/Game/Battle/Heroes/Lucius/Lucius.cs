namespace Lampway;

/// <summary>Lucius fights with a spear, which he also throws.</summary>
public class Lucius : ArcHero
{
    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageType, onArrival: null).SetFlip(!IsFlip);
}
