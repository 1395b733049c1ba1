namespace Lampway;

// Names for columns of enemies' skills. Not used: each skill's class names its own columns.
[Kept]
public static partial class NameConstants
{
    public const string COOLDOWN = "cooldown";
    public const string VALUE = "value";
    public const string VALUE1 = "value1";
    public const string MAX_VALUE = "max_value";
    public const string VALUE_PER_TIME = "value_per_time";
    public const string TIME_PER_TIME = "time_per_time";
    public const string RANGE = "range";
    public const string TIME = "time";
    public const string TIME1 = "time1";
    public const string REGION = "region";
    public const string REGION1 = "region1";
    public const string RATIO = "ratio";
    public const string RATIO1 = "ratio1";
    public const string STACK = "stack";
    public const string TIME_STACK = "time_stack";
    public const string ACTIVE = "active";
    public const string DAMAGE_TYPE = "damage_type";
}
