namespace Lampway;

/// <summary>What a hero is doing. RALLY: he rests, which heals him. SKILL: he uses his active skill. The game never sets NONE.</summary>
public enum StateUnit { IDLE, RALLY, ATTACK, DIE, MOVE, SKILL, NONE }

public enum AnimationType { IDLE, MELEE_ATTACK, RANGE_ATTACK, MOVE, DIE, SKILL0, SKILL1, SKILL2, SKILL3 }
