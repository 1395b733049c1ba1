namespace Lampway;

/// <summary>A light on the map that keeps dimming and brightening, each time a little differently.</summary>
public class Twinkling : Component
{
    public Sprite target = null!;
    public float delayStart;

    /// <summary>The lowest and highest opacity. The light stops short of them by a random amount, at most alphaRange.</summary>
    public float minAlpha, maxAlpha = 1, alphaRange;

    /// <summary>How long the light rests and how long it fades, in seconds, each with its largest random deviation.</summary>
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
