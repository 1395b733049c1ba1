namespace Lampway;

/// <summary>The difficulties of battles.</summary>
public enum DifficultyType
{
    None = -1,
    NORMAL = 0,
    NIGHTMARE = 1,
    HELL = 2,
}
