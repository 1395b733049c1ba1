namespace Lampway;

/// <summary>An area that hits all enemies in it several times, and slows each at its first hit.</summary>
[Kept]
public class AarendelSkill0Bullet : GroundArea
{
    const int NUMBER_DEALDAMAGE = 8;
    const float TIME_DEAL_DAMAGE = 0.25f, ArmedSeconds = 0.1f;

    readonly List<UnitRef> _slowed = [];
    Action<int>? _onEnemyDealDamage;
    float _slowPercent, _slowTime;
    int _strikes, _count;

    Action Strike => field ??= ReadyDealDamage;

    /// <param name="damage">The damage of all hits together.</param>
    /// <param name="slowPercent">0.3 makes units 30 % slower.</param>
    /// <param name="onEnemyDealDamage">Called after each hit with the number of units that were hit for the first time, if there were any.</param>
    public void Init(float damage, float region, DamageType damageType, float slowPercent, float timeSlow, float timeDelay, Vector3 position, BaseUnit? shooter,
        Action<int>? onEnemyDealDamage)
    {
        Damage = damage / NUMBER_DEALDAMAGE;
        Radius = region;
        DamageType = damageType;
        Node.WorldPosition = position;
        Shooter = shooter;
        _slowPercent = slowPercent;
        _slowTime = timeSlow;
        _onEnemyDealDamage = onEnemyDealDamage;
        _strikes = 0;
        _count = 0;
        myShape.enabled = false;
        _slowed.Clear();
        LieFor(Math.Max(timeDelay, 0) + (NUMBER_DEALDAMAGE + 1) * TIME_DEAL_DAMAGE);
        After(timeDelay, Strike);
    }

    protected override void Affect(BaseUnit unit)
    {
        Source.Hurt(unit, Damage, DamageType, AttackType.AOE);
        foreach (var known in _slowed)
        {
            if (known.Unit == unit)
                return;
        }

        _slowed.Add(new(unit));
        _count++;
        if (unit.isDead)
            return;

        SlowEffect.Put(unit, _slowPercent * 100, _slowTime);
    }

    void ReadyDealDamage()
    {
        if (_count > 0)
            _onEnemyDealDamage?.Invoke(_count);
        _count = 0;
        if (_strikes++ == NUMBER_DEALDAMAGE)
            return;

        OpenAfter(0, ArmedSeconds);
        After(TIME_DEAL_DAMAGE, Strike);
    }
}
