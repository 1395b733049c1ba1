namespace Lampway;

/// <summary>Armour lessens the first kind, resistance the second, nothing the third; the last one kills.</summary>
public enum DamageType
{
    PHYSICS = 0,
    MAGIC = 1,
    DIRECT = 2,
    KO = 3,
}
