namespace Lampway;

/// <summary>Gives a hero his level, stats and skills: those in the profile, or those that this kind of battle lends to the player.</summary>
public sealed class BaseHeroDataModule(BaseHero hero)
{
    const int TrialRow = 0;

    public BaseHeroData? BaseHeroData { get; private set; }

    /// <summary>The stats with which the hero entered the battle.</summary>
    public BaseHeroCacheData Stats { get; private set; } = new();

    /// <summary>The hero's record in the profile; null if he has none. Also null if his level is only lent, as that must never be saved.</summary>
    public HeroItem? OwnItem { get; private set; }

    static GameMode Mode => StartGameData.selectedMode;

    public void Load()
    {
        BaseData.Instance.UpdateCacheHero(hero.id);
        BaseHeroData = BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, hero.id);
        if (BaseHeroData is not { } data)
            return;

        var item = BaseUser.Instance.InfoData.GetHeroItem(hero.id);
        int? lentSkillLevel = null;
        hero.level = item?.Level ?? 1;
        hero.exp = item?.Exp ?? 0;
        OwnItem = item;
        int? lendingRow = Mode == GameMode.HERO_TRIAL ? TrialRow : FeastKind.IsGuest(hero.id, Mode) ? FeastKind.GuestRow : null;
        if (lendingRow is { } row)
        {
            var trial = BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, row);
            hero.level = trial?.HeroLevel ?? LockScene.Instance.LimitMaxLevelHero;
            hero.exp = 0;
            OwnItem = null;
            lentSkillLevel = trial?.SkillLevel ?? LockScene.Instance.LimitMaxSkillHero;
        }
        else if (StartGameData.IsFirstTutorial())
        {
            hero.level = LockScene.Instance.LimitMaxLevelHero / 2;
            OwnItem = null;
        }

        hero.exp_up_level = OwnItem != null ? StatsUtils.GetExpHeroUpLevel(hero.level) : 0;
        Stats = OwnItem == null || FeastKind.Of(Mode)?.ComesWithoutGear == true ? data.CalculateBaseStats(hero.level) : data.Total;
        SetStats(data, Stats);

        // Comes before the skills, because some of them use the hero's current stats to work out their damage or cooldown.
        hero.ResetStats();
        SetSkills(hero.skillModule.SkillActives, data, firstSlot: 0, item?.Actives, lentSkillLevel);
        SetSkills(hero.skillModule.SkillPassives, data, firstSlot: hero.skillModule.SkillActives.Count, item?.Passives, lentSkillLevel);
    }

    void SetStats(BaseHeroData data, BaseHeroCacheData stats)
    {
        hero.maxHealth = stats.Health;
        hero.maxArmor = stats.Armor;
        hero.maxResistance = stats.Resistance;
        hero.maxRegenRate = stats.HpRegen;
        hero.maxMoveSpeed = stats.MoveSpeed;
        hero.maxAttackSpeed = stats.AttackSpeed;
        hero.maxAttackRange = stats.AttackRange;
        hero.minDamageInit = stats.MinDamage;
        hero.maxDamageInit = stats.MaxDamage;
        hero.damageType = data.DamageType;
        hero.minRangedDamageInit = stats.MinRangedDamage;
        hero.maxRangedDamageInit = stats.MaxRangedDamage;
        hero.damageRangeType = data.DamageRangeType;
        hero.maxCritChance = stats.CritChance;
        hero.maxCritDamage = stats.CritDamage;
        hero.MaxLifeSteal = stats.LifeSteal;
        hero.MaxCooldownReducePercent = stats.CooldownReductionPercent;
        hero.timeRevive = stats.RespawnTime;
        hero.attackModule.myDetectAttack.SetRange(data.detectRange);
        hero.attackModule.myDetectRange?.SetRange(stats.AttackRange);
    }

    /// <summary>Gives each skill its table and its level: lentLevel or, if null, the learned one. Both count from 1, the battle from 0.</summary>
    static void SetSkills(List<BaseSkillHero> skills, BaseHeroData data, int firstSlot, List<Skill>? learned, int? lentLevel)
    {
        foreach (var (place, skill) in skills.Index())
        {
            skill.SetDataAllLevel(data.GetSkill(firstSlot + place));
            skill.SetData((lentLevel ?? learned?.ElementAtOrDefault(place)?.level ?? 0) - 1);
        }
    }
}
