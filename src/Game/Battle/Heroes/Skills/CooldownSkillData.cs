namespace Lampway;

/// <summary>The record of a skill with a cooldown. Descriptions show it shortened by the player's bonuses, but the battle reads it as in the table.</summary>
public abstract class CooldownSkillData : UnitSkillData, IHasCooldown
{
    public readonly NumberColumn cooldown = new("cooldown");   // seconds

    CooldownStats _cooldownStats = new([]);

    public CooldownStats GetCooldownStats() => _cooldownStats;

    public override void Read(Table table)
    {
        base.Read(table);
        _cooldownStats = new(cooldown.Written);
    }

    protected override IReadOnlyList<float> ValuesOf(SkillColumn column) => column == cooldown ? _cooldownStats.cooldowns : base.ValuesOf(column);
}
