namespace Lampway;

/// <summary>What a skill tells its button: cooldown, number of charges, and the shortest wait between two uses. Times are in seconds.</summary>
public readonly record struct SkillButtonData(float cooldown = 0, float stack = 1, float time_stack = 0);
