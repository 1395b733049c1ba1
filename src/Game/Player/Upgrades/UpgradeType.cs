namespace Lampway;

/// <summary>Who a tree of permanent upgrades is for.</summary>
public enum UpgradeType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
    Hero = 4,
}
