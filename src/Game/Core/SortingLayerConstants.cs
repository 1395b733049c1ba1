namespace Lampway;

/// <summary>The layers that decide what is drawn in front.</summary>
public static class SortingLayerConstants
{
    public const string DEFAULT = "default", MAP = "map", UNIT = "unit", BULLET = "bullet", EFFECT = "Effect";
    public const string UI = "UI", UI_TUTORIAL = "Tutorial";
    [Kept] public const string UI_NAME = UI, TUTORIAL = UI_TUTORIAL;

    /// <summary>All of them, from back to front. Shadows and marks lie on "ground", the crowd's bars and words on "bar", heroes with all that is theirs on "hero", what is announced or said on "notice".</summary>
    public static IReadOnlyList<string> InOrder { get; } = [DEFAULT, MAP, "ground", UNIT, BULLET, EFFECT, "bar", "hero", "notice", UI, UI_TUTORIAL];
}
