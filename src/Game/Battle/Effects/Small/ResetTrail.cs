namespace Lampway;

/// <summary>Clears trails whenever it is switched on. A trail that slept with it is clear anyway: this is for those that stayed awake.</summary>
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
