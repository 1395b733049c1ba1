namespace Runtime;

/// <summary>Tints its object and all below it, for example a landscape by the time of day.</summary>
public class Daylight : Component, ISurrounds
{
    public Color color = Color.White;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Light *= color with { A = 1 };
        return true;
    }
}
