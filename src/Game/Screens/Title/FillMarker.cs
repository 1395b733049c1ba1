namespace Lampway;

/// <summary>Rides the end of the bar that it lies on, as that fills from the left.</summary>
public class FillMarker : Component
{
    public Image bar = null!;
    public Box box = null!;

    public override void Activated() => Run(Ride());

    /// <summary>At the end of each tick, when tweens have moved the bar: a step would lag behind.</summary>
    IEnumerable<Wait> Ride()
    {
        while (true)
        {
            box.anchorMin = box.anchorMax = new Vector2(Math.Clamp(bar.fill, 0, 1), .5f);
            yield return Wait.EndOfTick;
        }
    }
}
