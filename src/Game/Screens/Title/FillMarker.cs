namespace Lampway;

/// <summary>Keeps its object where the filled part of a bar ends. The bar fills from the left.</summary>
public class FillMarker : Component
{
    public Image bar = null!;
    public Box box = null!;

    public override void Activated() => Run(Ride());

    /// <summary>
    /// Moves the object at the end of each tick, after the tweens have moved the bar. In <see cref="Component.Step"/> it would lag behind.
    /// </summary>
    IEnumerable<Wait> Ride()
    {
        while (true)
        {
            box.anchorMin = box.anchorMax = new Vector2(Math.Clamp(bar.fill, 0, 1), .5f);
            yield return Wait.EndOfTick;
        }
    }
}
