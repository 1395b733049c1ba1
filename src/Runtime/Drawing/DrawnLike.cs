namespace Runtime;

/// <summary>Lets another object's <see cref="Aside"/> (offset) and <see cref="Raised"/> (layer) apply to its own, for effects on units.</summary>
public class DrawnLike : Component, ISurrounds
{
    public Node? other;

    bool ISurrounds.Surround(ref Surroundings below)
    {
        if (!other.Exists())
            return true;

        foreach (var component in other.ComponentSpan)
        {
            if (component is Aside or Raised && component.IsActive)
                ((ISurrounds)component).Surround(ref below);
        }
        return true;
    }
}
