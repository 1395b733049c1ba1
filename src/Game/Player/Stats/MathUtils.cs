namespace Lampway;

/// <summary>Distances, angles, fast sines, and how armour and resistance reduce damage.</summary>
public static class MathUtils
{
    [Kept] public const float DOUBLE_PI = float.Tau, HALF_PI = float.Pi / 2;

    /// <summary>The armour or resistance that halves damage.</summary>
    public const float HalvingDefense = 100;

    /// <summary>True if the distance of two positions, with their depth included, is less than the range.</summary>
    public static bool IsSmallerThanRange(Vector3 position1, Vector3 position2, float range) => Vector3.DistanceSquared(position1, position2) < range * range;

    public static bool IsInCircleRange(Vector3 positionCurrent, Vector3 position, float range) =>
        Vector2.DistanceSquared(positionCurrent.AsVector2(), position.AsVector2()) < range * range;

    /// <summary>True if the position is outside the map, which extends this far from its centre. If a limit is 0, nothing is outside.</summary>
    public static bool CheckLimitPositionMap(Vector3 position, float limitWidth, float limitHeight) =>
        limitWidth != 0 && limitHeight != 0 && (Math.Abs(position.X) > limitWidth || Math.Abs(position.Y) > limitHeight);

    /// <summary>The angle of a direction in degrees, from −180 to 180. 0 is to the right, 90 is up.</summary>
    public static float AngleOf(Vector2 heading) => float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X));

    /// <summary>A fast approximation of the sine, off by 0.0011 at most. The angle is in radians, up to one and a half turns either way.</summary>
    [Kept]
    public static float FastSin(float angle)
    {
        angle = WithinHalfATurn(angle);
        var parabola = 4 / float.Pi * angle - 4 / (float.Pi * float.Pi) * angle * Math.Abs(angle);
        return parabola + 0.225f * (parabola * Math.Abs(parabola) - parabola);
    }

    /// <summary>A fast approximation of the cosine, for the same angles and as exact as <see cref="FastSin"/>.</summary>
    [Kept] public static float FastCos(float angle) => FastSin(WithinHalfATurn(angle) + HALF_PI);

    /// <summary>The damage that is left after armour or resistance. 100 halves it. Values below 0 increase it, to less than double.</summary>
    public static float GetDamageThrough(float damage, float defense) => defense >= 0
        ? damage * HalvingDefense / (defense + HalvingDefense)
        : damage * (2 - HalvingDefense / (HalvingDefense - defense));

    /// <summary>Raises damage so that a fraction of the target's armour won't reduce it. Armour of -50 raises it as much as 50.</summary>
    public static float GetDamageIgnoreArmor(float damage, float armor, float ignorePercent) =>
        damage <= 0 ? damage : damage * (Math.Abs(armor) + HalvingDefense) / (HalvingDefense + Math.Abs(armor) * (1 - ignorePercent));

    public static float GetDamageIgnoreResistance(float damage, float resistance, float ignorePercent) => GetDamageIgnoreArmor(damage, resistance, ignorePercent);

    static float WithinHalfATurn(float angle) => angle < -float.Pi ? angle + DOUBLE_PI : angle > float.Pi ? angle - DOUBLE_PI : angle;
}
