namespace Lampway;

/// <summary>A sign on a hero's portrait while he is stunned, and on his skill button while he is stunned or silenced.</summary>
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
