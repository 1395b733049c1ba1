namespace Lampway;

/// <summary>Lets a picture fade away when told.</summary>
public class FadeAnimation : Component
{
    /// <summary>Seconds.</summary>
    public float duration;

    /// <summary>Left out, the one on its own object.</summary>
    public Sprite target = null!;

    Tween _fade;

    /// <summary>Shows it in full again.</summary>
    public void Init(float fadeDuration)
    {
        _fade.Stop();
        duration = fadeDuration;
        target.color = Color.White;
    }

    public void DoFade() => _fade = target.FadeTo(0, duration);
}
