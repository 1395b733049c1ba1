namespace Lampway;

/// <summary>How hard a map is played.</summary>
public enum DifficultyType
{
    None = -1,
    NORMAL = 0,
    NIGHTMARE = 1,
    HELL = 2,
}
