namespace Lampway;

/// <summary>What stands on a build spot.</summary>
public class BaseTower : BaseUnit;

/// <summary>One of those whom barracks send out to hold the road.</summary>
public class Soldier : BaseUnit
{
    public override bool CheckCanTakeDamage() => !isDead;
}
