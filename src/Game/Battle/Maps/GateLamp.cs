namespace Lampway;

/// <summary>
/// Makes the gate lamp above it tell how the battle stands. It leaps up before several are taken, burns lower with every flame that is, gutters when
/// few are left, dies before a defeat is announced, and flares up for a victory, or when a boss falls.
/// </summary>
public class GateLamp : Component
{
    /// <summary>With so many flames it begins to gutter.</summary>
    public const int FewFlames = 5;

    /// <summary>The share of all flames by which its fire sinks or rises in a second.</summary>
    const float Pace = .4f;
    const int BurnTrack = 1;

    /// <summary>On the ground round it.</summary>
    public Sprite light = null!;

    /// <summary>What a blow to the gate, its last smoke and its triumph stir up.</summary>
    public Particles blow = null!, smoke = null!, glory = null!;
    public SoundClip guttering = null!, dying = null!, flaring = null!;

    Puppet _figure = null!;
    Playing _fire = null!;
    float _brightness, _share = 1;
    bool _isOver;

    /// <summary>What it does while nothing happens.</summary>
    static string Calm => Battle.CurrentHealth <= FewFlames ? "gutter" : AnimationConstants.IDLE;

    static GameData Battle => GameData.Instance;

    public override void Started()
    {
        _figure = Node.GetAbove<Puppet>()!;
        _figure.Happened += _ => SoundManager.Instance.PlaySound(guttering);
        _fire = _figure.Play("burn", track: BurnTrack);
        _fire.Speed = 0;
        _brightness = light.color.A;
        Burn(_share);
        EventManager.GateThreatened += HandleOnGateThreatened;
        EventManager.EnemyPassGate += HandleOnEnemyPassGate;
        EventManager.FinishGame += HandleOnFinishGame;
        EventManager.UnitKillAnEnemy += HandleOnUnitKillAnEnemy;
    }

    public override void Step()
    {
        if (_fire.Time != _share)
            Burn(Math.Clamp(_share, _fire.Time - Pace * World.Clock.Delta, _fire.Time + Pace * World.Clock.Delta));
    }

    public override void Destroyed()
    {
        EventManager.GateThreatened -= HandleOnGateThreatened;
        EventManager.EnemyPassGate -= HandleOnEnemyPassGate;
        EventManager.FinishGame -= HandleOnFinishGame;
        EventManager.UnitKillAnEnemy -= HandleOnUnitKillAnEnemy;
    }

    /// <param name="share">Of all its flames.</param>
    void Burn(float share)
    {
        _fire.Time = share;
        light.color = light.color with { A = _brightness * share };
    }

    void HandleOnGateThreatened(BaseEnemy foremost)
    {
        if (_isOver || !IsMine(foremost.path!.points[^1]))
            return;

        Play("warn", Calm);
        World.First<GateAlarm>()?.Warn(this, _figure.PlaceOf("flame"));
    }

    void HandleOnEnemyPassGate(BaseEnemy enemy)
    {
        if (enemy.cost <= 0 || _isOver)
            return;

        _share = (float)Battle.CurrentHealth / Battle.TotalHealth;
        if (!IsMine(enemy.Position))
            return;

        Play("robbed", Calm);
        blow.Play();
        EffectSpawner.Take<StolenFlame>(EffectIdConstants.STOLEN_FLAME).Init(_figure.PlaceOf("flame"), enemy);
    }

    void HandleOnUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? killer)
    {
        if (!enemy.IsBoss || _isOver)
            return;

        Play("flare", Calm);
        glory.Play();
    }

    void HandleOnFinishGame(bool isVictory)
    {
        _isOver = true;
        _share = isVictory ? 1 : 0;
        if (isVictory)
            Play("flare", "blaze");
        else
            _figure.Play(AnimationConstants.DIE_NAME);
        (isVictory ? glory : smoke).Play();
        SoundManager.Instance.PlaySound(isVictory ? flaring : dying);
    }

    bool IsMine(Vector3 roadsEnd) => MapController.Instance.LampAt(roadsEnd) == this;

    void Play(string clip, string next)
    {
        _figure.Play(clip);
        _figure.Queue(next, loop: true);
    }
}
