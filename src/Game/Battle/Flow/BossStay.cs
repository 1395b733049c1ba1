namespace Lampway;

/// <summary>The light, weather and music that a boss brings.</summary>
public class BossStay : Component
{
    /// <summary>Seconds from the end of the stay until it is removed. The last particles of its weather are gone by then.</summary>
    const float SecondsToClear = 8;

    /// <summary>The colour of the light, which multiplies the colours of the map.</summary>
    public Color light = Color.White;
    public SoundClip? tune, entrance;

    /// <summary>Multiplies the size of the effects when the boss comes and dies. The later he comes in the campaign, the larger this is.</summary>
    public float might = 1;

    public Particles weather = null!;

    UnitRef _boss;
    bool _isSeen;

    public BaseEnemy? Boss => _boss.Unit as BaseEnemy;

    Action Clear => field ??= Node.Destroy;

    public void Begin(BaseEnemy boss) => _boss = new(boss);

    /// <summary>Announces the boss as soon as he is on the map. His light and music may start earlier.</summary>
    public override void Step()
    {
        if (!_isSeen && Boss is { HealthPercent: > 0 } boss && IsOnMap(boss.Position))
            Enter(boss);
    }

    public void End()
    {
        _isSeen = true;
        weather.Stop();
        InvokeProxy.Iinvoke.Invoke(this, Clear, SecondsToClear);
    }

    public void Show(int effectId, Vector3 place) => EffectSpawner.Show(effectId, place, might);

    static bool IsOnMap(Vector3 place) => CameraController.Instance.Field.Contains(place.AsVector2());

    void Enter(BaseEnemy boss)
    {
        _isSeen = true;
        Show(EffectIdConstants.BOSS_ENTERS, boss.Position);
        SoundManager.Instance.PlaySound(entrance);
        CameraController.Shake();
        EffectSpawner.Take<BossNotice>(EffectIdConstants.BOSS_NOTICE).Init(boss.id);
    }
}
