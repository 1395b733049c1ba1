namespace Lampway;

/// <summary>Lights all gate lamps of a map whose roads end at more than one.</summary>
public class GateLamps : Component
{
    public string skin = "land/gatelamp";

    /// <summary>Goes below each.</summary>
    public GateLamp fire = null!;

    public override void Created()
    {
        List<Puppet> figures = [];
        Node.GetAll(figures);
        foreach (var lamp in figures.Where(figure => figure.skin == skin))
            fire.CreateInstance(lamp.Node);
    }
}
