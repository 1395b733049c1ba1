namespace Lampway;

/// <summary>A click beside a window closes it, but not the second of the two that have opened it.</summary>
public class ClickBeside : Component
{
    const float DeafSeconds = .5f;

    public override void Activated() => Run(Listen(Node.Get<Button>()!));

    static IEnumerable<Wait> Listen(Button ground)
    {
        ground.interactable = false;
        yield return Wait.RealSeconds(DeafSeconds);
        ground.interactable = true;
    }
}
