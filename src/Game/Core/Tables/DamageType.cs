namespace Lampway;

/// <summary>Armour reduces the first kind and resistance the second. Nothing reduces the third, and the last one always kills.</summary>
public enum DamageType
{
    PHYSICS = 0,
    MAGIC = 1,
    DIRECT = 2,
    KO = 3,
}
