namespace Lampway;

/// <summary>What a skill tells its button: the cooldown in seconds, how many charges it holds, and the seconds between two charges.</summary>
public readonly record struct SkillButtonData(float cooldown = 0, float stack = 1, float time_stack = 0);
