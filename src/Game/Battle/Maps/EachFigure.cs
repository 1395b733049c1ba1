namespace Lampway;

/// <summary>Puts an object, such as a fire, on each figure of one kind on the map, whatever its skin.</summary>
public class EachFigure : Component
{
    /// <summary>Which figures on the map get an object, such as a fire: the name of their file, for example "land/gatelamp".</summary>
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
