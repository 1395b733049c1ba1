namespace Runtime;

/// <summary>Sets the opacity of everything below it, and whether that can be tapped.</summary>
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
