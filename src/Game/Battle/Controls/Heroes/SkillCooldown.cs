namespace Lampway;

/// <summary>The dark pie on a round button that must wait. It empties, counts the seconds, and ends in a flash.</summary>
public class SkillCooldown : Component
{
    const float FlashSeconds = .333f, FlashScale = 1.25f;
    const float Dark = .58f, Light = .35f;

    public Image pie = null!, flash = null!;
    public Text seconds = null!;

    double _endsAt;
    float _fillPerSecond;
    int _secondsShown;

    public float SecondsLeft => (float)Math.Max(_endsAt - World.Clock.Now, 0);
    public float Fill => SecondsLeft * _fillPerSecond;

    public override void Step()
    {
        if (SecondsLeft > 0)
        {
            Show();
            return;
        }

        Clear();
        (flash.color, flash.Node.Scale) = (flash.color with { A = 1 }, Vector2.One);
        flash.FadeTo(0, FlashSeconds).RealTime();
        flash.Node.ScaleTo(FlashScale, FlashSeconds).Ease(Ease.OutQuad).RealTime();
    }

    /// <param name="isUsable">The button works meanwhile: the pie is lighter, and counts nothing.</param>
    public void Play(float time, float fill = 1, bool isUsable = false)
    {
        (_endsAt, _fillPerSecond, enabled) = (World.Clock.Now + time, time > 0 ? fill / time : 0, true);
        (pie.color, seconds.enabled) = (pie.color with { A = isUsable ? Light : Dark }, !isUsable);
        Show();
    }

    /// <summary>The wait is over early: what is left of the pie is swept away.</summary>
    public void RunOut()
    {
        if (enabled)
            Play(.2f, Fill, isUsable: true);
    }

    public void Clear() => (_endsAt, pie.fill, seconds.enabled, enabled) = (0, 0, false, false);

    void Show()
    {
        pie.fill = Fill;
        var whole = (int)MathF.Ceiling(SecondsLeft);
        if (whole != _secondsShown)
            seconds.Write($"{_secondsShown = whole}");
    }
}
