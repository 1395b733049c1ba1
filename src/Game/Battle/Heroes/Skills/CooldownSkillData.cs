namespace Lampway;

/// <summary>A skill that takes its time to come back. The player reads its cooldown shortened; the battle gets it as written.</summary>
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
