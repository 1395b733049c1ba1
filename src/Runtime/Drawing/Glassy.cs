namespace Runtime;

/// <summary>Makes its object and what is below it see-through where a figure that should stay in sight, like a hero, is behind it.</summary>
public class Glassy : Component, ISurrounds
{
    /// <summary>If true, figures on its object or below it become see-through too. If false, they stay solid, like the archers on a tower.</summary>
    public bool figures;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        below.Glassy = this;
        return true;
    }
}
