namespace Lampway;

/// <summary>The stars won on normal (silver), nightmare (gold) and hell (purple). Each kind opens its own upgrades, and is never spent.</summary>
public enum StarType
{
    NORMAL = 0,
    HARD = 1,
    CHALLENGE = 2,
}
