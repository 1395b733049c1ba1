namespace Lampway;

/// <summary>A hero: his stats at level 0, how they grow, his skills, and what the player's progress has made of it all.</summary>
public partial class BaseHeroData(Row row) : BaseUnitData(row, regenColumn: "regent_rate")
{
    public readonly float respawnTime = row.Float("time_revive", or: 0);                       // seconds
    public readonly float moveSpeedFast = row.Float("move_speed_fast", or: 0);                 // on long ways, if he has a faster way to go
    public readonly float lifeSteal = row.Float("life_steal", or: 0);                          // a fraction
    public readonly float cooldownRegenRate = row.Float("time_cooldown_regent_rate", or: 0);   // seconds of rest before he heals
    public readonly float detectRange = row.Float("detect_range", or: 0);                      // he goes for enemies within it

    /// <summary>What each level adds, in the same columns.</summary>
    public BaseHeroData? UpgradeLevelData { get; set; }

    // The two upgrade trees, which all heroes share. Until they are handed in they give nothing.
    public UpgradeHeroData UpgradePassiveData => UpgradeUnitData as UpgradeHeroData ?? new();
    public UpgradeHeroPurpleData UpgradeHeroPurpleData { get => field ??= new(); set; }

    /// <summary>By slot: the active one, then up to three passive ones.</summary>
    public IReadOnlyList<ISkillData> Skills { get; set; } = [];

    public ISkillData? GetSkill(int index) => Skills.ElementAtOrDefault(index);

    /// <summary>A copy for a hero on trial. Its cooldowns, which it shares with the original, are set back to those of the table.</summary>
    [Kept]
    public ISkillData? GetSkillTrial(int index)
    {
        var copy = (ISkillData?)GetSkill(index)?.Clone();
        (copy as IHasCooldown)?.GetCooldownStats().Reset();
        return copy;
    }

    /// <summary>Shortens his skills' cooldowns by his own reduction and this fraction more, in place of any earlier one.</summary>
    public void CalculateSkillCooldownChange(float percentInGameBonus)
    {
        foreach (var skill in Skills.OfType<IHasCooldown>())
            skill.GetCooldownStats().ApplyStats(Total.CooldownReductionPercent + percentInGameBonus);
    }
}
