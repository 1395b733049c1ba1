namespace Lampway;

/// <summary>Adds a part to each figure of one kind on the map, whatever its skin.</summary>
public class EachFigure : Component
{
    /// <summary>The name of the figure's file, such as "land/gatelamp".</summary>
    public string figure = "";
    public Node gets = null!;

    public override void Created()
    {
        List<Puppet> figures = [];
        Node.GetAll(figures);
        foreach (var one in figures.Where(it => it.skin == figure || it.skin.StartsWith(figure + "/")))
            gets.Copy(one.Node);
    }
}
