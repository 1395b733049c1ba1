namespace Lampway;

/// <summary>What a unit is; one unit may be several of these. IGNORE_EFFECT refuses every debuff.</summary>
public enum UnitType { GROUND, FLY, TOWER, HERO, CASTER, BOSS, IGNORE_EFFECT }

public enum UnitSize { TINY, HERO, MINIBOSS, BOSS }

/// <summary>How large the effects on a unit are drawn.</summary>
public static class UnitSizeConstants
{
    public const float TINY = 1.4f, HERO_SIZE = 1.5f, MINI_BOSS = 2.5f, BOSS = 3;
    [Kept] public const float DEFAULT_UNIT_SPACE_SIZE_RADIUS = 0.5f;

    public static float GetUnitSize(UnitSize unitSize) => unitSize switch
    {
        UnitSize.TINY => TINY,
        UnitSize.HERO => HERO_SIZE,
        UnitSize.MINIBOSS => MINI_BOSS,
        UnitSize.BOSS => BOSS,
        _ => 1,
    };

    /// <summary>All sizes take up the same room.</summary>
    [Kept] public static float GetUnitSpaceSize(UnitSize _) => DEFAULT_UNIT_SPACE_SIZE_RADIUS;
}
