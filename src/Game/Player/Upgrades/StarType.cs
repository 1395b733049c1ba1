namespace Lampway;

/// <summary>The kinds of stars: silver for normal, gold for nightmare and purple for hell. Each kind opens its own upgrades.</summary>
public enum StarType
{
    NORMAL = 0,
    HARD = 1,
    CHALLENGE = 2,
}
