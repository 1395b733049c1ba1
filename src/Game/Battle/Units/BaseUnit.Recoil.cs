namespace Lampway;

// How a hit moves a unit's figure. The unit itself stays where it is.
public partial class BaseUnit
{
    /// <summary>How far a hit throws back the head of a small unit, in screen units: by the kind of hit, and by the share of health lost.</summary>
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
