namespace Lampway;

/// <summary>
/// A red flare near a gate lamp (the goal of the enemies) or, if that is out of sight, near the edge of the screen. It warns of enemies that may
/// soon get through, or shows how many flames (lives) they took.
/// </summary>
public class GateFlare : Component
{
    const float WarningSeconds = 7.5f, LossSeconds = 1.3f, EndSeconds = .3f, GrowSeconds = .3f, ShockSeconds = .4f, Margin = 60;

    public Group look = null!, shock = null!;
    public Text loss = null!;

    int _lost;

    /// <param name="flame">The place of the lamp's flame.</param>
    public void Warn(Vector3 flame)
    {
        _lost = 0;
        loss.text = "!";
        FlareUp(flame, WarningSeconds);
    }

    /// <summary>Ends the warning, because no enemy is near the lamp any more. Lost flames (lives) are still shown for their full time.</summary>
    public void EndWarning()
    {
        if (_lost == 0)
            look.FadeTo(0, EndSeconds).RealTime();
    }

    /// <summary>Shows how many flames (lives) an enemy took. If several get through together, the numbers are added up.</summary>
    /// <param name="place">The enemy's place.</param>
    public void Lose(int flames, Vector3 place)
    {
        _lost = flames + (look.alpha > .5f ? _lost : 0);
        loss.Write($"−{_lost}");
        FlareUp(place, LossSeconds);
    }

    void FlareUp(Vector3 place, float seconds)
    {
        Node.Get<Box>()!.offset = Vector2.Clamp(CameraController.Instance.myCamera.ToScreen(place), new(Margin), World.Screen.Size - new Vector2(Margin));
        look.alpha = 1;
        shock.alpha = 1;
        Node.Scale = new(.4f);
        shock.Node.Scale = Vector2.One;
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
        look.FadeTo(0, seconds).Ease(Ease.InQuart).RealTime();
        shock.Node.ScaleTo(1.5f, ShockSeconds).RealTime();
        shock.FadeTo(0, ShockSeconds).RealTime();
    }
}
