namespace Lampway;

/// <summary>A blast that slows enemies, and heals the allies round the tower for each one that it hits.</summary>
public class ArcaneDruidTowerSkill0Data : CooldownSkill
{
    public readonly NumberColumn damages = new("damage");
    public readonly DamageTypeColumn damageTypes = new("damage_type");
    public readonly PercentColumn slowPercents = new("slow_percent");
    public readonly NumberColumn slowTimes = new("slow_time");           // seconds
    public readonly NumberColumn hpRegenEachHitEnemies = new("hp_regen_each_hit_enemy");
    public readonly NumberColumn hpRegenRages = new("hp_regen_range");   // radius; only the first level's counts

    public override IReadOnlyList<SkillColumn> Shown => [damages, slowPercents, slowTimes, hpRegenEachHitEnemies];
}

/// <summary>Shields and strengthens one hero near the tower.</summary>
public class ArcaneDruidTowerSkill1Data : CooldownSkill
{
    public readonly PercentColumn sheildPercent = new("sheild_percent");    // share of the hero's full health
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");
    public readonly NumberColumn effectDuration = new("effect_duration");   // seconds; only the first level's counts
    public readonly NumberColumn skillRange = new("range");                 // radius; only the first level's counts

    public override IReadOnlyList<SkillColumn> Shown => [sheildPercent, bonusAttackPercent, effectDuration];
}

/// <summary>By chance, a hit marks an enemy, and a second one kills it.</summary>
public class DarkBishopTowerSkill0Data : BaseSkill
{
    public readonly PercentColumn rates = new("rate");                      // the chance of each hit
    public readonly NumberColumn times = new("time");                       // seconds that a mark lasts
    public readonly PercentColumn damagePercents = new("damage_percent");   // damage to a boss, as a share of the tower's highest damage

    public override IReadOnlyList<SkillColumn> Shown => [rates, times, damagePercents];
}

/// <summary>A ring round the tower that hurts and silences enemies.</summary>
public class DarkBishopTowerSkill1Data : CooldownSkill
{
    public readonly NumberColumn damages = new("damage");
    public readonly DamageTypeColumn damageTypes = new("damage_type");
    public readonly PercentColumn resistancePercents = new("resistance_percent");   // share of each victim's resistance, added to the damage
    public readonly NumberColumn silent_times = new("silent_time");                 // seconds

    public override IReadOnlyList<SkillColumn> Shown => [damages, resistancePercents, silent_times];
}

/// <summary>By chance, a heavy ball that bursts replaces an attack.</summary>
public class MysticSkill0Data : BaseSkill
{
    public readonly PercentColumn activeRates = new("active_rate");                     // the chance of each attack
    public readonly PercentColumn damageBaseOnAttacks = new("damage_base_on_attack");   // share of the tower's highest damage

    public override IReadOnlyList<SkillColumn> Shown => [activeRates, damageBaseOnAttacks];
}

/// <summary>Each kill makes the mage attack faster, until he hits nobody for a while.</summary>
public class MysticSkill1Data : BaseSkill
{
    public readonly PercentColumn aspdBonuses = new("aspd_bonus");            // for each kill
    public readonly CountColumn stacks = new("stack");                        // how many kills count at most
    public readonly NumberColumn autoDebuffTimes = new("auto_debuff_time");   // seconds without a hit after which the bonus ends
    public readonly NumberColumn effectDuration = new("effect_duration");     // only shown in the description

    public override IReadOnlyList<SkillColumn> Shown => [aspdBonuses, effectDuration, stacks, autoDebuffTimes];
}
