namespace Lampway;

/// <summary>The name of the picture that stands in for a missing one.</summary>
public static partial class NameConstants
{
    public const string SPRITE_UNKNOWN_NAME = "item_unknown";
}
