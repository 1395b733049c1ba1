namespace Lampway;

/// <summary>Lets a control fade and take no taps while the ring lies over it.</summary>
public class GivesWayToRing : Component
{
    const float FadedAlpha = .15f, FadeSeconds = .12f;

    /// <summary>Its offset must be its middle on the screen.</summary>
    public Box box = null!;
    public Group fader = null!;

    public override void Step()
    {
        var isCovered = !TowerOption.IsNull && TowerOption.Instance.IsOpen
            && !TowerOption.Instance.Area.Within(new(box.offset - box.size / 2, box.offset + box.size / 2)).IsEmpty;
        if (fader.takesTaps != isCovered)
            return;

        fader.takesTaps = !isCovered;
        fader.FadeTo(isCovered ? FadedAlpha : 1, FadeSeconds).RealTime();
    }
}
