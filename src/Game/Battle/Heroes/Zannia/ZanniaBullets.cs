namespace Lampway;

/// <summary>Fire off her peel, which finds its victim.</summary>
public class ZanniaBullet : BallBullet;

/// <summary>Something hot that is lobbed at a place, and hurts on the last bit of its way. How is her skill's business.</summary>
public abstract class BakedBullet : ThrownBullet
{
    public const float FlightSeconds = 0.5f;

    /// <summary>For so long, until it lands.</summary>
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

/// <summary>Her loaf.</summary>
public class ZanniaBulletSkillActive : BakedBullet;

/// <summary>Her coal.</summary>
public class ZanniaBulletSkill3 : BakedBullet;
