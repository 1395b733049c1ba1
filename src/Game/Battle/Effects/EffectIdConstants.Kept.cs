/*
 * Numbers by which EffectSpawner picks an effect: its TemplateOf hands the id to
 * PrefabPathUtils.Effect to find the template. An id and its template must therefore change
 * together, or Get returns null or another effect.
 */
namespace Lampway;

// The ids of effects that players never see: only the game's makers do, in the showroom and in tests.
[Kept]
public static partial class EffectIdConstants
{
    public const int BUFF_DAMAGE = 26;
    public const int DISAPPEAR_EFFECT = 37;
    public const int SLEEP = 38;
    public const int GOLEM_INCREASE_ATTACK_SPEED = 142;
    public const int EFFECT_ANTI_DEBUFF_UPGRADE_PURPLE_HERO = 143;
    public const int MAGE_STACK_MARK_EXPLODE_EFFECT = 144;
    public const int FIRE_ARMOR = 267;

    public const int ROPE = 400;
    public const int SOUL_BIND = 401;
    public const int ICE_SLOW = 402;
    public const int IMMORTAL = 403;
    public const int WEAKEN = 404;
    public const int ARMOR_UP = 405;
    public const int EXTEND_EXITS_TIME = 406;
    public const int CLEANSE = 407;
    public const int DAMAGE_BONUS_PER_MAX_HP = 408;
    /// <summary>
    /// The compiler accepts two names with one number, and both would then take the same template.
    /// Search the whole partial class before using a gap such as 409.
    /// </summary>
    public const int DIALOG = 410;
    public const int EXPLODE = 411;
    public const int FLY_AWAY = 413;
    public const int SPREAD = 415;
    public const int DRAGOON_SOLDIER_SKILL = 417;
    public const int GROUND_SLAM = 418;
    public const int MAGIC_MARK = 423;
    public const int ARMOR_SHRED = 424;
    public const int EMBER_HIT = 445;
    public const int BLOWN_TO_BITS = 453;
}
