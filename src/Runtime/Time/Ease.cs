namespace Runtime;

/// <summary>How fast a value changes over time. <c>In</c> makes the beginning gradual, <c>Out</c> the end.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InExpo, OutExpo, InOutExpo,
    InBack, OutBack, InOutBack,
}

public static class Easing
{
    const float Overshoot = 1.70158f;   // makes Back curves go up to a tenth of the change past the first value, the last one or both

    /// <summary>How much of a change is done after this share of its time. Exactly 0 at the beginning, and exactly 1 at the end.</summary>
    public static float At(this Ease ease, float part)
    {
        if (ease == Ease.Linear || part is <= 0 or >= 1)
            return Math.Clamp(part, 0, 1);

        // There is one curve for each family: Out is In played backwards, and InOut is both, each in half the time.
        var form = (ease - Ease.InSine) % 3;
        var family = ease - form;
        return form switch
        {
            0 => In(family, part),
            1 => 1 - In(family, 1 - part),
            _ => part < .5f ? In(family, 2 * part) / 2 : 1 - In(family, 2 - 2 * part) / 2,
        };
    }

    static float In(Ease family, float x) => family switch
    {
        Ease.InSine => 1 - float.CosPi(x / 2),
        Ease.InQuad => x * x,
        Ease.InCubic => x * x * x,
        Ease.InQuart => x * x * x * x,
        Ease.InExpo => float.Exp2(10 * (x - 1)),
        _ => x * x * ((Overshoot + 1) * x - Overshoot),
    };
}
