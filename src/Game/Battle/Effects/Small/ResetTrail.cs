namespace Lampway;

/// <summary>Clears trails whenever it is switched on. Only needed for trails that stay active while it is off: others start empty anyway.</summary>
[Kept]
public class ResetTrail : Component
{
    public List<Trail> listTrail = [];

    public override void Activated()
    {
        foreach (var trail in listTrail)
            trail.Clear();
    }
}
