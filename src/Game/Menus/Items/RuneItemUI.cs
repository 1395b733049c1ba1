namespace Lampway;

/// <summary>A place for a rune: the stone of its stars with the sign of its kind, the stars themselves, and its level once it has one.</summary>
public class RuneItemUI : Component
{
    /// <summary>All that is seen of a rune. An empty place hides it.</summary>
    public Node body = null!;
    public Image img = null!, imgType = null!;
    public List<Node> stars = [];
    public Text enhanceLb = null!;
    public RuneGlow glow = null!;

    public RuneItem? Data { get; private set; }

    public virtual void SetData(RuneItem? rune)
    {
        Data = rune;
        body.Active = rune != null;
        if (rune == null)
            return;

        glow.SetData(rune);
        img.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneIcon(rune.Star));
        imgType.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneTypeIcon(rune.Id));
        foreach (var (index, star) in stars.Index())
            star.Active = index <= rune.Star;

        enhanceLb.text = $"+{rune.Level}";
        enhanceLb.Node.Parent!.Active = rune.Level > 0;
    }
}
