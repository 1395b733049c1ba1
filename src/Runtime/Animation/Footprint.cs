namespace Runtime;

/// <summary>
/// Draws a figure's shadow apart from the figure, so that the two can be on different layers. Also makes <see cref="Glassy"/> objects see-through
/// where the figure is behind them.
/// </summary>
public class Footprint : Visual
{
    public Puppet figure = null!;

    internal override Color OverallColor => figure.color;

    protected internal override void Draw(Painter painter) => figure.DrawFootprint(painter);
}
