namespace Lampway;

/// <summary>Lucius fights with a hook on a long pole, and throws spears from afar.</summary>
public class Lucius : ArcHero
{
    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageType, onArrival: null).SetFlip(!IsFlip);
}
