namespace Lampway;

/// <summary>A bell that stuns enemies and marks them. After a few more hits, a mark bursts and hurts.</summary>
public class MelaenaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // how close to the aimed point Melaena must be to use the skill
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn healthPercent = new("health_percent");   // share of the hero's full health, added to the damage
    public readonly NumberColumn durationStun = new("stun_time");          // seconds of the stun (bosses: half)
    public readonly NumberColumn durationMark = new("duration");           // seconds until the mark disappears (bosses: half)
    public readonly CountColumn stackMark = new("stack");                  // hits until the mark bursts, including the bell itself
    public readonly NumberColumn damagePhysic = new("damage_physic");      // damage to the marked enemy when its mark bursts
    public readonly PercentColumn maxHpPercent = new("max_hp_percent");    // share of the victim's full health, added when its mark bursts

    public override IReadOnlyList<SkillColumn> Shown =>
        [damageMagic, healthPercent, durationStun, durationMark, stackMark, damagePhysic, maxHpPercent];
}

/// <summary>Draws enemies to Melaena, and protects her more for each one near her.</summary>
public class MelaenaSkillData1 : CooldownSkillData
{
    /// <summary>How many seconds Melaena is hurt less once enemies have reached her. They must fight her for that long at most.</summary>
    public readonly NumberColumn duration = new("duration");
    public readonly PercentColumn reduceTakeDamagePercent = new("reduce_take_damage_percent");   // less damage to her for each enemy near her

    public override IReadOnlyList<SkillColumn> Shown => [duration, reduceTakeDamagePercent];
}

/// <summary>A wave of sound that hurts and slows all enemies round Melaena, instead of an attack.</summary>
public class MelaenaSkillData2 : CooldownSkillData
{
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn armorPercentConvert = new("percent_convert_armor");   // share of the hero's armour, added to the damage
    public readonly NumberColumn slowPercent = new("slow_percent");                     // how much slower enemies get, in percent: 30, not 0.3
    public readonly NumberColumn timeSlow = new("slow_time");                           // seconds for which enemies are slowed (bosses: half)

    public override IReadOnlyList<SkillColumn> Shown => [damageMagic, armorPercentConvert, slowPercent, timeSlow];
}

/// <summary>After some hits on Melaena, she heals and gets rid of all debuffs.</summary>
public class MelaenaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");   // hits on her until she heals
    public readonly NumberColumn hpRegen = new("health_regen");
    public readonly PercentColumn armorPercent = new("armor_percent");   // share of the hero's armour, added to the healing

    public override IReadOnlyList<SkillColumn> Shown => [stack, hpRegen, armorPercent];
}
