namespace Lampway;

// What makes them bosses is in their templates.

public class Barduck : BaseEnemy;

/// <summary>Harold. The sound of his sword plays when he swings it, not when it hits.</summary>
public class Harold : BaseEnemy
{
    public override void PlayBeginAttackSound() => base.PlayAttackSound();
    public override void PlayAttackSound() { }
}

/// <summary>The Steward.</summary>
public class Enemy17Controller : BaseEnemy;

/// <summary>Mogra.</summary>
public class Enemy26Controller : BaseEnemy;
