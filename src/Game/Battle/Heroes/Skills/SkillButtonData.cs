namespace Lampway;

/// <summary>What a skill tells its button: the seconds of its cooldown, how many charges it holds, and the seconds between two of those.</summary>
public readonly record struct SkillButtonData(float cooldown = 0, float stack = 1, float time_stack = 0);
