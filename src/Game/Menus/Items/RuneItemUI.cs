namespace Lampway;

/// <summary>Shows a rune: a stone that depends on its stars, the sign of its kind, the stars themselves, and its level if above 0.</summary>
public class RuneItemUI : Component
{
    /// <summary>Everything that is visible of a rune. Hidden while the place is empty.</summary>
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
