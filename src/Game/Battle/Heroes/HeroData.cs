namespace Lampway;

/// <summary>
/// The stats of the skeletons that Aldrych raises, from a table with one row. A missing column counts as 0. Health, damage, armour and resistance
/// aren't taken from it: each skeleton has a share of Aldrych's.
/// </summary>
public class HeroData(Row row)
{
    [Kept] public readonly int id = row.Int("id", or: 0);
    [Kept] public float health = row.Float("health", or: 0);
    public readonly float move_speed = row.Float("move_speed", or: 0);
    [Kept] public readonly float move_speed_fast = row.Float("move_speed_fast", or: 0);
    public readonly float attack_speed = row.Float("attack_speed", or: 0);   // seconds between a skeleton's attacks
    [Kept] public float armor = row.Float("armor", or: 0);
    [Kept] public float resistance = row.Float("resistance", or: 0);
    public readonly float regent_rate = row.Float("regent_rate", or: 0);
    [Kept] public float min_damage = row.Float("min_damage", or: 0);
    [Kept] public float max_damage = row.Float("max_damage", or: 0);
    [Kept] public readonly float min_ranged_damage = row.Float("min_ranged_damage", or: 0);
    [Kept] public readonly float max_ranged_damage = row.Float("max_ranged_damage", or: 0);
    public readonly float attack_range = row.Float("attack_range", or: 0);
    [Kept] public readonly float detect_range = row.Float("detect_range", or: 0);
    public readonly float crit_chance = row.Percent("crit_chance", or: 0);
    public readonly float crit_damage = row.Percent("crit_damage", or: 0);
    [Kept] public readonly float exp_up_level = row.Float("exp_up_level", or: 0);
    [Kept] public readonly float time_revive = row.Float("time_revive", or: 0);
    [Kept] public readonly float time_cooldown_regent_rate = row.Float("time_cooldown_regent_rate", or: 0);
    [Kept] public readonly DamageType dame_type = row.Enum<DamageType>("dame_type", or: default(DamageType));
    [Kept] public readonly DamageType dame_ranged_type = row.Enum<DamageType>("dame_ranged_type", or: default(DamageType));
}
