namespace Lampway;

/// <summary>What a hero is doing. In RALLY, he rests at his place and heals.</summary>
public enum StateUnit { IDLE, RALLY, ATTACK, DIE, MOVE, SKILL, NONE }

public enum AnimationType { IDLE, MELEE_ATTACK, RANGE_ATTACK, MOVE, DIE, SKILL0, SKILL1, SKILL2, SKILL3 }
