namespace Lampway;

// What makes these enemies bosses is in their templates.

public class Barduck : BaseEnemy;

/// <summary>Harold, a boss. The sound of his weapon plays when he begins to swing it, not when it hits.</summary>
public class Harold : BaseEnemy
{
    public override void PlayBeginAttackSound() => base.PlayAttackSound();
    public override void PlayAttackSound() { }
}

/// <summary>The Steward, a boss who serves the dragon Embral.</summary>
public class Enemy17Controller : BaseEnemy;

/// <summary>Mogra, a boss.</summary>
public class Enemy26Controller : BaseEnemy;
