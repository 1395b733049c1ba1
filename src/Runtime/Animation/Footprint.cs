namespace Runtime;

/// <summary>The shadow of a figure that is itself drawn in front of others. What is <see cref="Glassy"/> and stands before it turns clear for it all the same.</summary>
public class Footprint : Visual
{
    public Puppet figure = null!;

    internal override Color OverallColor => figure.color;

    protected internal override void Draw(Painter painter) => figure.DrawFootprint(painter);
}
