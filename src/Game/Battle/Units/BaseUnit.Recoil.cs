namespace Lampway;

// How a hit moves a unit's figure. The unit itself stays where it is.
public partial class BaseUnit
{
    /// <summary>How far even the weakest shot throws back a unit's head, in screen units. Less for large units.</summary>
    const float ByShot = 1.5f;

    /// <summary>How far even the weakest melee blow throws back a unit's head, in screen units. Less for large units.</summary>
    const float ByBlade = 5;

    /// <summary>How far even the weakest blast throws back a unit's head, in screen units. Less for large units.</summary>
    const float ByBlast = 8;

    /// <summary>Added to how far a hit throws back a unit's head, times the share of full health that the hit takes, in screen units.</summary>
    const float ByShare = 12;

    /// <summary>The farthest that a hit throws back a head, in screen units.</summary>
    const float AtMost = 14;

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
