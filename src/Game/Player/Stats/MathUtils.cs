namespace Lampway;

/// <summary>Distances, angles, quick sines, and hits that pierce a defence.</summary>
public static class MathUtils
{
    [Kept] public const float DOUBLE_PI = float.Tau, HALF_PI = float.Pi / 2;

    /// <summary>The armour or resistance that halves a hit.</summary>
    public const float HalvingDefense = 100;

    /// <summary>Depth counts too.</summary>
    public static bool IsSmallerThanRange(Vector3 position1, Vector3 position2, float range) => Vector3.DistanceSquared(position1, position2) < range * range;

    public static bool IsInCircleRange(Vector3 positionCurrent, Vector3 position, float range) =>
        Vector2.DistanceSquared(positionCurrent.AsVector2(), position.AsVector2()) < range * range;

    /// <summary>Whether it lies outside the map, which reaches so far from the middle. A limit of 0 means that there is no outside.</summary>
    public static bool CheckLimitPositionMap(Vector3 position, float limitWidth, float limitHeight) =>
        limitWidth != 0 && limitHeight != 0 && (Math.Abs(position.X) > limitWidth || Math.Abs(position.Y) > limitHeight);

    /// <summary>In degrees: how far a thing that points right must turn to point that way.</summary>
    public static float AngleOf(Vector2 heading) => float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X));

    /// <summary>Right to a thousandth, for up to one and a half turns either way.</summary>
    [Kept]
    public static float FastSin(float angle)
    {
        angle = WithinHalfATurn(angle);
        var parabola = 4 / float.Pi * angle - 4 / (float.Pi * float.Pi) * angle * Math.Abs(angle);
        return parabola + 0.225f * (parabola * Math.Abs(parabola) - parabola);
    }

    /// <inheritdoc cref="FastSin"/>
    [Kept] public static float FastCos(float angle) => FastSin(WithinHalfATurn(angle) + HALF_PI);

    /// <summary>What gets through a defence: 100 halves it, and one below 0 adds to it, never quite doubling it.</summary>
    public static float GetDamageThrough(float damage, float defense) => defense >= 0
        ? damage * HalvingDefense / (defense + HalvingDefense)
        : damage * (2 - HalvingDefense / (HalvingDefense - defense));

    /// <summary>So much more, that the armour then takes from it as though it were less by that share.</summary>
    public static float GetDamageIgnoreArmor(float damage, float armor, float ignorePercent) =>
        damage <= 0 ? damage : damage * (Math.Abs(armor) + HalvingDefense) / (HalvingDefense + Math.Abs(armor) * (1 - ignorePercent));

    public static float GetDamageIgnoreResistance(float damage, float resistance, float ignorePercent) => GetDamageIgnoreArmor(damage, resistance, ignorePercent);

    static float WithinHalfATurn(float angle) => angle < -float.Pi ? angle + DOUBLE_PI : angle > float.Pi ? angle - DOUBLE_PI : angle;
}
