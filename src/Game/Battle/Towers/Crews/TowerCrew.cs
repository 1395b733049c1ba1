using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>A figure on a tower. When told to attack, it turns to its target and plays a clip, at whose event its shot usually leaves.</summary>
public abstract class TowerCrew : BaseUnit
{
    public const string Muzzle = "muzzle";

    /// <summary>True if the figure attacks when its clip begins, instead of at the clip's event.</summary>
    public bool shootsAtOnce;
    public HeroSound soundSkill1 = new(), soundSkill2 = new();

    int _targetLife;

    public RangedTower myTower => field ??= Node.GetAbove<RangedTower>()!;
    public Vector3 ShootPoint => myAnimSkeleton!.PlaceOf(Muzzle);

    /// <summary>The enemy at which the figure last aimed, even if it is dead or out of range by now. Null if it has left the field.</summary>
    public BaseUnit? Aim => target?.Life == _targetLife ? target : null;

    public override void RegisterAnimationEvents()
    {
        if (!shootsAtOnce)
            clips.range.ForEach(shot => SubscribeAnimationEvent(Attack, shot));
        SubscribeAnimationEvent(() => myTower.OnSkillEvent(0), SKILL1_NAME);
        SubscribeAnimationEvent(() => myTower.OnSkillEvent(1), SKILL2_NAME);
    }

    protected override IEnumerable<string> Mistakes() => base.Mistakes().Concat(MistakesIn(clips.range, ATTACK_RANGE_NAME));

    /// <summary>Resets the figure. Otherwise it would finish its shot when the tower is built again on another spot.</summary>
    public override void Deactivated()
    {
        base.Deactivated();
        target = null;
        isDown = false;
        SetFlip(true);
        PlayIdleAnim();
    }

    /// <param name="within">The seconds until the next attack. A longer clip is sped up to fit.</param>
    public void BeginAttack(BaseUnit enemy, float within)
    {
        TurnTo(enemy);
        SetAttackAnimationSpeed(Math.Max(GetAttackDuration() / within, 1));
        PlayOnce(NextShot());
        PlayCastSound(SoundManager.Instance);
        if (shootsAtOnce)
            Attack();
    }

    /// <summary>Begins a skill. Returns how many seconds its clip takes.</summary>
    public virtual float BeginSkill(int index, BaseUnit? enemy)
    {
        var clip = index == 0 ? SKILL1_NAME : SKILL2_NAME;
        TurnTo(enemy);
        PlayOnce(clip);
        SoundManager.Instance.PlaySound((index == 0 ? soundSkill1 : soundSkill2).GetClip(-1));
        return GetAnimationLength(clip);
    }

    public float GetAttackDuration() => LongestOf(clips.range);

    public override void Attack()
    {
        if ((Aim ?? myTower.target) is { } victim)
            Shoot(victim, Math.Max(GetRandomDamage(), 0));
    }

    public override void Flip(float positionX) => SetFlip(positionX >= myTower.Position.X);

    public override float GetRandomRangedDamage() => myTower.GetRandomRangedDamage();
    public override float GetMaxDamage() => myTower.GetMaxDamage();
    public override float GetModifyDealDamage(CombatEvent hit) => hit.Piercing(myTower.armorPenetrate, myTower.resistancePenetrate);

    protected abstract void Shoot(BaseUnit victim, float damage);
    protected abstract void PlayCastSound(SoundManager sounds);

    protected override void HandleOnAttack(CombatEvent hit)
    {
        critChance = myTower.critChance;
        critDamage = myTower.critDamage;
        base.HandleOnAttack(hit);
    }

    protected override void HandleOnDealDamage(CombatEvent hit) => myTower.OnDealDamage.Raise(hit);
    protected override void HandleOnKill(CombatEvent hit) => myTower.OnKill.Raise(hit);

    void TurnTo(BaseUnit? enemy)
    {
        target = enemy;
        if (enemy == null)
            return;

        _targetLife = enemy.Life;
        isDown = enemy.Position.Y > myAnimSkeleton!.Node.WorldPosition.Y;
        Flip(enemy.Position.X);
    }
}
