namespace Lampway;

/// <summary>Puts a part below each figure of one kind, in whatever skin, where the scenery has several by that name.</summary>
public class EachFigure : Component
{
    /// <summary>As its figure file is called: "land/gatelamp".</summary>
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
