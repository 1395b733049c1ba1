namespace Lampway;

/// <summary>Clears the listed trails whenever its object is switched on.</summary>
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
