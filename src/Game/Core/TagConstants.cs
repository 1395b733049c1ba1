namespace Lampway;

/// <summary>The tags by which the battle finds and tells its objects.</summary>
public static class TagConstants
{
    public const string ENEMY = "enemy";
    public const string TOWER = "tower";
    [Kept] public const string BULLET = "bullet";
    [Kept] public const string TOWER_POINT = "tower_point";
    public const string HERO = "hero";
    public const string HERO_POINT = "hero_point";
    [Kept] public const string MAP = "map";
    public const string SOLDIER = "soldier";
    public const string DRAGON = "dragon";
    public const string ALLY = "ally";
    [Kept] public const string PINEAL_EXPLODE = "pineal_explode";
    [Kept] public const string FROZEN_FLOWER = "frozen_flower";
    [Kept] public const string ENVIRONMENT = "environment";
    [Kept] public const string UNIT_BODY = "unit_body";
}
