namespace Lampway;

/// <summary>
/// Flares up by the lamp that enemies are about to reach, or at the screen's edge nearest to it, and again where one got through: then it jolts the view,
/// and tells what that cost. The last loss brings dusk.
/// </summary>
public class GateAlarm : Component
{
    const float WarningSeconds = 6, LossSeconds = 1.3f, GrowSeconds = .3f, ShockSeconds = .4f, Margin = 60;
    const float JoltSeconds = .3f, LeastJolt = .12f, JoltALife = .05f, MostJolt = .5f;
    const float Dusk = .35f, DuskSeconds = .8f;

    public Group flare = null!, shock = null!;
    public Text loss = null!;
    public Image dusk = null!;
    public SoundClip warning = null!, sound = null!;

    int _lost;

    /// <summary>It must hear before the battle does, or the enemy that ends it would seem to come after the end.</summary>
    public override void Created() => EventManager.EnemyPassGate += HandleOnEnemyPassGate;

    /// <summary>Only now have the listeners of a battle that is played again left.</summary>
    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    public override void Destroyed()
    {
        EventManager.EnemyPassGate -= HandleOnEnemyPassGate;
        EventManager.FinishGame -= HandleOnFinishGame;
    }

    /// <param name="lamp">Where its flame burns.</param>
    public void Warn(Vector3 lamp)
    {
        (_lost, loss.text) = (0, "!");
        FlareUp(lamp, WarningSeconds, warning);
    }

    void HandleOnEnemyPassGate(BaseEnemy enemy)
    {
        if (enemy.cost <= 0 || GameController.isEndGame)
            return;

        CameraController.Shake(JoltSeconds, Vector3.UnitY * Math.Min(LeastJolt + JoltALife * enemy.cost, MostJolt));

        // What a crowd takes is told as one sum.
        _lost = Math.Min(enemy.cost, GameData.Instance.CurrentHealth) + (flare.alpha > .5f ? _lost : 0);
        loss.Write($"−{_lost}");
        FlareUp(enemy.EffectHeadPoint, LossSeconds, sound);
    }

    void FlareUp(Vector3 place, float seconds, SoundClip sound)
    {
        flare.Node.Get<Box>()!.offset = Vector2.Clamp(CameraController.Instance.myCamera.ToScreen(place), new(Margin), World.Screen.Size - new Vector2(Margin));
        (flare.alpha, shock.alpha, flare.Node.Scale, shock.Node.Scale) = (1, 1, new(.4f), Vector2.One);
        flare.Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
        flare.FadeTo(0, seconds).Ease(Ease.InQuart).RealTime();
        shock.Node.ScaleTo(1.5f, ShockSeconds).RealTime();
        shock.FadeTo(0, ShockSeconds).RealTime();
        SoundManager.Instance.PlaySound(sound);
    }

    void HandleOnFinishGame(bool isVictory)
    {
        if (!isVictory)
            dusk.FadeTo(Dusk, DuskSeconds);
    }
}
