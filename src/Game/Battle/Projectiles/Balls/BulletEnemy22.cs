namespace Lampway;

/// <summary>
/// A Storm Sentinel's bolt. It deals physical damage, and is never critical.
/// A glowing bolt can jump on after its hit, each time to a unit nearby that it hasn't hit yet.
/// </summary>
public class BulletEnemy22 : MagicBall
{
    /// <summary>How many seconds a jump takes. The bolt flies to where its next victim stood, but hits the victim wherever it is by then.</summary>
    const float JumpSeconds = 0.5f;

    public RangeUnit rangeDetectAlly = null!;

    /// <summary>Shown on a bolt that can jump.</summary>
    public Node vfxSkill = null!;

    readonly List<UnitRef> _hit = [];
    UnitRef _next;
    float _shotSpeed, _jumpDamage;
    int _maxNumberTarget, _jumps;

    public override void Created() => _shotSpeed = speed;

    public override void Init(float damage, BaseUnit? caster, BaseUnit? target, Action<Vector3>? onFlyFinish, float timeDelay)
    {
        _hit.Clear();
        speed = _shotSpeed;
        _maxNumberTarget = 0;
        _jumps = 0;
        if ((caster as BaseEnemy)?.GetSkill(0) is EnemySentinelSkill0 skill && RandomUtils.Range(0f, 1f) < skill.RatioActiveSkill)
        {
            _maxNumberTarget = skill.MaxNumberTarget;
            _jumpDamage = damage * skill.RatioDamage;
            rangeDetectAlly.SetRange(skill.RangeDetect);
            skill.enemy.PlaySkillSound(0);
        }
        vfxSkill.Active = _maxNumberTarget > 0;
        rangeDetectAlly.SetActive(_maxNumberTarget > 0);
        base.Init(damage, caster, target, onFlyFinish, timeDelay);
    }

    protected override void DealDamage(BaseUnit target) => Source.Hurt(target, Damage, DamageType.PHYSICS, AttackType.RANGED);

    /// <summary>Hurts the victim of a jump, and starts the next jump, if there is one. A bolt that has lost its first target doesn't jump.</summary>
    protected override void End()
    {
        if (Target is { } first)
            _hit.Add(new(first));
        else if (_jumps > 0 && _next.Unit is { } reached)
            Source.Hurt(reached, _jumpDamage, DamageType.PHYSICS, AttackType.RANGED);

        if (IsPooled || _hit.Count == 0 || _jumps == _maxNumberTarget || GetAlly() is not { } next)
        {
            base.End();
            return;
        }
        _next = new(next);
        Target = null;
        _hit.Add(_next);
        _jumps++;
        speed = Vector3.Distance(Node.WorldPosition, next.EffectPoint) / JumpSeconds;
        Launch(next.EffectPoint, onFlyFinish: null, secondsToWait: 0);
    }

    /// <summary>Returns the unit nearest to the bolt that it hasn't hit, or null. Looks only at the few that came into range first.</summary>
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
