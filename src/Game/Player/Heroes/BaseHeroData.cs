namespace Lampway;

/// <summary>A hero: the stats at level 0, their growth, the skills, and the stats that result from the player's progress.</summary>
public partial class BaseHeroData(Row row) : BaseUnitData(row, regenColumn: "regent_rate")
{
    public readonly float respawnTime = row.Float("time_revive", or: 0);                       // seconds
    public readonly float moveSpeedFast = row.Float("move_speed_fast", or: 0);                 // on long distances; 0 if the hero has no faster way to move
    public readonly float lifeSteal = row.Float("life_steal", or: 0);                          // a fraction
    public readonly float cooldownRegenRate = row.Float("time_cooldown_regent_rate", or: 0);   // seconds of rest before the hero heals
    public readonly float detectRange = row.Float("detect_range", or: 0);                      // the hero attacks enemies within this distance

    /// <summary>What each level adds to the stats. Its table has the same columns.</summary>
    public BaseHeroData? UpgradeLevelData { get; set; }

    // The two upgrade trees that all heroes share. They add nothing until they are set.
    public UpgradeHeroData UpgradePassiveData => UpgradeUnitData as UpgradeHeroData ?? new();
    public UpgradeHeroPurpleData UpgradeHeroPurpleData { get => field ??= new(); set; }

    /// <summary>The hero's skills by slot: first the active one, then up to three passive ones.</summary>
    public IReadOnlyList<ISkillData> Skills { get; set; } = [];

    public ISkillData? GetSkill(int index) => Skills.ElementAtOrDefault(index);

    /// <summary>A copy of a skill for a hero on trial. Resets its cooldowns, which it shares with the original, to those of the table.</summary>
    [Kept]
    public ISkillData? GetSkillTrial(int index)
    {
        var copy = (ISkillData?)GetSkill(index)?.Clone();
        (copy as IHasCooldown)?.GetCooldownStats().Reset();
        return copy;
    }

    /// <summary>Shortens the cooldowns of the hero's skills by the hero's own reduction plus this fraction, instead of any earlier reduction.</summary>
    public void CalculateSkillCooldownChange(float percentInGameBonus)
    {
        foreach (var skill in Skills.OfType<IHasCooldown>())
            skill.GetCooldownStats().ApplyStats(Total.CooldownReductionPercent + percentInGameBonus);
    }
}
