namespace Lampway;

/// <summary>Goat Rider: when the rider falls, a slinger gets up in his place.</summary>
public class Enemy2SkillData0 : CooldownAllLevelData;
