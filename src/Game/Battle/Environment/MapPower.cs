namespace Lampway;

/// <summary>
/// A figure on the map that the player fires with a tap, for free. It wakes with the first wave, and rests after each use. While it is ready, a
/// circle on the ground shows its reach. A tap on it doesn't send the selected hero there. Belongs on a child of the figure's object.
/// </summary>
public abstract class MapPower : Component, ITappable
{
    /// <summary>The name of the clip in which the figure strikes, and also of the event in that clip at which it does so.</summary>
    const string Fires = "attack";
    const string IsAwake = "Ready";
    const float FadeSeconds = .3f;

    /// <summary>The figure's clip that loops while it rests.</summary>
    public string resting = "";

    /// <summary>The clip in which the figure wakes. It must raise the event "Ready" when the player can fire.</summary>
    public string waking = "";

    /// <summary>Shows <see cref="Reach"/> on the ground while the player can fire: a circle with a radius of 1, which is scaled.</summary>
    public Group circle = null!;

    /// <summary>Played when the player fires.</summary>
    public SoundClip? sound;

    /// <summary>Played each time the figure is ready to be fired.</summary>
    public SoundClip? readySound;

    Puppet _figure = null!;

    Action Wake => field ??= Bloom;

    public bool isReady { get; private set; }
    public bool KeepsTap => true;
    public Vector3 Position => Node.WorldPosition;

    /// <summary>How far from the figure enemies are hit, in world units.</summary>
    public abstract float Reach { get; }

    /// <summary>The seconds from its use until the figure begins to wake again.</summary>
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

/// <summary>A flower that bursts when it is tapped. Its frost slows all enemies around, and freezes those who stay in it.</summary>
public class FrozenFlower : MapPower
{
    /// <summary>The scale of the flower's frost, both of its picture and of the area in which it works.</summary>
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

/// <summary>A tree that throws off its cones when it is tapped. They hurt and stun all enemies around.</summary>
public class PinealExplode : MapPower
{
    const float SecondsToStun = .1f;

    /// <summary>The particles that are shaken out of the tree.</summary>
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
