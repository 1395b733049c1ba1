namespace Lampway;

/// <summary>A light on the map that keeps dimming and brightening, each time a little differently.</summary>
public class Twinkling : Component
{
    public Sprite target = null!;
    public float delayStart;

    /// <summary>The lowest and the highest opacity. Each time, the light stops short of them by a random amount, up to `alphaRange`.</summary>
    public float minAlpha, maxAlpha = 1;

    /// <summary>The most by which the light stops short of its lowest or highest opacity, each time at random.</summary>
    public float alphaRange;

    /// <summary>How long the light rests between two fades, in seconds.</summary>
    public float holdDuration;

    /// <summary>By how many seconds a rest between two fades may be shorter or longer than <see cref="holdDuration"/>.</summary>
    public float holdDurationRange;

    /// <summary>How long the light takes to dim or to brighten, in seconds.</summary>
    public float durationTranfer = 1;

    /// <summary>By how many seconds a fade may be shorter or longer than <see cref="durationTranfer"/>.</summary>
    public float durationTranferRange;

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
