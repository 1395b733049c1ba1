namespace Lampway;

/// <summary>The fire that Zannia throws, which follows its target.</summary>
public class ZanniaBullet : BallBullet;

/// <summary>Something hot that Zannia throws at a place. It calls back just before it lands, and her skill then decides how it hurts.</summary>
public abstract class BakedBullet : ThrownBullet
{
    public const float FlightSeconds = 0.5f;

    /// <summary>How many seconds before it lands the loaf or coal begins to hurt.</summary>
    public const float HotSeconds = 0.1f * FlightSeconds;

    const float CoolSeconds = 0.1f;

    Action<Vector3>? _onHot;

    public void Init(Vector3 destination, BaseUnit shooter, Action<Vector3>? onHot)
    {
        Shooter = shooter;
        _onHot = onHot;
        Throw(destination, FlightSeconds);
    }

    protected override void Pass()
    {
        if (SecondsLeft > HotSeconds)
            return;

        var listener = _onHot;
        _onHot = null;
        listener?.Invoke(Destination);
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        ShowImpact(Node.WorldPosition);
        PushBulletToPool(CoolSeconds);
    }
}

/// <summary>The loaf that Zannia's active skill throws.</summary>
public class ZanniaBulletSkillActive : BakedBullet;

/// <summary>The coal that Zannia throws instead of an attack.</summary>
public class ZanniaBulletSkill3 : BakedBullet;
