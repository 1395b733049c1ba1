namespace Lampway;

/// <summary>
/// Goes below a figure that the player fires with a tap, for nothing. It wakes with the first wave, and rests after each use. The
/// figure shows which, and a circle on the ground as far as it reaches. It keeps every tap for itself, whoever is selected, unless that
/// aims something.
/// </summary>
public abstract class MapPower : Component, ITappable
{
    /// <summary>A clip, and the event by which it strikes.</summary>
    const string Fires = "attack";
    const string IsAwake = "Ready";
    const float FadeSeconds = .3f;

    /// <summary>The figure's clips while it rests, which loops, and as it wakes. That raises "Ready" when it is done.</summary>
    public string resting = "", waking = "";

    /// <summary>Seen while it is ready. Its radius is 1.</summary>
    public Group circle = null!;

    /// <summary>As it is fired, and once it is ready.</summary>
    public SoundClip? sound, readySound;

    Puppet _figure = null!;

    Action Wake => field ??= Bloom;

    public bool isReady { get; private set; }
    public bool KeepsTap => true;
    public Vector3 Position => Node.WorldPosition;

    /// <summary>In world units, for whoever plans a tap.</summary>
    public abstract float Reach { get; }

    /// <summary>The seconds from a tap until it wakes again.</summary>
    protected abstract float RestSeconds { get; }

    public override void Started()
    {
        _figure = Node.GetAbove<Puppet>()!;
        _figure.Happened += HandleOnHappened;
        _figure.Play(resting, loop: true);
        circle.alpha = 0;
        EventManager.NewWaveStarted += HandleOnNewWaveStarted;
    }

    public override void Destroyed() => EventManager.NewWaveStarted -= HandleOnNewWaveStarted;

    public void OnPressed()
    {
        if (!isReady)
            return;

        isReady = false;
        _figure.Play(Fires);
        _figure.Queue(resting, loop: true);
        circle.FadeTo(0, FadeSeconds);
        SoundManager.Play(sound);
        InvokeProxy.Iinvoke.Invoke(this, Wake, RestSeconds);
    }

    public void Bloom()
    {
        _figure.Play(waking);
        _figure.Queue(AnimationConstants.IDLE, loop: true);
    }

    public void Ready()
    {
        isReady = true;
        circle.Node.Scale = new Vector2(Reach) / Vector2.Abs(Node.WorldScale);
        circle.FadeTo(1, FadeSeconds);
        SoundManager.Play(readySound);
    }

    protected abstract void Strike();

    void HandleOnNewWaveStarted(int wave)
    {
        EventManager.NewWaveStarted -= HandleOnNewWaveStarted;
        Bloom();
    }

    void HandleOnHappened(string what)
    {
        if (what == IsAwake)
            Ready();
        else if (what == Fires)
            Strike();
    }
}

/// <summary>It bursts, and its frost slows and freezes all enemies around.</summary>
public class FrozenFlower : MapPower
{
    /// <summary>Of a power-up's frost.</summary>
    public static readonly Vector2 FROST_NOVA_SCALE = new(.8f);

    public float cooldown = 25, timeFreeze = 3;

    public override float Reach => FrostNova.OwnRadius * FROST_NOVA_SCALE.X;
    protected override float RestSeconds => cooldown;

    protected override void Strike()
    {
        EffectSpawner.Show(EffectIdConstants.FROZEN_FLOWER, Position);
        var nova = BulletSpawner.Take<FrostNova>(BulletIdConstants.FROST_NOVA, Position);
        nova.Node.Scale = FROST_NOVA_SCALE;
        nova.slowTime = timeFreeze;
        nova.Init();
    }
}

/// <summary>A tree that throws off its cones, which hurt and stun all enemies around.</summary>
public class PinealExplode : MapPower
{
    const float SecondsToStun = .1f;

    /// <summary>What is shaken out of the tree.</summary>
    public Particles particle = null!;

    public override float Reach => Data.Region;
    protected override float RestSeconds => Data.Cooldown;

    static PinealExplodeData Data => DataStorage.Instance.GetDataLoader<EnvironmentDataLoader>()!.PinealExplodeItem;

    protected override void Strike()
    {
        var data = Data;
        Init(data.Damage, data.Region, data.DamageType, data.StunTime, Position);
        particle.Play();
    }

    public static void Init(float damage, float region, DamageType damageType, float stunTime, Vector3 position)
    {
        BulletSpawner.Take<DamageCircle>(BulletIdConstants.DAMAGE_CIRCLE).Init(damage, region, damageType, AttackType.AOE, position, shooter: null, target: null,
            callback: null, timeDelay: 0, canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
        if (stunTime > 0)
            BulletSpawner.Take<StunCircle>(BulletIdConstants.STUN_CIRCLE).Init(region, stunTime, position, shooter: null, target: null, SecondsToStun);
        EffectSpawner.Show(EffectIdConstants.YELLOW_REGION, position, region);
    }
}
