namespace Lampway;

/// <summary>One upgrade in the tree, with its level and a sign that shows what can be done with it.</summary>
public class UpgradeItemUI : Component
{
    const float LineSeconds = .25f, ShineSeconds = .5f, Paleness = .35f;

    public Image img = null!, tile = null!, imgStar = null!, line1 = null!, level = null!, shine = null!;
    public Text lbStar = null!, stars = null!;
    public Node lineGo = null!, selected = null!, face = null!, gap = null!, pips = null!, plate = null!;

    /// <summary>The signs, one for each <see cref="UpgradeSign"/>.</summary>
    public List<Image> signs = [];

    public UpgradeNode Data { get; private set; }

    /// <param name="colour">The colour of the upgrade's row.</param>
    public void SetData(UpgradeNode node, Color colour)
    {
        Data = node;
        tile.color = colour;
        img.picture = node.Picture;
        (img.look, img.color) = node.IsOpen || node.IsNext ? (Look.Normal, Color.White) : (Look.Grey, Color.Mix(colour, Color.White, Paleness));
        gap.Active = !node.IsOpen;
        pips.Active = node.IsOpen;
        plate.Active = !node.IsOpen;
        level.fill = (float)node.Level / ConfigStatics.LimitItemUpgradeLevel;
        imgStar.picture = node.Star;
        imgStar.look = img.look;
        stars.text = $"{node.Stars}";
        lbStar.text = GetItemLevel(node.Level);

        signs[(int)UpgradeSign.Stars].picture = node.Star;
        foreach (var (sign, it) in signs.Index())
            it.Node.Active = (UpgradeSign)sign == node.Sign;

        lineGo.Active = node.Place < ConfigStatics.UPGRADE_MAX_NUMBER - 1;
        line1.fill = (node with { Place = node.Place + 1 }).IsOpen ? 1 : 0;
    }

    public static string GetItemLevel(int level) => level switch
    {
        2 => "II",
        3 => "III",
        4 => "IV",
        ConfigStatics.LimitItemUpgradeLevel => LocalizeUtils.GetText(LocalizeKey.UPGRADE_MAX),
        _ => "I",
    };

    /// <summary>Called when the upgrade has gained a level. Animates it.</summary>
    public void Shine()
    {
        face.Punch(.25f, ShineSeconds).RealTime();
        shine.Node.Active = true;
        SceneUtils.SetAlpha(shine, 1);
        shine.FadeTo(0, ShineSeconds).Ease(Ease.InQuad).RealTime().OnDone(() => shine.Node.Active = false);
    }

    /// <summary>Called when the next upgrade has got its first level. Animates the line to it.</summary>
    public void LightLine()
    {
        line1.fill = 0;
        line1.FillTo(1, LineSeconds).RealTime();
    }
}
