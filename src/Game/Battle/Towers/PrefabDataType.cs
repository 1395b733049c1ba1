namespace Lampway;

/// <summary>The sets of unit templates that <see cref="BaseData"/> can store. Only those of the four tower families are filled.</summary>
public enum PrefabDataType
{
    None = 0,
    EnemyNormal = 1,
    Archer = 2,
    Barrack = 3,
    Mage = 4,
    Golem = 5,
    ElfBarrack = 6,
    Hero = 7,
    Item = 8,
}
