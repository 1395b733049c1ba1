namespace Lampway;

/// <summary>The sets of unit templates that can be asked for by number.</summary>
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
