namespace Lampway;

/// <summary>A Spark Notary's beam, which hits at once. Further beams can follow from his hand to units around his victim.</summary>
public class BulletSkillWizard : BaseBullet
{
    const float SeenSeconds = 0.5f, SecondsToJumps = 0.2f;

    /// <summary>How much thicker each further beam is than the one before, as a share of the first one's width.</summary>
    const float Growth = 0.5f;

    /// <summary>The further beams that follow the first one of a Spark Notary, an enemy.</summary>
    /// <param name="Jumps">How many further beams there are at most.</param>
    /// <param name="Ratio">The first further beam's damage, as a share of the original's. The second deals twice that, the third three times.</param>
    /// <param name="Range">How near to the first victim the further ones must be, in world units.</param>
    public readonly record struct Chain(int Jumps, float Ratio, float Range);

    public RangeUnit rangeDetectAlly = null!;
    public Link beam = null!;

    Chain _chain;
    Vector3 _end;

    Action OnJump => field ??= HandleLinkAlly;

    /// <summary>Shoots an enemy's beam from its current place to the target.</summary>
    /// <param name="chain">The further beams that follow.</param>
    public void SetData(float damage, BaseUnit? caster, BaseUnit target, Chain chain) => Strike(damage, caster, target, chain, jump: 0);

    void Strike(float damage, BaseUnit? caster, BaseUnit target, Chain chain, int jump)
    {
        Damage = damage;
        DamageType = DamageType.MAGIC;
        Shooter = caster;
        Target = target;
        _chain = chain;
        _end = target.EffectPoint;
        beam.Node.Scale = new(1 + Growth * jump);
        beam.Span(Node.WorldPosition, _end);

        rangeDetectAlly.SetActive(chain.Jumps > 0);
        rangeDetectAlly.SetRange(chain.Range);
        rangeDetectAlly.Node.WorldPosition = target.Position;

        // Before the hit, because a listener to it may end the battle, and with it this beam.
        PushBulletToPool(SeenSeconds);
        if (chain.Jumps > 0)
            After(SecondsToJumps, OnJump);
        ShowImpact(_end);
        Source.Attack(target, damage, DamageType, AttackType.RANGED);
    }

    void HandleLinkAlly()
    {
        var jump = 0;
        foreach (var unit in rangeDetectAlly.listUnitDetect)
        {
            if (unit == Target)
                continue;

            jump++;
            BulletSpawner.Take<BulletSkillWizard>(id, Node.WorldPosition).Strike(Damage * _chain.Ratio * jump, Shooter, unit, chain: default, jump);
            if (jump == _chain.Jumps)
                return;
        }
    }
}
