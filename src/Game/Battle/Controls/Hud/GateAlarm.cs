namespace Lampway;

/// <summary>
/// Shows a red flare at a gate lamp, where a road ends, to warn of enemies who are about to reach it, and another one when they take flames (lives).
/// A defeat darkens the screen.
/// </summary>
public class GateAlarm : Component
{
    const float JoltSeconds = .3f, LeastJolt = .12f, JoltALife = .05f, MostJolt = .5f;
    const float Dusk = .35f, DuskSeconds = .8f;

    /// <summary>The red sign that flares up near a gate lamp (a road's end) in danger. The first such lamp gets this one, others a copy.</summary>
    public GateFlare flare = null!;
    public Image dusk = null!;
    public SoundClip warning = null!, sound = null!;

    readonly Dictionary<GateLamp, GateFlare> _flares = [];

    /// <summary>Starts to listen for lost flames (lives) before the GameController does. Otherwise, the last one wouldn't be shown.</summary>
    public override void Created() => EventManager.EnemyPassGate += HandleOnEnemyPassGate;

    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    public override void Destroyed()
    {
        EventManager.EnemyPassGate -= HandleOnEnemyPassGate;
        EventManager.FinishGame -= HandleOnFinishGame;
    }

    /// <param name="flame">The place of the lamp's flame.</param>
    public void Warn(GateLamp lamp, Vector3 flame)
    {
        FlareOf(lamp).Warn(flame);
        SoundManager.Instance.PlaySound(warning);
    }

    public void EndWarning(GateLamp lamp) => FlareOf(lamp).EndWarning();

    void HandleOnEnemyPassGate(BaseEnemy enemy)
    {
        if (enemy.cost <= 0 || GameController.isEndGame)
            return;

        CameraController.Shake(JoltSeconds, Vector3.UnitY * Math.Min(LeastJolt + JoltALife * enemy.cost, MostJolt));
        FlareOf(MapController.Instance.LampAt(enemy.Position)).Lose(Math.Min(enemy.cost, GameData.Instance.CurrentHealth), enemy.EffectHeadPoint);
        SoundManager.Instance.PlaySound(sound);
    }

    GateFlare FlareOf(GateLamp lamp)
    {
        if (!_flares.TryGetValue(lamp, out var own))
            _flares[lamp] = own = _flares.Count == 0 ? flare : flare.Node.Copy(Node).Get<GateFlare>()!;
        return own;
    }

    void HandleOnFinishGame(bool isVictory)
    {
        if (!isVictory)
            dusk.FadeTo(Dusk, DuskSeconds);
    }
}
