namespace Lampway;

/// <summary>
/// Raises the flare of a lamp that enemies are about to reach, and again where one got through: then it jolts the view, too. The last loss brings dusk.
/// </summary>
public class GateAlarm : Component
{
    const float JoltSeconds = .3f, LeastJolt = .12f, JoltALife = .05f, MostJolt = .5f;
    const float Dusk = .35f, DuskSeconds = .8f;

    /// <summary>That of the first lamp, copied for each of the others.</summary>
    public GateFlare flare = null!;
    public Image dusk = null!;
    public SoundClip warning = null!, sound = null!;

    readonly Dictionary<GateLamp, GateFlare> _flares = [];

    /// <summary>It must hear before the battle does, or the enemy that ends it would seem to come after the end.</summary>
    public override void Created() => EventManager.EnemyPassGate += HandleOnEnemyPassGate;

    /// <summary>Only now have the listeners of a battle that is played again left.</summary>
    public override void Started() => EventManager.FinishGame += HandleOnFinishGame;

    public override void Destroyed()
    {
        EventManager.EnemyPassGate -= HandleOnEnemyPassGate;
        EventManager.FinishGame -= HandleOnFinishGame;
    }

    /// <param name="flame">Where it burns.</param>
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
