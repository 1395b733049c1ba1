using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>Finds the screens and widgets that the tutorial points at. Null if they aren't open.</summary>
static class FindingObjects
{
    public static WorldMapScene? WorldMap => Open<WorldMapScene>(WORLD_MAP);
    public static HeroScene? HeroRoom => Open<HeroScene>(HERO_ROOM);
    public static RequireBuyItemScene? Question => Open<RequireBuyItemScene>(REQUIRE_BUY_ITEM_POPUP);
    public static SelectHeroScene? HeroChoice => Open<SelectHeroScene>(SELECT_HERO);

    /// <summary>The part of the screen that a widget covers. Null if it isn't visible.</summary>
    public static Rect? AreaOf(Node? widget) => widget is { ActiveInTree: true } ? widget.Get<Box>()?.WorldArea : null;

    /// <summary>The part of the screen that an area of the battlefield covers. The area is relative to the place.</summary>
    public static Rect AreaOf(Vector3 place, Rect part)
    {
        var view = CameraController.Instance.myCamera;
        return new(view.ToScreen(place + new Vector3(part.Min, 0)), view.ToScreen(place + new Vector3(part.Max, 0)));
    }

    static T? Open<T>(string scene) where T : SceneController =>
        SceneManager.Instance.IsSceneActive(scene) ? SceneManager.Instance.GetController(scene) as T : null;
}
