namespace Lampway;

/// <summary>Fades a text out each time it is shown, including its coloured words.</summary>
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
