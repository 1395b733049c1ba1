namespace Lampway;

/// <summary>Flares up where an enemy got through, or at the screen's edge nearest to it, and tells what that cost.</summary>
public class GateAlarm : Component
{
    const float Seconds = 1.3f, Margin = 60;

    public Group flare = null!;
    public Text loss = null!;
    public SoundClip sound = null!;

    /// <summary>It must hear before the battle does, or the enemy that ends it would seem to come after the end.</summary>
    public override void Created() => EventManager.EnemyPassGate += HandleOnEnemyPassGate;

    public override void Destroyed() => EventManager.EnemyPassGate -= HandleOnEnemyPassGate;

    void HandleOnEnemyPassGate(BaseEnemy enemy)
    {
        if (enemy.cost <= 0 || GameController.isEndGame)
            return;

        var gate = CameraController.Instance.myCamera.ToScreen(enemy.EffectHeadPoint);
        flare.Node.Get<Box>()!.offset = Vector2.Clamp(gate, new(Margin), World.Screen.Size - new Vector2(Margin));
        loss.Write($"-{enemy.cost}");

        (flare.alpha, flare.Node.Scale) = (1, new(.4f));
        flare.Node.ScaleTo(1, Seconds / 4).Ease(Ease.OutBack).RealTime();
        flare.FadeTo(0, Seconds).Ease(Ease.InQuart).RealTime();
        SoundManager.Instance.PlaySound(sound);
    }
}
