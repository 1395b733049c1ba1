namespace Lampway;

/// <summary>The table of a skill with a cooldown. The hero's bonuses shorten it in the skill's description, but not in the column.</summary>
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
