namespace Lampway;

/// <summary>Lies on a hero's button for as long as something keeps the hero from obeying it.</summary>
public class HeldSign : Component
{
    Func<bool> _holds = null!;

    public override void Step() => Node.Active = _holds();

    public void ShowWhile(Func<bool> holds)
    {
        if (!Node.Active)
            Node.Punch(.3f, .3f);
        _holds = holds;
        Node.Active = true;
    }
}
