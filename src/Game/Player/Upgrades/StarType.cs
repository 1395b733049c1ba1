namespace Lampway;

/// <summary>The stars of normal, nightmare and hell: silver, gold and purple. Each kind opens upgrades of its own.</summary>
public enum StarType
{
    NORMAL = 0,
    HARD = 1,
    CHALLENGE = 2,
}
