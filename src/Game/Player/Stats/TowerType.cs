namespace Lampway;

/// <summary>The families of towers. The numbers are their ids. The game has no ElfBarrack.</summary>
public enum TowerType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
    ElfBarrack = 4,
}
