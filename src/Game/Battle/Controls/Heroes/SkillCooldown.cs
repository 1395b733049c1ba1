namespace Lampway;

/// <summary>The dark pie that counts down the seconds on a round button. It gets smaller and ends with a flash.</summary>
public class SkillCooldown : Component
{
    const float FlashSeconds = .333f, FlashScale = 1.25f;
    const float Dark = .7f, Light = .4f;

    public Image pie = null!, flash = null!;

    /// <summary>The remaining seconds, which only testers see.</summary>
    public Text? seconds;

    double _endsAt;
    float _fillPerSecond;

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
        flash.color = flash.color with { A = 1 };
        flash.Node.Scale = Vector2.One;
        flash.FadeTo(0, FlashSeconds);
        flash.Node.ScaleTo(FlashScale, FlashSeconds).Ease(Ease.OutQuad);
    }

    /// <summary>Shows the pie for that many seconds. <paramref name="fill"/> is the share of the button that it covers at first.</summary>
    /// <param name="isUsable">If true, the button can be used meanwhile, and the pie is lighter.</param>
    public void Play(float time, float fill = 1, bool isUsable = false)
    {
        _endsAt = World.Clock.Now + time;
        _fillPerSecond = time > 0 ? fill / time : 0;
        enabled = true;
        pie.color = pie.color with { A = isUsable ? Light : Dark };
        seconds?.enabled = LockScene.Instance.IsTest;
        Show();
    }

    /// <summary>Lets the rest of the pie disappear quickly. Doesn't make the button usable.</summary>
    public void RunOut()
    {
        if (enabled)
            Play(.2f, Fill, isUsable: true);
    }

    public void Clear()
    {
        _endsAt = 0;
        pie.fill = 0;
        enabled = false;
        seconds?.enabled = false;
    }

    void Show()
    {
        pie.fill = Fill;
        if (seconds is { enabled: true })
            seconds.Write($"{SecondsLeft:0.00}");
    }
}
