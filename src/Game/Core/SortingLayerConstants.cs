namespace Lampway;

/// <summary>The sorting layers, which decide what is drawn in front of what.</summary>
public static class SortingLayerConstants
{
    public const string DEFAULT = "default", MAP = "map", UNIT = "unit", BULLET = "bullet", EFFECT = "Effect";
    public const string UI = "UI", UI_TUTORIAL = "Tutorial";
    [Kept] public const string UI_NAME = UI, TUTORIAL = UI_TUTORIAL;

    /// <summary>
    /// All layers from back to front. "ground" is for shadows and marks, "bar" for units' bars and words, "hero" for heroes and all that is theirs, "notice"
    /// for announcements and speech.
    /// </summary>
    public static IReadOnlyList<string> InOrder { get; } = [DEFAULT, MAP, "ground", UNIT, BULLET, EFFECT, "bar", "hero", "notice", UI, UI_TUTORIAL];
}
