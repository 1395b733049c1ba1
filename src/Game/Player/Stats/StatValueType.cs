namespace Lampway;

/// <summary>The stats of a hero that a <see cref="StatValueItem"/> can change.</summary>
public enum StatValueType
{
    ATTACK_DAMAGE = 0,
    DEFENSE = 1,
    RESISTANCE = 2,
    HP = 3,
    ATTACK_SPEED = 4,
    CRIT_RATE = 5,
    CRIT_DAMAGE = 6,
    LIFE_STEAL = 7,
    HP_REGEN = 8,
    RESPAWN_TIME = 9,
    SKILL_COOLDOWN = 10,
    BONUS_DAMAGE_FROM_ARMOR = 11,
    BONUS_DAMAGE_FROM_RESISTANCE = 12,
    ATTACK_RANGE = 13,
    MOVE_SPEED = 14,
    NONE = 15,
}
