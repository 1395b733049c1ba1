namespace Runtime;

/// <summary>Fades its object and everything below it, and can keep these from being tapped.</summary>
public class Group : Component, ISurrounds
{
    public float alpha = 1;
    public bool takesTaps = true;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Alpha *= Math.Clamp(alpha, 0, 1);
        below.TakesTaps &= takesTaps;
        return true;
    }
}
