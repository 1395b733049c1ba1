/*
 * Gives names to the numbers by which BulletSpawner finds shots and areas. Its Take and GetBullet
 * accept such an id, and its TemplateOf passes the id to PrefabPathUtils.Bullet to look up the
 * template. A number therefore belongs to a template, so renumbering a constant would make its
 * name ask for a different one. The compiler accepts two constants with equal values, so
 * uniqueness must be kept by hand.
 */
namespace Lampway;

// The ids of shots and areas that nothing in the game uses.
[Kept]
public static partial class BulletIdConstants
{
    public const int BOSS_ORC_BALL = 34;
    public const int DEAD_ARROW = 35;
    public const int IGNORE_ARMOR_ARROW = 36;
    public const int SLEEP_ARROW = 39;
    public const int EXPLODE_ARROW = 40;
    public const int BIG_MAGIC_BALL = 41;
    public const int BUMERANG = 43;
    public const int DAMAGE_BOX = 44;
    public const int HP_TAKEN_CIRCLE = 45;
    public const int DAMAGE_FAN = 46;
    /// <summary>
    /// The list jumps from 46 to 55 here, so search the whole class before taking a number between
    /// them.
    /// </summary>
    public const int FLY_TO_TARGET = 55;
    public const int FLY_TO_POSITION = 56;
    public const int PARABOLA_BALL = 57;
    public const int PULSING_FIELD = 58;
    public const int BURNING_SLASH = 59;
    public const int FRIGHTEN = 60;
    public const int HEALING_WARD = 61;
    public const int SPACE_HOLE = 62;
    public const int BUFF_DAMAGE = 63;
    public const int CIRCLE_BUFF = 64;
    public const int REMOVE_DEBUFF = 65;
    public const int REDUCE_ARMOR_RESISTANCE = 66;
    public const int INVOKE_METHOD = 67;
    public const int LAND_MINE = 68;
    public const int GRANDO_DRUID_BALL = 69;
    public const int LIGHT_BALL = 70;
    public const int ARCHER_UPGRADE_ARROW_BULLET = 71;
    public const int BIG_FIRE_BALL = 72;
    public const int FIRE_BALL = 73;
    public const int ANCIENT_OF_FIRE_METEOR = 74;
    public const int SHOCK_WAVE = 75;
    public const int FALL_FREE = 76;
    public const int FALL_FREE_TRAIL = 77;
    public const int ICE_AGE = 78;
    public const int DOZAZOD_SKILL_0 = 79;
    public const int DOZAZOD_SPEAR = 80;
    public const int THIRIO_CIRCLE = 81;
    public const int LIGHTNING_BOLT = 82;
    public const int RANGED_LIFE_STEAL = 83;
    public const int GAD = 84;
    /// <summary>
    /// Follows 84 directly, because the values are explicit and need not be consecutive.
    /// </summary>
    public const int ROCK_THROW = 90;
    public const int POISON_ROCK_THROW = 91;
    public const int HARPY_STONE = 92;
    public const int EGG_SPIDER = 93;
    public const int DRAGON_FIRE = 94;
    public const int TENTACLE_BOSS_ELORA = 95;
}
