namespace Lampway;

/// <summary>The stats of units that screens show and buffs change.</summary>
public enum StatType
{
    HEALTH = 0,
    MOVE_SPEED = 1,
    ATTACK_SPEED = 2,
    ARMOR = 3,
    RESISTANCE = 4,
    DAMAGE = 5,
    CRIT_RATE = 6,
    CRIT_DAMAGE = 7,
    LIFE_STEAL = 8,
    ATTACK_RANGE = 9,
    HP_REGEN = 10,
    TIME_RESPAWN = 11,
    SKILL_COOLDOWN = 12,
}
