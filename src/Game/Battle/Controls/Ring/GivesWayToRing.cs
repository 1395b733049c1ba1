namespace Lampway;

/// <summary>Lets controls fade and take no taps while the ring lies over them.</summary>
public class GivesWayToRing : Component
{
    const float FadedAlpha = .15f, FadeSeconds = .12f;

    public Box box = null!;
    public Group fader = null!;

    public override void Step()
    {
        var isCovered = !TowerOption.IsNull && TowerOption.Instance.IsOpen && !TowerOption.Instance.Area.Within(box.WorldArea).IsEmpty;
        if (fader.takesTaps != isCovered)
            return;

        fader.takesTaps = !isCovered;
        fader.FadeTo(isCovered ? FadedAlpha : 1, FadeSeconds).RealTime();
    }
}
