namespace Lampway;

/// <summary>How much a poison slows its victim. This is the same for all poisons.</summary>
public class PoisonAffectStatData(Row row) : BaseItemData(row)
{
    public readonly float ReduceMoveSpeedPercent = row.Percent("reduce_movespeed_percent", or: 0);
    public readonly float ReduceAttackSpeedPercent = row.Percent("reduce_attackspeed_percent", or: 0);
}

/// <summary>How much less damage a unit deals while it bleeds.</summary>
public class BleedAffectStatData(Row row) : BaseItemData(row)
{
    [Kept] public readonly float ReduceAttackPercent = row.Percent("reduce_attack_percent", or: 0);
}

/// <summary>The numbers of the tree beside the road that throws its cones at enemies when it is tapped.</summary>
public class PinealExplodeData(Row row) : BaseItemData(row)
{
    public readonly float Damage = row.Float("damage", or: 0);
    public readonly DamageType DamageType = row.Enum<DamageType>("damage_type", or: DamageType.PHYSICS);
    public readonly float StunTime = row.Float("stun_time", or: 0);   // seconds; 0 stuns nobody
    public readonly float Region = row.Float("region", or: 0);        // a radius
    public readonly float Cooldown = row.Float("cooldown", or: 0);    // seconds until it can be tapped again
}
