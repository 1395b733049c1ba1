namespace Lampway;

/// <summary>Changes stats of a unit for the effect's full time, even on a boss. A tower passes each change on to its soldiers.</summary>
public abstract class StatEffect : LivingEffect
{
    readonly List<(StatType Stat, StatChange Change)> _told = [];
    bool _hasWarned;

    public override void ApplyLiveTime(float liveTime)
    {
        base.ApplyLiveTime(liveTime);
        if (liveTime <= 0 && !_hasWarned)
            Log.Once(Severity.Warning, $"[Effect] effect time:{liveTime}");
        _hasWarned |= liveTime <= 0;
    }

    protected override float SecondsOnTarget(float liveTime) => liveTime;

    /// <param name="amount">Below 0 normally lowers the stat. But a share of the attack speed makes attacks faster whatever its sign.</param>
    /// <param name="isShare">True if the amount is a share of the stat: 0.2 is a fifth of it. Ignored for life steal and skill cooldown.</param>
    protected void Change(StatType stat, float amount, bool isShare = false)
    {
        var change = stat != StatType.DAMAGE ? new StatChange(LendTo(Bearer, stat, amount, isShare))
            : isShare ? LendDamage(Bearer, sum: 0, amount) : LendDamage(Bearer, amount);

        if (Bearer is IUpdateStatChange tower)
        {
            _told.Add((stat, change));
            tower.UpdateStatChange(stat, change);
        }
    }

    protected override void End(BaseUnit target)
    {
        foreach (var (stat, change) in _told)
        {
            if (target.Exists())
                ((IUpdateStatChange)target).UpdateStatChange(stat, -change);
        }
        _told.Clear();
    }

    float LendTo(BaseUnit unit, StatType stat, float amount, bool isShare)
    {
        var stats = unit.Stats;
        switch (stat)
        {
            case StatType.HEALTH: return Lend(stats.Health, StatsUtils.GetClampBonusHealth(Of(stats.Health), unit.health));
            case StatType.MOVE_SPEED: return Lend(stats.MoveSpeed, StatsUtils.GetClampBonusMoveSpeed(Of(stats.MoveSpeed), unit.moveSpeed));
            case StatType.ARMOR: return Lend(stats.Armor, Of(stats.Armor));
            case StatType.RESISTANCE: return Lend(stats.Resistance, Of(stats.Resistance));
            case StatType.CRIT_RATE: return Lend(stats.CritChance, Of(stats.CritChance));
            case StatType.CRIT_DAMAGE: return Lend(stats.CritDamage, Of(stats.CritDamage));
            case StatType.ATTACK_RANGE: return Lend(stats.AttackRange, Of(stats.AttackRange));
            case StatType.HP_REGEN: return Lend(stats.RegenRate, Of(stats.RegenRate));

            // These two stats are shares themselves.
            case StatType.LIFE_STEAL: return Lend(stats.LifeSteal, amount);
            case StatType.SKILL_COOLDOWN: return unit is BaseHero ? Lend(stats.CooldownReducePercent, amount) : amount;

            // A share always makes attacks faster, whatever its sign. To slow them, pass seconds instead.
            case StatType.ATTACK_SPEED:
                var secondsSaved = isShare ? StatsUtils.GetAttackSpeedIncrease(amount, unit.maxAttackSpeed) : amount;
                return Lend(stats.AttackSpeed, StatsUtils.GetClampBonusAttackSpeed(-secondsSaved, unit.attackSpeed));

            case StatType.TIME_RESPAWN when unit is BaseHero hero: return Lend(hero.TimeRevive, Of(hero.TimeRevive));
            default:
                Log.Error($"[Affect] Time respawn not implement: {unit.Node.Name}");
                return 0;
        }

        float Of(Stat it) => isShare ? amount * it.Value : amount;
    }
}

/// <summary>Raises or lowers one stat of a unit.</summary>
public class AffectStatEffect : StatEffect
{
    public StatType statType;
    public float value;
    public bool isIncrease;

    /// <summary>True if the value is a share: 0.2 is a fifth. With attack speed, a share always makes faster. Ignored for life steal and skill cooldown.</summary>
    public bool isPercent;
    [Kept] public BaseUnit? shooter;

    /// <param name="effectType">Decides whether this is a debuff. Usually, an effect replaces an earlier one with the same id and type.</param>
    public AffectStatEffect SetAffectData(float value, bool isPercent, BaseUnit? shooter, BaseUnit? target, EFFECT_TYPE effectType, StatType statType, bool isIncrease, float time)
    {
        this.value = value;
        this.isPercent = isPercent;
        this.shooter = shooter;
        this.target = target;
        myType = effectType;
        this.statType = statType;
        this.isIncrease = isIncrease;
        liveTime = time;
        return this;
    }

    /// <summary>Takes an invisible effect from the pool, for changing a stat.</summary>
    public static AffectStatEffect Unseen() => EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.AFFECT_STAT_NONE_EFFECT);

    public override bool IsEffectBuff() => isIncrease;

    protected override void Begin(BaseUnit target) => Change(statType, isIncrease ? value : -value, isPercent);
}

/// <summary>The bonus that Lucius's skill Every Lamp Lit gives heroes and soldiers until he dies: more armour, resistance and damage.</summary>
public class LuciusSkill3Buff : StatEffect
{
    float _attack, _armor, _resistance;

    public void SetAffectData(float valueAttack, float valueArmor, float valueResis, BaseUnit? target, float time)
    {
        _attack = valueAttack;
        _armor = valueArmor;
        _resistance = valueResis;
        this.target = target;
        liveTime = time;
    }

    protected override void Begin(BaseUnit target)
    {
        Change(StatType.ARMOR, _armor);
        Change(StatType.RESISTANCE, _resistance);
        Change(StatType.DAMAGE, _attack);
    }
}
