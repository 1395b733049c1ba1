namespace Lampway;

/// <summary>Whom an upgrade tree improves.</summary>
public enum UpgradeType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
    Hero = 4,
}
