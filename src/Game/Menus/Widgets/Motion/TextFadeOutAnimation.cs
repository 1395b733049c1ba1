namespace Lampway;

/// <summary>A text that fades each time it is shown, coloured words and all.</summary>
[Kept]
public class TextFadeOutAnimation : Component
{
    public float timeLife = 1;

    public override void Activated()
    {
        var look = Node.Get<Group>() ?? Node.Add<Group>();
        look.alpha = 1;
        look.FadeTo(0, timeLife);
    }
}
