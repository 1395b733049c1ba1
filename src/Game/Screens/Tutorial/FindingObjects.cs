using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>Finds the screens that the tutorial is about, and the areas at which it points. A screen that isn't shown is null.</summary>
static class FindingObjects
{
    public static WorldMapScene? WorldMap => Open<WorldMapScene>(WORLD_MAP);
    public static HeroScene? HeroRoom => Open<HeroScene>(HERO_ROOM);
    public static RequireBuyItemScene? Question => Open<RequireBuyItemScene>(REQUIRE_BUY_ITEM_POPUP);
    public static SelectHeroScene? HeroChoice => Open<SelectHeroScene>(SELECT_HERO);

    /// <summary>The area that a widget covers, in screen units, even if something covers it. Null if the widget is missing or inactive.</summary>
    public static Rect? AreaOf(Node? widget) => widget is { ActiveInTree: true } ? widget.Get<Box>()?.WorldArea : null;

    /// <summary>The part of the screen, in screen units, that an area of the battlefield covers.</summary>
    /// <param name="part">The area, in world units, measured from the place.</param>
    public static Rect AreaOf(Vector3 place, Rect part)
    {
        var view = CameraController.Instance.myCamera;
        return new(view.ToScreen(place + new Vector3(part.Min, 0)), view.ToScreen(place + new Vector3(part.Max, 0)));
    }

    static T? Open<T>(string scene) where T : SceneController =>
        SceneManager.Instance.IsSceneActive(scene) ? SceneManager.Instance.GetController(scene) as T : null;
}
