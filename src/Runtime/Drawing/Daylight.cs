namespace Runtime;

/// <summary>Multiplies the colours of all that is on and below its object: the hour of a whole landscape in one value.</summary>
public class Daylight : Component, ISurrounds
{
    public Color color = Color.White;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Light *= color with { A = 1 };
        return true;
    }
}
