namespace Lampway;

/// <summary>A ball that is thrown at a place, and hurts all enemies around it.</summary>
[Kept]
public class BigMagicBall : ThrownBullet
{
    const float TallySeconds = 0.4f;

    float _region;
    int _survivors;

    /// <summary>Called once after the explosion with the number of enemies that survived it, despite its name.</summary>
    public Action<int>? OnKill { get; set; }

    Action<BaseUnit> Count => field ??= unit => _survivors += unit.isDead ? 0 : 1;
    Action End => field ??= Tally;

    public void Init(float timeFly, Vector3 startPos, Vector3 endPos, float damage, float region, DamageType damageType)
    {
        Node.WorldPosition = startPos;
        Damage = damage;
        _region = region;
        DamageType = damageType;
        _survivors = 0;
        Throw(endPos, timeFly);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        OnKill = null;
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        ShowImpact(Node.WorldPosition, size: _region);
        BulletSpawner.Take<DamageCircle>(BulletIdConstants.DAMAGE_CIRCLE).Init(Damage, _region, DamageType, AttackType.AOE, Node.WorldPosition, Shooter, target: null,
            Count, timeDelay: 0, canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
        After(TallySeconds, End);
    }

    void Tally()
    {
        OnKill?.Invoke(_survivors);
        PushBulletToPool();
    }
}
