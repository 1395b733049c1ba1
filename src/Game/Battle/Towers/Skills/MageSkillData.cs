namespace Lampway;

/// <summary>A blast that hurts and slows enemies, and heals the allies round the tower for each one that it hits.</summary>
public class ArcaneDruidTowerSkill0Data : CooldownSkill
{
    public readonly NumberColumn damages = new("damage");
    public readonly DamageTypeColumn damageTypes = new("damage_type");
    public readonly PercentColumn slowPercents = new("slow_percent");
    public readonly NumberColumn slowTimes = new("slow_time");           // seconds that the enemies are slowed; bosses half as long
    public readonly NumberColumn hpRegenEachHitEnemies = new("hp_regen_each_hit_enemy");
    public readonly NumberColumn hpRegenRages = new("hp_regen_range");   // how far from the tower allies heal; only the first level's counts

    public override IReadOnlyList<SkillColumn> Shown => [damages, slowPercents, slowTimes, hpRegenEachHitEnemies];
}

/// <summary>Shields a random hero near the tower, and raises that hero's damage.</summary>
public class ArcaneDruidTowerSkill1Data : CooldownSkill
{
    public readonly PercentColumn sheildPercent = new("sheild_percent");    // strength of the shield, as a share of the hero's full health
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");
    public readonly NumberColumn effectDuration = new("effect_duration");   // seconds of shield and extra damage; only the first level's counts
    public readonly NumberColumn skillRange = new("range");                 // how far from the tower the hero may be; only the first level's counts

    public override IReadOnlyList<SkillColumn> Shown => [sheildPercent, bonusAttackPercent, effectDuration];
}

/// <summary>Each ball that hits may mark its victim, or kill one that is already marked.</summary>
public class DarkBishopTowerSkill0Data : BaseSkill
{
    public readonly PercentColumn rates = new("rate");                      // a hit's chance to mark its victim or kill a marked one (a boss: hurt)
    public readonly NumberColumn times = new("time");                       // seconds that a mark lasts; on a boss half as long
    public readonly PercentColumn damagePercents = new("damage_percent");   // damage instead of a boss's death, as a share of the tower's highest

    public override IReadOnlyList<SkillColumn> Shown => [rates, times, damagePercents];
}

/// <summary>Hurts all enemies round the tower, and keeps those that survive from using most skills for a while.</summary>
public class DarkBishopTowerSkill1Data : CooldownSkill
{
    public readonly NumberColumn damages = new("damage");
    public readonly DamageTypeColumn damageTypes = new("damage_type");
    public readonly PercentColumn resistancePercents = new("resistance_percent");   // share of each victim's resistance, added to the damage
    public readonly NumberColumn silent_times = new("silent_time");                 // seconds that victims can't use most skills; bosses half as long

    public override IReadOnlyList<SkillColumn> Shown => [damages, resistancePercents, silent_times];
}

/// <summary>By chance, a falling star that bursts replaces an attack.</summary>
public class MysticSkill0Data : BaseSkill
{
    public readonly PercentColumn activeRates = new("active_rate");                     // the chance that a falling star replaces an attack
    public readonly PercentColumn damageBaseOnAttacks = new("damage_base_on_attack");   // the star's damage, as a share of the tower's highest

    public override IReadOnlyList<SkillColumn> Shown => [activeRates, damageBaseOnAttacks];
}

/// <summary>Kills make the mage attack faster, until he hits nobody for a while.</summary>
public class MysticSkill1Data : BaseSkill
{
    public readonly PercentColumn aspdBonuses = new("aspd_bonus");            // how much faster the mage attacks, for each kill
    public readonly CountColumn stacks = new("stack");                        // how many kills speed up the mage at most
    public readonly NumberColumn autoDebuffTimes = new("auto_debuff_time");   // seconds after the mage's last hit until he slows down again
    public readonly NumberColumn effectDuration = new("effect_duration");     // only shown in the description

    public override IReadOnlyList<SkillColumn> Shown => [aspdBonuses, effectDuration, stacks, autoDebuffTimes];
}
