namespace Runtime;

/// <summary>Draws its object and all below it at an offset, without changing their real position.</summary>
public class Aside : Component, ISurrounds
{
    /// <summary>How far from its real position the object is drawn, in world units.</summary>
    public Vector3 by;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Aside += by;
        return true;
    }
}
