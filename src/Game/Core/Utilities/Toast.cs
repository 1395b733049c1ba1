namespace Lampway;

/// <summary>A short message in front of all screens, which disappears by itself, even while the game is paused.</summary>
public class Toast : Component
{
    const float FadeInSeconds = .15f, FadeOutSeconds = .35f;

    public Group plate = null!;
    public Text message = null!;

    /// <summary>The greatest width of a line, in screen units (the screen is 720 high). A longer message wraps.</summary>
    public float widestLine = 720;

    Routine _showing;

    /// <summary>Shows a message, in place of the current one.</summary>
    public void Show(string text, float seconds)
    {
        message.text = text;
        message.Node.Get<Box>()!.size = new Vector2(Math.Min(MathF.Ceiling(message.PreferredWidth), widestLine), 0);
        _showing.Stop();
        _showing = Run(ComeAndGo(seconds));
    }

    IEnumerable<Wait> ComeAndGo(float seconds)
    {
        plate.Node.Active = true;
        plate.FadeTo(1, FadeInSeconds).RealTime();
        yield return Wait.RealSeconds(seconds);
        plate.FadeTo(0, FadeOutSeconds).RealTime();
        yield return Wait.RealSeconds(FadeOutSeconds);
        plate.Node.Active = false;
    }
}
