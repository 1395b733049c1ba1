namespace Lampway;

/// <summary>A light on the map that dims and brightens for ever, never twice alike.</summary>
public class Twinkling : Component
{
    public Sprite target = null!;
    public float delayStart;

    /// <summary>It dims and brightens to within the range of these.</summary>
    public float minAlpha, maxAlpha = 1, alphaRange;

    /// <summary>Seconds that it rests and that it fades, each give or take its range.</summary>
    public float holdDuration, holdDurationRange, durationTranfer = 1, durationTranferRange;

    public override void Activated() => Run(Twinkle());

    IEnumerable<Wait> Twinkle()
    {
        yield return Wait.Seconds(delayStart);
        for (var isDimming = true; ; isDimming = !isDimming)
        {
            var shortfall = World.Looks.Between(0, alphaRange);
            var fade = About(durationTranfer, durationTranferRange);
            target.FadeTo(isDimming ? minAlpha + shortfall : maxAlpha - shortfall, fade);
            yield return Wait.Seconds(fade + About(holdDuration, holdDurationRange));
        }
    }

    float About(float seconds, float range) => Math.Max(World.Looks.Between(seconds - range, seconds + range), 0);
}
