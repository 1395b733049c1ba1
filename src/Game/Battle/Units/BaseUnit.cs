namespace Lampway;

/// <summary>Whatever fights: a tower's crew, a soldier, a hero, an enemy.</summary>
public class BaseUnit : Component;

public class BaseEnemy : BaseUnit
{
    /// <summary>The end of this life has been announced.</summary>
    public bool HadCallEventDead { get; set; }
}

public class Soldier : BaseUnit;

public class BaseTower : BaseUnit;
