namespace Lampway;

/// <summary>A figure on a tower. Told to attack, it turns to its target, and its shot leaves at its clip's event.</summary>
public abstract class TowerCrew : BaseUnit
{
    public const string Muzzle = "muzzle";

    public ARangedAttackAnimator rangedAttackAnimator = null!;

    /// <summary>For its tower's first and second skill.</summary>
    public Skill1Animator skill0Animator = null!;
    public Skill2Animator skill1Animator = null!;

    /// <summary>Its shot is sent as its clip begins, since it is long on its way.</summary>
    public bool shootsAtOnce;
    public HeroSound soundSkill1 = new(), soundSkill2 = new();

    int _targetLife;

    public RangedTower myTower => field ??= Node.GetAbove<RangedTower>()!;
    public Vector3 ShootPoint => myAnimSkeleton!.PlaceOf(Muzzle);

    public override void RegisterAnimationEvents()
    {
        if (!shootsAtOnce)
            rangedAttackAnimator.SubscribeAnimationEvent(Attack);
        skill0Animator.SubscribeAnimationEvent(() => myTower.OnSkillEvent(0));
        skill1Animator.SubscribeAnimationEvent(() => myTower.OnSkillEvent(1));
    }

    /// <summary>A figure goes on where it left off: it must not finish, on another spot, the shot that it had begun.</summary>
    public override void Deactivated()
    {
        base.Deactivated();
        (target, isDown) = (null, false);
        SetFlip(true);
        PlayIdleAnim();
    }

    /// <param name="within">Seconds until the next: a longer clip is hurried to fit.</param>
    public void BeginAttack(BaseUnit enemy, float within)
    {
        TurnTo(enemy);
        SetAttackAnimationSpeed(Math.Max(GetAttackDuration() / within, 1));
        rangedAttackAnimator.Animate();
        PlayCastSound(SoundManager.Instance);
        if (shootsAtOnce)
            Attack();
    }

    /// <summary>Answers how many seconds it takes.</summary>
    public virtual float BeginSkill(int index, BaseUnit? enemy)
    {
        ASkillAnimator animator = index == 0 ? skill0Animator : skill1Animator;
        TurnTo(enemy);
        animator.Animate();
        SoundManager.Instance.PlaySound((index == 0 ? soundSkill1 : soundSkill2).GetClip(-1));
        return animator.GetAnimationDuration();
    }

    public float GetAttackDuration() => rangedAttackAnimator.GetAnimationDuration();

    /// <summary>At whom it aimed as it began, in range or not. One that has left the field since may be back as someone else.</summary>
    public override void Attack()
    {
        if ((target?.Life == _targetLife ? target : myTower.target) is { } victim)
            Shoot(victim, Math.Max(GetRandomDamage(), 0));
    }

    public override void Flip(float positionX) => SetFlip(positionX >= myTower.Position.X);

    public override float GetRandomRangedDamage() => myTower.GetRandomRangedDamage();
    public override float GetMaxDamage() => myTower.GetMaxDamage();
    public override float GetModifyDealDamage(CombatEvent hit) => myTower.GetModifyDealDamage(hit);

    protected abstract void Shoot(BaseUnit victim, float damage);
    protected abstract void PlayCastSound(SoundManager sounds);

    protected override void HandleOnAttack(CombatEvent hit)
    {
        (critChance, critDamage) = (myTower.critChance, myTower.critDamage);
        base.HandleOnAttack(hit);
    }

    protected override void HandleOnDealDamage(CombatEvent hit) => myTower.OnDealDamage.Raise(hit);
    protected override void HandleOnKill(CombatEvent hit) => myTower.OnKill.Raise(hit);

    void TurnTo(BaseUnit? enemy)
    {
        target = enemy;
        if (enemy == null)
            return;

        (_targetLife, isDown) = (enemy.Life, enemy.Position.Y > myAnimSkeleton!.Node.WorldPosition.Y);
        Flip(enemy.Position.X);
    }
}
