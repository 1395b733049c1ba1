namespace Lampway;

/// <summary>What an upgrade tree for silver or purple stars improves: the towers of one family, or heroes.</summary>
public enum UpgradeType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
    Hero = 4,
}
