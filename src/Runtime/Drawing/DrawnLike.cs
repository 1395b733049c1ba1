namespace Runtime;

/// <summary>Draws its object and all below it with the offset and layer of another object, so that what a figure wears stays on it.</summary>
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
