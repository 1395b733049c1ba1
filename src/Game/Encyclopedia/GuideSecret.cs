namespace Lampway;

/// <summary>A picture of something that the player may not have found yet. Until then he sees its shadow, and a question mark.</summary>
public class GuideSecret : Component
{
    public Visual picture = null!;
    public Node questionMark = null!;
    public Color shadow;

    public void Reveal(bool isKnown)
    {
        (picture.look, picture.color) = isKnown ? (Look.Normal, Color.White) : (Look.Solid, shadow);
        questionMark.Active = !isKnown;
    }
}
