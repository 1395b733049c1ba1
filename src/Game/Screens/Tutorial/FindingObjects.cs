using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>Where the steps of the guide find what they point at. What isn't open isn't found.</summary>
static class FindingObjects
{
    public static WorldMapScene? WorldMap => Open<WorldMapScene>(WORLD_MAP);
    public static HeroScene? HeroRoom => Open<HeroScene>(HERO_ROOM);
    public static RequireBuyItemScene? Question => Open<RequireBuyItemScene>(REQUIRE_BUY_ITEM_POPUP);
    public static SelectHeroScene? HeroChoice => Open<SelectHeroScene>(SELECT_HERO);

    /// <summary>What a widget covers on the screen; null if it isn't shown.</summary>
    public static Rect? AreaOf(Node? widget) => widget is { ActiveInTree: true } ? widget.Get<Box>()?.WorldArea : null;

    /// <summary>What a part of the battlefield covers on the screen, counted from a place there.</summary>
    public static Rect AreaOf(Vector3 place, Rect part)
    {
        var view = CameraController.Instance.myCamera;
        return new(view.ToScreen(place + new Vector3(part.Min, 0)), view.ToScreen(place + new Vector3(part.Max, 0)));
    }

    static T? Open<T>(string scene) where T : SceneController =>
        SceneManager.Instance.IsSceneActive(scene) ? SceneManager.Instance.GetController(scene) as T : null;
}
