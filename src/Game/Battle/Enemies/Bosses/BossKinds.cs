namespace Lampway;

// What makes them bosses stands in their templates.

public class Barduck : BaseEnemy;

/// <summary>His sword is heard as he swings it, not as it lands.</summary>
public class Harold : BaseEnemy
{
    public override void PlayBeginAttackSound() => base.PlayAttackSound();
    public override void PlayAttackSound() { }
}

/// <summary>The Steward.</summary>
public class Enemy17Controller : BaseEnemy;

/// <summary>Mogra.</summary>
public class Enemy26Controller : BaseEnemy;
