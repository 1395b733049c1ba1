namespace Lampway;

/// <summary>The families of towers, each with its id.</summary>
public enum TowerType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
    ElfBarrack = 4,
}
