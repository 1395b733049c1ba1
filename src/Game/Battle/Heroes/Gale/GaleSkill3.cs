namespace Lampway;

/// <summary>Gathering Storm: Gale's melee hits raise his damage. At the limit, they also cause lightning. A while without hits ends both.</summary>
public class GaleSkill3 : BaseSkillHero<GaleSkillData3>
{
    const float BonusSeconds = 300;

    public StackBar gauge = null!;

    /// <summary>Clouds around Gale, shown once he has hit often enough for his melee hits to cause lightning, until he pauses.</summary>
    public Node storm = null!;

    public BaseEffect lightning = null!;

    EffectHandle _bonus;

    public int StackCurrent { get; private set; }
    public bool IsMaxStack => StackCurrent >= data.stack[Level];

    Action OnCalm => field ??= ResetBonusAttack;

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += HandleOnDealDamage;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        gauge.SetMaxStack(IsReady ? data.stack[Level] : 0);
        if (IsReady)
            ResetBonusAttack();
    }

    void HandleOnDealDamage(CombatEvent hit)
    {
        if (hit is not { Damage: > 0, AttackType: AttackType.MELEE } || !CheckCondition())
            return;

        IncreaseBonusAttack();
        if (IsMaxStack && !hit.Target.isDead)
            Strike(hit.Target);
    }

    void IncreaseBonusAttack()
    {
        Show(Math.Min(StackCurrent + 1, data.stack[Level]));
        var bonus = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.GALE_SKILL_BONUS_ATTACK)
            .SetAffectData(StackCurrent * data.damage[Level], isPercent: false, myHero, myHero, EFFECT_TYPE.ATTACK_DAMAGE, StatType.DAMAGE, isIncrease: true, BonusSeconds);
        bonus.Init();
        _bonus = bonus.Handle;
        InvokeProxy.Iinvoke.Invoke(this, OnCalm, data.timeExpire[Level]);
    }

    void Strike(BaseUnit enemy)
    {
        EffectSpawner.Show(lightning, enemy.Position);
        Hurt(enemy, data.damage[Level] + myHero.maxHealth * data.healthPercent[Level], DamageType.MAGIC, AttackType.OTHER);
    }

    void ResetBonusAttack()
    {
        _bonus.End();
        Show(0);
    }

    void Show(int stack)
    {
        StackCurrent = stack;
        gauge.SetStack(stack);
        storm.Active = stack > 0 && IsMaxStack;
    }
}
