/*
 * Draws one upgrade node with its star price or level, and the line to the node after it. SetData
 * sets the resting state from the node; Shine and LightLine then play over that state and end in
 * it.
 */
namespace Lampway;

/// <summary>A node among the others: how far it is, and whether it can be opened.</summary>
public class UpgradeItemUI : Component
{
    const float LineSeconds = .25f, ShineSeconds = .5f;

    static readonly ImmutableArray<string> Levels = ["", "I", "II", "III", "IV"];

    public Image img = null!, frame = null!, imgStar = null!, line1 = null!, shine = null!;
    public Text lbStar = null!;
    public Node lineGo = null!, selected = null!, face = null!, news = null!;

    public UpgradeNode Data { get; private set; }

    public void SetData(UpgradeNode node)
    {
        Data = node;
        img.picture = node.Picture;
        imgStar.picture = node.Star;
        img.look = frame.look = node.IsOpen || node.CanOpen ? Look.Normal : Look.Grey;
        news.Active = node.CanOpen;

        imgStar.Node.Active = !node.IsOpen;
        lbStar.align = node.IsOpen ? Align.Centre : Align.Right;
        // A closed node shows the stars it needs. An open one at level 2 shows "II", and from
        // level 5, past the end of Levels, the text for the maximum.
        lbStar.text = !node.IsOpen ? $"{node.Stars}" : node.Level < Levels.Length ? Levels[node.Level] : LocalizeUtils.GetText(LocalizeKey.UPGRADE_MAX);

        lineGo.Active = node.Place < ConfigStatics.UPGRADE_MAX_NUMBER - 1;
        line1.fill = (node with { Place = node.Place + 1 }).IsOpen ? 1 : 0;
    }

    /// <summary>It was raised just now.</summary>
    public void Shine()
    {
        face.Punch(.25f, ShineSeconds).RealTime();
        shine.Node.Active = true;
        // The last fade left it at 0, so without this a second shine would stay invisible.
        SceneUtils.SetAlpha(shine, 1);
        shine.FadeTo(0, ShineSeconds).Ease(Ease.InQuad).RealTime().OnDone(() => shine.Node.Active = false);
    }

    /// <summary>The next node was opened just now.</summary>
    public void LightLine()
    {
        line1.fill = 0;
        line1.FillTo(1, LineSeconds).RealTime();
    }
}
