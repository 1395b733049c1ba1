namespace Lampway;

// Calculates a hero's stats in layers: the hero's own, what upgrades, runes, skills and so on add, and the total.
public partial class BaseHeroData
{
    const float Always = 100;   // a chance that battles don't use: every hit ignores some armour or resistance

    BaseHeroCacheData[] _layers = [.. Enum.GetValues<CacheType>().Select(_ => new BaseHeroCacheData())];

    /// <summary>The hero's stats with all lasting bonuses, as of the last <see cref="UpdateCacheData"/>.</summary>
    public BaseHeroCacheData Total => this[CacheType.Total];

    /// <summary>One layer of the hero's stats: the hero's own, what one source adds, or the total.</summary>
    public BaseHeroCacheData this[CacheType layer] { get => _layers[(int)layer]; private set => _layers[(int)layer] = value; }

    static BaseUser User => BaseUser.Instance;

    /// <summary>Recalculates all layers and then the total. What isn't passed, such as skill levels and the outfit, comes from the profile.</summary>
    public void UpdateCacheData(int levelHero, int levelUpgrade, int levelUpgradeStarPurple, IReadOnlyList<RuneItem> listRune)
    {
        MakeLayers(levelHero, levelUpgrade, levelUpgradeStarPurple, listRune);
        CalculateSkillCooldownChange(0);
    }

    /// <summary>The total that <see cref="UpdateCacheData"/> would calculate. Changes nothing.</summary>
    public BaseHeroCacheData CalculateTotalIf(int levelHero, int levelUpgrade, int levelUpgradeStarPurple, IReadOnlyList<RuneItem> listRune)
    {
        var copy = (BaseHeroData)MemberwiseClone();
        copy._layers = [.. _layers];
        copy.MakeLayers(levelHero, levelUpgrade, levelUpgradeStarPurple, listRune);
        return copy.Total;
    }

    /// <summary>The hero's stats at that level without any bonus. Heroes lent to the player fight with these, and at some feasts all do.</summary>
    public BaseHeroCacheData CalculateBaseStats(int heroLevel)
    {
        var stats = new BaseHeroCacheData();
        stats.ApplyBaseStats(this);
        if (UpgradeLevelData != null)
            stats.AddLevelUpStats(UpgradeLevelData, heroLevel);
        return stats;
    }

    /// <summary>
    /// Calculates the total from the current layers. It isn't stored, so skills can call this while their own layer is being calculated.
    /// </summary>
    public BaseHeroCacheData CalculateTotalStats()
    {
        var isRangedUnit = attackRange > 0 && minRangedDamage > 0 && maxRangedDamage > 0;
        var skin = GetHeroSkinData();
        var total = this[CacheType.Base].Clone();
        skin?.AddBaseBonus(total);

        var faster = 0f;
        foreach (var layer in _layers.AsSpan((int)CacheType.Upgrade))
        {
            total.AddStats(layer, isRangedUnit, hasDifferentMoveSpeed: moveSpeedFast > 0);
            faster += layer.AttackSpeed;
        }
        total.AttackSpeed /= faster + 1;

        skin?.AddCurrentBonus(total);
        if (User.ShopData.MemebershipData.CheckMembershipOpen())
            total.CritChance += BaseData.Instance.GetLocalData<MemebershipBenefitLocalData>(LocalDataType.MEMEBERSHIP_BENEFIT, 0)?.critRateBonus ?? 0;
        total.ClampStatsLimit();
        return total;
    }

    /// <summary>The bonuses of the outfit that the hero wears; null if the outfit isn't in the table.</summary>
    public HeroSkinData? GetHeroSkinData() => BaseData.Instance.GetHeroSkinData(Id, User.Accessories.GetSkinIdCurrent(Id));

    void MakeLayers(int levelHero, int levelUpgrade, int levelUpgradeStarPurple, IReadOnlyList<RuneItem> listRune)
    {
        this[CacheType.Base] = CalculateBaseStats(levelHero);
        if (Id != ConfigStatics.HERO_ID_SKIP)   // upgrades and runes don't improve Asura; the power-up that calls him does
        {
            this[CacheType.Upgrade] = CalculateUpgradeStats(levelUpgrade);
            this[CacheType.UpgradePurple] = CalculateUpgradePurpleStats(levelUpgradeStarPurple);
            this[CacheType.Rune] = CalculateRuneStats(listRune);
            this[CacheType.RuneSet] = CalculateRuneSetStats(listRune);
            this[CacheType.Vip] = new() { RespawnTime = -StatsUtils.GetRespawnTimeBonusFromVip() };
        }
        CalculateSkillsStatsChange();
        this[CacheType.Total] = CalculateTotalStats();
    }

    BaseHeroCacheData CalculateUpgradeStats(int treeLevel)
    {
        var tree = UpgradePassiveData;
        var owned = User.InfoData.GetTowerUpgrade(UpgradeType.Hero);
        float Of(NodeValues values) => values.At(treeLevel, owned.GetItemLevel(values.Node));

        var stats = new BaseHeroCacheData { AttackSpeed = Of(tree.attack_speed_percents) };
        stats.MinDamage = stats.MaxDamage = stats.MinRangedDamage = stats.MaxRangedDamage = Of(tree.attacks);
        stats.Health = Of(tree.healths);
        stats.Armor = Of(tree.armors);
        stats.Resistance = Of(tree.resistances);
        return stats;
    }

    BaseHeroCacheData CalculateUpgradePurpleStats(int treeLevel)
    {
        var tree = UpgradeHeroPurpleData;
        var owned = User.InfoData.GetTowerUpgradePurple(UpgradeType.Hero);
        float Of(NodeValues values) => values.At(treeLevel, owned.GetItemLevel(values.Node));

        return new()
        {
            MoveSpeed = this[CacheType.Base].MoveSpeed * Of(tree.increase_move_speed_percents),
            DamageIgnoreArmor = new(Of(tree.ignore_armor_resistance_percents), Always, StatType.ARMOR),
            DamageIgnoreResistance = new(Of(tree.ignore_armor_resistance_percents), Always, StatType.RESISTANCE),
            RespawnTime = -Of(tree.time_revive_reduces),
            increase_damage_per_actives = Of(tree.increase_damage_per_actives),
        };
    }

    BaseHeroCacheData CalculateRuneStats(IReadOnlyList<RuneItem> runes)
    {
        var stats = new BaseHeroCacheData();
        foreach (var rune in runes)
            BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, rune.Id)?.Equip(this[CacheType.Base], stats, rune);
        return stats;
    }

    BaseHeroCacheData CalculateRuneSetStats(IReadOnlyList<RuneItem> runes)
    {
        var (kinds, levels) = User.Accessories.RuneData.GetRunesBonus(runes);
        return BaseHeroCacheData.Sum(kinds.Select(kind =>
        {
            var stats = new BaseHeroCacheData();
            kind.AddSetBonus(this[CacheType.Base], stats, levels[kind.Id]);
            return stats;
        }));
    }

    /// <summary>Recalculates what each skill adds, slot by slot. If one depends on the total, only the skills before it count in that.</summary>
    void CalculateSkillsStatsChange()
    {
        for (var slot = 0; slot < ConfigStatics.MAX_SKILL_HERO; slot++)
            this[CacheType.Skill + slot] = new();

        foreach (var (slot, skill) in Skills.Index())
        {
            if (skill is IChangeStats change)
                this[CacheType.Skill + slot] = change.CalculateStatsChange(this, User.InfoData.GetHeroItem(Id)?.GetSkill(slot).level ?? 0);
        }
    }
}
