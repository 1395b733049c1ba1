namespace Lampway;

/// <summary>
/// Makes a gate lamp, which enemies come to rob, show how the battle is going. It burns lower with each lost flame (a life), and can flicker when
/// few are left. It flares up when it is in danger, at a victory, and when a boss dies. Before a defeat is announced, it goes out.
/// </summary>
public class GateLamp : Component
{
    /// <summary>The most flames (the player's lives) that count as few. The lamp, the music and the counter can then show it.</summary>
    public const int FewFlames = 5;

    /// <summary>How fast the fire of the player's lamp grows or shrinks, as a share of its full size per second.</summary>
    const float Pace = .4f;
    const int BurnTrack = 1;

    /// <summary>The light on the ground around the lamp.</summary>
    public Sprite light = null!;

    /// <summary>Particles. `blow`: when an enemy steals a flame; `smoke`: after a defeat; `glory`: after a victory or a boss's death.</summary>
    public Particles blow = null!, smoke = null!, glory = null!;
    public SoundClip guttering = null!, dying = null!, flaring = null!;

    Puppet _figure = null!;
    Playing _fire = null!;
    float _brightness, _share = 1;
    bool _isOver;

    /// <summary>The clip that the lamp, which the player defends, usually plays.</summary>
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

    /// <summary>Sets the size of the fire and the brightness of its light, from 0 to 1.</summary>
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
        {
            _figure.Queue(Calm, loop: true);
            return;
        }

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
