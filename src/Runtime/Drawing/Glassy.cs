namespace Runtime;

/// <summary>Makes its object and all below it see-through where they hide a figure that <see cref="Puppet.staysInSight"/>.</summary>
public class Glassy : Component, ISurrounds
{
    /// <summary>If true, figures below it become see-through too. If false, they stay solid, like a tower's crew.</summary>
    public bool figures;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Glassy = this;
        return true;
    }
}
