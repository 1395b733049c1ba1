namespace Lampway;

/// <summary>The names that the columns of enemies' skills can have, and that of the picture that stands in for a missing one.</summary>
public static class NameConstants
{
    [Kept] public const string COOLDOWN = "cooldown";
    [Kept] public const string VALUE = "value";
    [Kept] public const string VALUE1 = "value1";
    [Kept] public const string MAX_VALUE = "max_value";
    [Kept] public const string VALUE_PER_TIME = "value_per_time";
    [Kept] public const string TIME_PER_TIME = "time_per_time";
    [Kept] public const string RANGE = "range";
    [Kept] public const string TIME = "time";
    [Kept] public const string TIME1 = "time1";
    [Kept] public const string REGION = "region";
    [Kept] public const string REGION1 = "region1";
    [Kept] public const string RATIO = "ratio";
    [Kept] public const string RATIO1 = "ratio1";
    [Kept] public const string STACK = "stack";
    [Kept] public const string TIME_STACK = "time_stack";
    [Kept] public const string ACTIVE = "active";
    [Kept] public const string DAMAGE_TYPE = "damage_type";
    public const string SPRITE_UNKNOWN_NAME = "item_unknown";
}
