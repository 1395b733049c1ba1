namespace Lampway;

/// <summary>A skill that has the column <c>cooldown</c> besides those it names. The player reads it shortened; the battle gets it as written.</summary>
public abstract class CooldownSkillData(Table table, string shown, string also = "")
    : UnitSkillData(table, shown, $"{CooldownStats.Column} {also}"), IHasCooldown
{
    readonly CooldownStats _cooldownStats = new(table);

    public CooldownStats GetCooldownStats() => _cooldownStats;

    protected override IReadOnlyList<float> Shown(string column) => column == CooldownStats.Column ? _cooldownStats.cooldowns : base.Shown(column);
}
