namespace Lampway;

/// <summary>A stunning peal. Its victims ring on, and crack after a few hits.</summary>
public class MelaenaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // from how far she casts it
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn healthPercent = new("health_percent");   // of her full health
    public readonly NumberColumn durationStun = new("stun_time");          // seconds
    public readonly NumberColumn durationMark = new("duration");           // seconds
    public readonly CountColumn stackMark = new("stack");                  // hits to the burst, the peal itself included
    public readonly NumberColumn damagePhysic = new("damage_physic");      // of the burst
    public readonly PercentColumn maxHpPercent = new("max_hp_percent");    // of the victim's full health, likewise

    public override IReadOnlyList<SkillColumn> Shown =>
        [damageMagic, healthPercent, durationStun, durationMark, stackMark, damagePhysic, maxHpPercent];
}

/// <summary>Draws enemies to her, and protects her from all that come.</summary>
public class MelaenaSkillData1 : CooldownSkillData
{
    public readonly NumberColumn duration = new("duration");                                     // seconds
    public readonly PercentColumn reduceTakeDamagePercent = new("reduce_take_damage_percent");   // for each enemy called

    public override IReadOnlyList<SkillColumn> Shown => [duration, reduceTakeDamagePercent];
}

/// <summary>In place of an attack a wave of sound on all around her.</summary>
public class MelaenaSkillData2 : CooldownSkillData
{
    public readonly NumberColumn damageMagic = new("damage_magic");
    public readonly PercentColumn armorPercentConvert = new("percent_convert_armor");   // of her armour
    public readonly NumberColumn slowPercent = new("slow_percent");                     // whole, as a SlowEffect takes it
    public readonly NumberColumn timeSlow = new("slow_time");                           // seconds

    public override IReadOnlyList<SkillColumn> Shown => [damageMagic, armorPercentConvert, slowPercent, timeSlow];
}

/// <summary>After so many hits taken she heals, and shakes off all ailments.</summary>
public class MelaenaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");   // hits
    public readonly NumberColumn hpRegen = new("health_regen");
    public readonly PercentColumn armorPercent = new("armor_percent");   // of her armour, added to that

    public override IReadOnlyList<SkillColumn> Shown => [stack, hpRegen, armorPercent];
}
