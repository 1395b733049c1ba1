namespace Lampway;

/// <summary>What a unit is; it can be several of these. One with IGNORE_EFFECT refuses every debuff.</summary>
public enum UnitType { GROUND, FLY, TOWER, HERO, CASTER, BOSS, IGNORE_EFFECT }

public enum UnitSize { TINY, HERO, MINIBOSS, BOSS }

/// <summary>Factors for units of each size. On larger ones, some effects are drawn larger, and some shots hit from farther away.</summary>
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

    /// <summary>How much room a unit takes up, which is the same for all sizes. Not used.</summary>
    [Kept] public static float GetUnitSpaceSize(UnitSize _) => DEFAULT_UNIT_SPACE_SIZE_RADIUS;
}
