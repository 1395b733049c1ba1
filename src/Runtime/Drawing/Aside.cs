namespace Runtime;

/// <summary>Draws all that is on and below its object so far from where it is. For everything but the eye it stays there.</summary>
public class Aside : Component, ISurrounds
{
    /// <summary>World units.</summary>
    public Vector3 by;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Aside += by;
        return true;
    }
}
