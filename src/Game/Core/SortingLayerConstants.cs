namespace Lampway;

/// <summary>The sorting layers, which decide what is drawn in front of what.</summary>
public static class SortingLayerConstants
{
    public const string DEFAULT = "default", MAP = "map", UNIT = "unit", BULLET = "bullet", EFFECT = "Effect";
    public const string UI = "UI", UI_TUTORIAL = "Tutorial";
    [Kept] public const string UI_NAME = UI, TUTORIAL = UI_TUTORIAL;

    /// <summary>
    /// All layers from back to front. "ground" is for what lies on the ground, such as shadows, "bar" for units' health bars and words above them,
    /// "hero" for heroes with their bars, and "notice" for what no unit may hide, such as announcements and speech.
    /// </summary>
    public static IReadOnlyList<string> InOrder { get; } = [DEFAULT, MAP, "ground", UNIT, BULLET, EFFECT, "bar", "hero", "notice", UI, UI_TUTORIAL];
}
