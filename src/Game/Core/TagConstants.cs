/*
 * Gives each tag one constant, so that code comparing tags needs no string literals of its own;
 * being const, the values also work as case labels, and assemblies that use them must be rebuilt
 * after a change.
 */
namespace Lampway;

/// <summary>The tags that objects in a battle can have.</summary>
public static class TagConstants
{
    public const string ENEMY = "enemy";
    public const string TOWER = "tower";
    public const string BULLET = "bullet";
    public const string TOWER_POINT = "tower_point";
    public const string HERO = "hero";
    public const string HERO_POINT = "hero_point";
    public const string MAP = "map";
    public const string SOLDIER = "soldier";
    public const string DRAGON = "dragon";
    public const string ALLY = "ally";
    public const string PINEAL_EXPLODE = "pineal_explode";
    public const string FROZEN_FLOWER = "frozen_flower";
    public const string ENVIRONMENT = "environment";
    [Kept] public const string UNIT_BODY = "unit_body";
}
