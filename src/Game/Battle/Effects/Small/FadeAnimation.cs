namespace Lampway;

/// <summary>Fades out a picture when told.</summary>
public class FadeAnimation : Component
{
    /// <summary>How long the picture takes to fade out, in seconds.</summary>
    public float duration;

    /// <summary>The picture to fade. If left out, the one on the component's own object.</summary>
    public Sprite target = null!;

    Tween _fade;

    /// <summary>Makes the picture fully visible again, and sets how many seconds its next fade takes.</summary>
    public void Init(float fadeDuration)
    {
        _fade.Stop();
        duration = fadeDuration;
        target.color = Color.White;
    }

    public void DoFade() => _fade = target.FadeTo(0, duration);
}
