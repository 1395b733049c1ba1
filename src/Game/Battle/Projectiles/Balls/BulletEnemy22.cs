namespace Lampway;

/// <summary>The sentinel's bolt is no magic, and never critical. One that glows jumps on when it has hit, each time to the nearest whom it hasn't hit yet.</summary>
public class BulletEnemy22 : MagicBall
{
    /// <summary>World units a second. Slow enough to be followed by eye, and faster than any hero.</summary>
    const float JumpSpeed = 3;

    public RangeUnit rangeDetectAlly = null!;

    /// <summary>Seen on one that will jump.</summary>
    public Node vfxSkill = null!;

    readonly List<UnitRef> _hit = [];
    float _shotSpeed, _jumpDamage;
    int _maxNumberTarget;

    public override void Created() => _shotSpeed = speed;

    public override void Init(float damage, BaseUnit? caster, BaseUnit? target, Action<Vector3>? onFlyFinish, float timeDelay)
    {
        _hit.Clear();
        (speed, _maxNumberTarget) = (_shotSpeed, 0);
        if ((caster as BaseEnemy)?.GetSkill(0) is EnemySentinelSkill0 skill && RandomUtils.Range(0f, 1f) < skill.RatioActiveSkill)
        {
            (_maxNumberTarget, _jumpDamage) = (skill.MaxNumberTarget, damage * skill.RatioDamage);
            rangeDetectAlly.SetRange(skill.RangeDetect);
            skill.enemy.PlaySkillSound(0);
        }
        vfxSkill.Active = _maxNumberTarget > 0;
        rangeDetectAlly.SetActive(_maxNumberTarget > 0);
        base.Init(damage, caster, target, onFlyFinish, timeDelay);
    }

    protected override void DealDamage(BaseUnit target) => Source.Hurt(target, Damage, DamageType.PHYSICS, AttackType.RANGED);

    /// <summary>One that has lost its target ends there.</summary>
    protected override void End()
    {
        if (!IsPooled && Target is { } last && _hit.Count < _maxNumberTarget)
        {
            _hit.Add(new(last));
            if (GetAlly() is { } next)
            {
                (Target, Damage, speed) = (next, _jumpDamage, JumpSpeed);
                Launch(next.EffectPoint, onFlyFinish: null, secondsToWait: 0);
                return;
            }
        }
        base.End();
    }

    /// <summary>The nearest of those who came into its circle first, at most as many as it may jump to.</summary>
    BaseUnit? GetAlly()
    {
        BaseUnit? nearest = null;
        var seen = 0;
        foreach (var unit in rangeDetectAlly.listUnitDetect)
        {
            if (unit.isDead || HasHit(unit))
                continue;

            if (nearest == null || Distance(unit) < Distance(nearest))
                nearest = unit;
            if (++seen == _maxNumberTarget)
                break;
        }
        return nearest;
    }

    bool HasHit(BaseUnit unit)
    {
        foreach (var victim in _hit)
        {
            if (victim.Unit == unit)
                return true;
        }
        return false;
    }

    float Distance(BaseUnit unit) => Vector2.DistanceSquared(unit.Position.AsVector2(), Node.WorldPosition.AsVector2());
}
