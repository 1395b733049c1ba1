namespace Lampway;

/// <summary>How much a poison slows its victim's movement and attacks. This is the same for all poisons.</summary>
public class PoisonAffectStatData(Row row) : BaseItemData(row)
{
    public readonly float ReduceMoveSpeedPercent = row.Percent("reduce_movespeed_percent", or: 0);
    public readonly float ReduceAttackSpeedPercent = row.Percent("reduce_attackspeed_percent", or: 0);
}

/// <summary>How much less damage a unit deals while it bleeds. Not used: whatever makes a unit bleed has its own number.</summary>
public class BleedAffectStatData(Row row) : BaseItemData(row)
{
    [Kept] public readonly float ReduceAttackPercent = row.Percent("reduce_attack_percent", or: 0);
}

/// <summary>The numbers of the tree beside the road that throws its cones at enemies when it is tapped.</summary>
public class PinealExplodeData(Row row) : BaseItemData(row)
{
    public readonly float Damage = row.Float("damage", or: 0);
    public readonly DamageType DamageType = row.Enum<DamageType>("damage_type", or: DamageType.PHYSICS);
    public readonly float StunTime = row.Float("stun_time", or: 0);   // how many seconds the cones stun an enemy (a boss: half); 0 for not at all
    public readonly float Region = row.Float("region", or: 0);        // how far from the tree its cones hit enemies, in world units
    public readonly float Cooldown = row.Float("cooldown", or: 0);    // seconds from a tap until new cones, for the next tap, begin to grow
}
