namespace Lampway;

/// <summary>An effect that can have a sound, for example where something lands.</summary>
public class ImpactEffect : BaseEffect
{
    public HeroSound impactSound = new();

    /// <summary>Seconds from the effect's start to its sound, for example until a falling rock lands.</summary>
    public float secondsToLand;

    Action Sound => field ??= () => SoundManager.Play(impactSound.GetClip(-1));

    public override void Init()
    {
        base.Init();
        After(secondsToLand, Sound);
    }
}

/// <summary>An effect whose look matches the skin of its hero.</summary>
public class SkinImpactEffect : ImpactEffect
{
    public SkinLooks skins = null!;

    /// <param name="angle">In degrees, counter-clockwise, for effects that point in a direction.</param>
    public static void Put(SkinImpactEffect kind, BaseUnit? hero, Vector3 place, float angle = 0, float size = 1)
    {
        var impact = EffectSpawner.Take<SkinImpactEffect>(kind.id);
        impact.SetSkinEffect((hero as BaseHero)?.SkinId ?? 0);
        impact.SetRotation(angle);
        impact.SetSize(size);
        impact.Init(place);
    }

    public void SetSkinEffect(int skinId) => skins.Show(skinId);
}

/// <summary>Shown where a ball of magic bursts.</summary>
public class EffectImpactMagicBall : ImpactEffect;

public class MelaenaSkillActiveImpact : SkinImpactEffect;

/// <summary>The banner that announces the last wave.</summary>
public class FinalWaveEffect : Announcement
{
    public SoundClip finalWave = null!;
    public PlayEffectByFrame banner = null!;

    public override void Init()
    {
        base.Init();
        banner.StartFisrtAnimation();
        SoundManager.Play(finalWave);
    }
}

/// <summary>An effect played by a jointed figure.</summary>
[Kept]
public class BaseSkeletonEffect : BaseEffect
{
    public Puppet skeleton = null!;
    public string animation = AnimationConstants.IDLE;

    public override void Init()
    {
        base.Init();
        skeleton.Play(animation);
    }
}

/// <summary>Plays the particles in its list when it starts, even those that aren't set to play at once.</summary>
[Kept]
public class BaseEffectParticleSystem : BaseEffect
{
    public List<Particles> particleSystem = [];

    public override void Init()
    {
        base.Init();
        ParticleEffectComponent.Restart(particleSystem);
    }
}

/// <summary>Lets an event in a clip start particles.</summary>
[Kept]
public class ParticleEffectComponent : Component
{
    public List<Particles> particleSystem = [];

    public void PlayParticleEffect() => Restart(particleSystem);

    public static void Restart(List<Particles> systems)
    {
        foreach (var particles in systems)
        {
            particles.Stop();
            particles.Play();
        }
    }
}

/// <summary>Starts several animators together.</summary>
[Kept]
public class SpreadEffect : BaseEffect
{
    public List<StateAnimator> list = [];

    public override void Init()
    {
        base.Init();
        foreach (var animator in list)
            animator.Fire(AnimationConstants.IDLE);
    }

    public void StopEffect() => PushEffect();
}

/// <summary>Shown on a hero who enters the battle, revives or gains a level. Follows the hero.</summary>
public class HeroRebornEffect : BaseEffect
{
    [Kept] public float timeDelay;

    BaseUnit? _hero;

    [Kept] public void SetData(float time) => timeDelay = time;

    public void InitOn(BaseUnit hero) => Init((_hero = hero).Position);

    public override void Step()
    {
        if (_hero.Exists())
            SetPosition(_hero.Position);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _hero = null;
    }
}

public class MysticSkillBallEffect : ImpactEffect;

/// <summary>Shows a copy of a unit's figure being thrown off the battlefield. Doesn't change the unit itself.</summary>
[Kept]
public class FlyAwayEffect : BaseEffect
{
    public Body myRigidbody = null!;
    public Puppet go = null!;

    /// <summary>The ranges of the copy's speed at the start, sideways (X) and upwards (Y), in world units per second.</summary>
    public float minX, maxX, minY, maxY;

    /// <param name="direction">1 to the right, -1 to the left.</param>
    public void Init(int direction, BaseUnit unit)
    {
        go.skin = unit.myAnimSkeleton?.skin ?? "";
        go.Node.Position = -unit.effectPoint;
        myRigidbody.velocity = Vector2.Zero;
        myRigidbody.Push(new Vector2(RandomUtils.Range(minX, maxX) * direction, RandomUtils.Range(minY, maxY)));
        myAnim?.Set(AnimationConstants.EFFECT_DIRECTION, direction);
        SetDirection(direction < 0);
        Init();
    }
}
