namespace Lampway;

/// <summary>
/// Wild Bloom: flowers burst out of the ground where an enemy will soon be. They hurt and slow. The more enemies they hit, the more they heal all
/// heroes and soldiers near the tower.
/// </summary>
public class ArcaneDruidTowerSkill0 : TowerSkill<ArcaneDruidTowerSkill0Data>
{
    /// <summary>The flowers come up at once, but at the place where their target would be after this many seconds.</summary>
    const float ANIMATION_TIME = 0.4f;

    const float HealSeconds = 1;

    public RangeUnit allies = null!;

    Mage Druid => ((MageTower)Tower).myMage;
    Action<List<UnitRef>> Exploding => field ??= HandleOnExploding;

    public override void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        base.Init(tower, towerData, skills, skillData);
        allies.SetRange(data.hpRegenRages[0]);
    }

    /// <summary>Uses the skill. If the target has died meanwhile, the skill stays ready for the next attack.</summary>
    public override void Utilize()
    {
        if (Druid.Aim is not { IsDead: false } target)
            return;

        BulletSpawner.Take<ArcaneDruidSkill0Bullet>(BulletIdConstants.ARCANE_DRUID_SKILL0_IMPACT)
            .Init(target.GetFuturePosition(ANIMATION_TIME), Druid, Exploding);
        StartCooldown();
    }

    void HandleOnExploding(List<UnitRef> struck)
    {
        // The attack is raised on the enemy, not on the druid, so the tower's chance of critical hits doesn't count. The enemy's own does.
        foreach (var it in struck)
        {
            if (it.Unit is { IsDead: false } enemy)
                enemy.EventAttack(data.damages[Level], data.damageTypes[Level], AttackType.AOE, Druid, enemy);
        }
        foreach (var it in struck)
        {
            if (it.Unit is { IsDead: false } enemy)
                Slow(enemy);
        }
        foreach (var ally in allies.listUnitDetect)
            Heal(ally, data.hpRegenEachHitEnemies[Level] * struck.Count);
    }

    void Slow(BaseUnit enemy)
    {
        SlowEffect.Put(enemy, data.slowPercents[Level] * 100, data.slowTimes[Level], EffectIdConstants.ARCANE_DRUID_SKILL0_SLOW);
    }

    static void Heal(BaseUnit ally, float health)
    {
        var healing = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        healing.SetHealingData(ally, health, HealSeconds);
        healing.Init();
    }
}

/// <summary>Bark Blessing: shields a random hero near the tower, and raises that hero's damage. The ball that flies there is only for show.</summary>
public class ArcaneDruidTowerSkill1 : TowerSkill<ArcaneDruidTowerSkill1Data>
{
    public RangeUnit heroes = null!;

    readonly List<BaseHero> _near = [];

    Action<Vector3> Arrive => field ??= place => EffectSpawner.Take<BaseEffect>(EffectIdConstants.BARK_BLESSING).Init(place);

    public override bool IsMatchSkillCondition => base.IsMatchSkillCondition && HasTarget();

    public override void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        base.Init(tower, towerData, skills, skillData);
        heroes.SetRange(data.skillRange[0]);
    }

    public bool HasTarget() => HeroesNear().Count > 0;

    public override void Utilize()
    {
        if (HeroesNear() is { Count: > 0 } near)
            Bless(near[RandomUtils.Next(near.Count)]);
        StartCooldown();
    }

    List<BaseHero> HeroesNear()
    {
        _near.Clear();
        foreach (var ally in heroes.listUnitDetect)
        {
            if (ally is BaseHero { IsDead: false } hero)
                _near.Add(hero);
        }
        return _near;
    }

    void Bless(BaseHero hero)
    {
        var shield = EffectSpawner.Take<SheildEffect>(EffectIdConstants.BUFF_SHIELD);
        shield.SetSheildData(data.sheildPercent[Level], data.effectDuration[0], hero);
        shield.Init();

        var might = EffectSpawner.Take<BonusAtkEffect>(EffectIdConstants.BONUS_ATK_PERCENT);
        might.SetData(data.bonusAttackPercent[Level], data.effectDuration[0], hero);
        might.Init();

        var druid = ((MageTower)Tower).myMage;
        BulletSpawner.Take(druid.myMagicBall, druid.ShootPoint).Init(hero.EffectPoint, Arrive);
    }
}
