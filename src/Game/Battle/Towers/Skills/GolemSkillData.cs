namespace Lampway;

/// <summary>Hot ground that slows and burns enemies, and makes heroes and soldiers attack faster.</summary>
public class AbyssalGuardianSkill0Data : CooldownSkill
{
    public readonly NumberColumn effectDuration = new("effect_duration");     // seconds from the start of the golem's clip until the hot ground cools
    public readonly NumberColumn autoDebuffTimes = new("auto_debuff_time");   // seconds that a step on hot ground affects a unit; a boss half as long
    public readonly PercentColumn slowPercents = new("slow_percent");
    public readonly NumberColumn hpBurns = new("hp_burn");                    // damage per second to a burning enemy
    public readonly PercentColumn aspdBonuses = new("aspd_bonus");

    public override IReadOnlyList<SkillColumn> Shown => [effectDuration, slowPercents, hpBurns, aspdBonuses];
}

/// <summary>A quake that hurts and stuns. The more armour its victims have, the more it hurts.</summary>
public class AbyssalGuardianSkill1Data : CooldownSkill
{
    public readonly NumberColumn damages = new("damage");
    public readonly PercentColumn percentConvertArmor = new("percent_convert_armor");
    public readonly NumberColumn stunTimes = new("stun_time");   // seconds that the victims are stunned; bosses half as long

    public override IReadOnlyList<SkillColumn> Shown => [damages, percentConvertArmor, stunTimes];
}

/// <summary>An aura in which towers deal more damage and attack faster.</summary>
public class CelestialGuardianSkill0Data : BaseSkill
{
    public readonly PercentColumn damageBonuses = new("damage_bonus");
    public readonly PercentColumn aspdBonuses = new("aspd_bonus");

    public override IReadOnlyList<SkillColumn> Shown => [damageBonuses, aspdBonuses];
}

/// <summary>A stone that bursts, and is ready again at once if it kills.</summary>
public class CelestialGuardianSkill1Data : CooldownSkill
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn percentConvertResist = new("percent_convert_resist");

    public override IReadOnlyList<SkillColumn> Shown => [damage, percentConvertResist];
}

/// <summary>Heroes and soldiers round the tower take less damage for a while.</summary>
public class TerrestrialGuardianSkill0Data : CooldownSkill
{
    public readonly NumberColumn durations = new("duration");   // seconds from the start of the golem's clip until the protection ends
    public readonly PercentColumn reduceAtkPercents = new("reduce_atk_percent");

    public override IReadOnlyList<SkillColumn> Shown => [durations, reduceAtkPercents];
}

/// <summary>Roots that hold a few enemies and hurt them, more if they have more armour.</summary>
public class TerrestrialGuardianSkill1Data : CooldownSkill
{
    public readonly NumberColumn limits = new("limit_number");   // how many enemies the roots hold at most
    public readonly NumberColumn durations = new("duration");    // seconds that the roots hold an enemy; a boss half as long
    public readonly NumberColumn damages = new("damage");        // damage per second to each enemy that the roots hold
    public readonly PercentColumn armorConvertPercents = new("percent_convert_armor");

    public override IReadOnlyList<SkillColumn> Shown => [limits, durations, damages, armorConvertPercents];
}
