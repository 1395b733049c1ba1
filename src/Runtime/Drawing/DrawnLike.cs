namespace Runtime;

/// <summary>Draws what is on and below its object as far aside and in front as that of another one: what somebody wears stays on him.</summary>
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
