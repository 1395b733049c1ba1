namespace Runtime;

/// <summary>The shadow of a figure that is itself drawn in front of others. Also keeps <see cref="Glassy"/> things from hiding that figure.</summary>
public class Footprint : Visual
{
    public Puppet figure = null!;

    internal override Color OverallColor => figure.color;

    protected internal override void Draw(Painter painter) => figure.DrawFootprint(painter);
}
