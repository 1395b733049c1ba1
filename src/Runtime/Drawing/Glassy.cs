namespace Runtime;

/// <summary>What is on and below its object turns to glass where it stands before a figure that <see cref="Puppet.staysInSight"/>.</summary>
public class Glassy : Component, ISurrounds
{
    /// <summary>The figures among it too. Else they stay as they are: a tower's crew.</summary>
    public bool figures;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Glassy = this;
        return true;
    }
}
