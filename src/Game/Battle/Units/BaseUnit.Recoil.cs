namespace Lampway;

// What a blow does to its figure. The unit itself stands its ground.
public partial class BaseUnit
{
    /// <summary>How far the head of a small one is thrown, in screen units: by what kind of blow, and by the share of its health that this takes.</summary>
    const float ByShot = 1.5f, ByBlade = 5, ByBlast = 8, ByShare = 12, AtMost = 14;

    void Recoil(CombatEvent hit, float share)
    {
        if (!hit.Attacker.Exists() || hit.AttackType is AttackType.DAMAGE_OVER_TIME or AttackType.DAMAGE_BONUS)
            return;

        var away = (Position - hit.Attacker.Position).AsVector2();
        if (away == Vector2.Zero)
            return;

        var reach = ByShare * share + hit.AttackType switch { AttackType.RANGED => ByShot, AttackType.MELEE => ByBlade, _ => ByBlast };
        var give = mySize switch { UnitSize.BOSS => .3f, UnitSize.MINIBOSS => .6f, _ => 1 };
        myAnimSkeleton?.Shove(Vector2.Normalize(away) * Math.Min(reach, AtMost) * give);
    }
}
