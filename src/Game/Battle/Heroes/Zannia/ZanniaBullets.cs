namespace Lampway;

/// <summary>Fire off her peel, which finds its victim.</summary>
public class ZanniaBullet : BallBullet;

/// <summary>Something hot that is lobbed at a place. What it does there is her skill's business.</summary>
public abstract class BakedBullet : ThrownBullet
{
    const float CoolSeconds = 0.1f;

    Action<Vector3>? _onLanded;

    public void Init(float timeFly, Vector3 destination, BaseUnit shooter, Action<Vector3>? onLanded)
    {
        (Shooter, _onLanded) = (shooter, onLanded);
        Throw(destination, timeFly);
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        ShowImpact(Node.WorldPosition);
        (var listener, _onLanded) = (_onLanded, null);
        listener?.Invoke(Node.WorldPosition);
        PushBulletToPool(CoolSeconds);
    }
}

/// <summary>Her loaf.</summary>
public class ZanniaBulletSkillActive : BakedBullet;

/// <summary>Her coal.</summary>
public class ZanniaBulletSkill3 : BakedBullet;
