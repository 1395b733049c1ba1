namespace Lampway;

/// <summary>A rune: the stone of its stars with the sign of its kind, the stars themselves, and its level once it has one.</summary>
public class RuneItemUI : Component
{
    public Image img = null!, imgType = null!;
    public List<Node> stars = [];
    public Text enhanceLb = null!;

    public void SetData(RuneItem rune)
    {
        img.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneIcon(rune.Star));
        imgType.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneTypeIcon(rune.Id));
        foreach (var (index, star) in stars.Index())
            star.Active = index <= rune.Star;

        enhanceLb.text = $"+{rune.Level}";
        enhanceLb.Node.Parent!.Active = rune.Level > 0;
    }
}
