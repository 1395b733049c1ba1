namespace Lampway;

/// <summary>Armour reduces PHYSICS, resistance reduces MAGIC, and neither reduces DIRECT or KO. KO marks hits with enough damage to kill.</summary>
public enum DamageType
{
    PHYSICS = 0,
    MAGIC = 1,
    DIRECT = 2,
    KO = 3,
}
