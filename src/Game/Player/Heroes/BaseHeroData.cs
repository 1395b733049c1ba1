namespace Lampway;

/// <summary>A hero: the stats at level 0, their growth, the skills, and the stats that result from the player's progress.</summary>
public partial class BaseHeroData(Row row) : BaseUnitData(row, regenColumn: "regent_rate")
{
    public readonly float respawnTime = row.Float("time_revive", or: 0);                       // seconds until a fallen hero revives
    public readonly float moveSpeedFast = row.Float("move_speed_fast", or: 0);                 // used on long ways, by Azarish and Graldur only
    public readonly float lifeSteal = row.Float("life_steal", or: 0);                          // the fraction of the hero's damage that heals them
    public readonly float cooldownRegenRate = row.Float("time_cooldown_regent_rate", or: 0);   // seconds the hero stands idle before resting to heal
    public readonly float detectRange = row.Float("detect_range", or: 0);                      // how far the hero sees enemies for close combat

    /// <summary>What each level adds to the stats. It shortens the respawn time and the time between attacks.</summary>
    public BaseHeroData? UpgradeLevelData { get; set; }

    /// <summary>The upgrade tree that silver stars open, which all heroes share. Adds nothing until it is loaded.</summary>
    public UpgradeHeroData UpgradePassiveData => UpgradeUnitData as UpgradeHeroData ?? new();

    /// <summary>The upgrade tree for purple stars, which all heroes share. Adds nothing until it is loaded.</summary>
    public UpgradeHeroPurpleData UpgradeHeroPurpleData { get => field ??= new(); set; }

    /// <summary>The hero's skills by slot: first the active one, then up to three passive ones.</summary>
    public IReadOnlyList<ISkillData> Skills { get; set; } = [];

    public ISkillData? GetSkill(int index) => Skills.ElementAtOrDefault(index);

    /// <summary>A copy of a skill for a hero on trial. Resets the cooldowns, which copy and original share, to those of the table.</summary>
    [Kept]
    public ISkillData? GetSkillTrial(int index)
    {
        var copy = (ISkillData?)GetSkill(index)?.Clone();
        (copy as IHasCooldown)?.GetCooldownStats().Reset();
        return copy;
    }

    /// <summary>Sets the cooldowns in the texts about the hero's skills. The hero's own reduction and this fraction shorten them.</summary>
    public void CalculateSkillCooldownChange(float percentInGameBonus)
    {
        foreach (var skill in Skills.OfType<IHasCooldown>())
            skill.GetCooldownStats().ApplyStats(Total.CooldownReductionPercent + percentInGameBonus);
    }
}
