namespace Lampway;

/// <summary>The arc of something thrown that arrives after a fixed time.</summary>
/// <param name="Gravity">Downwards, in world units per second squared.</param>
public readonly record struct Parabola(Vector3 Start, Vector3 End, float Seconds, float Gravity)
{
    /// <summary>Returns the share of the flight that is over after so many seconds: 0.5 is half.</summary>
    public float Progress(float time) => time < Seconds ? time / Seconds : 1;

    public Vector3 GetPosition(float time) => Vector3.Lerp(Start, End, Progress(time)) + Vector3.UnitY * (Gravity / 2 * time * (Seconds - time));

    /// <summary>Returns the direction of flight after so many seconds. Its length has no meaning.</summary>
    public Vector3 GetDirection(float time) => End - Start + Vector3.UnitY * (Gravity * (Seconds / 2 - time) * Seconds);
}

/// <summary>Curves from the first point, where t is 0, to the last, where t is 1. The points between them attract the curve.</summary>
public static class Bezier
{
    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, float t) => Between(Between(p0, p1, t), Between(p1, p2, t), t);

    [Kept]
    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) => Between(GetPoint(p0, p1, p2, t), GetPoint(p1, p2, p3, t), t);

    static Vector3 Between(Vector3 from, Vector3 to, float t) => Vector3.Lerp(from, to, Math.Clamp(t, 0, 1));
}
