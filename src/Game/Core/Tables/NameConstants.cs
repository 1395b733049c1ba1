namespace Lampway;

/// <summary>Names of pictures and columns.</summary>
public static partial class NameConstants
{
    public const string SPRITE_UNKNOWN_NAME = "item_unknown";   // the picture that stands in for a missing one
}
