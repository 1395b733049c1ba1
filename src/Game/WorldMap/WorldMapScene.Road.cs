namespace Lampway;

// The flags on the painted country: what they show, how a victory moves them on, and which of them is in sight.
public partial class WorldMapScene
{
    const float ScrollSeconds = .6f;

    /// <summary>Before anything may cover what a victory has brought.</summary>
    const float LookSeconds = 2.2f;

    /// <summary>What doors and purse cover at the edges of the view; above, a flag needs its own height as well.</summary>
    static readonly Vector2 CoveredLowerLeft = new(130, 130), CoveredUpperRight = new(130, 170);

    float Zoom => scroll.Content.Scale.X;
    Vector2 ViewSize => scroll.Node.Get<Box>()!.Area.Size;

    /// <summary>How far the view can move, in screen units.</summary>
    Vector2 Room => Vector2.Max(Vector2.One, scroll.Content.Get<Box>()!.Area.Size * Zoom - ViewSize);

    /// <summary>The point of the country in the middle of the view: the same in every window.</summary>
    Vector2 Middle
    {
        get => (scroll.Place - new Vector2(.5f)) * Room / Zoom;
        set => scroll.Place = PlaceFor(value);
    }

    /// <summary>Brings that map's flag into the middle, as far as the country reaches.</summary>
    public void ScrollToMapId(int idMap)
    {
        if (idMap < listBtnMap.Count)
            scroll.ScrollTo(PlaceFor(land.PlaceOf(Math.Max(idMap, 0))), ScrollSeconds).Ease(Ease.OutCubic);
    }

    void PlantFlags()
    {
        for (var id = 0; id < land.HaltCount; id++)
        {
            var button = flag.Node.Copy(flags).Get<ButtonMapUI>()!;
            (button.id, button.Node.Name) = (id, $"map_{id}");
            button.Node.Position = new Vector3(land.PlaceOf(id), 0) - button.foot.Position;
            listBtnMap.Add(button);
        }
    }

    void SetMapUI()
    {
        var won = Math.Max(User.InfoData.GetMapIdCurrent(), 0);
        listBtnMap.ForEach(button => button.SetData(User.InfoData.GetMap(button.id), won));
        if (User.InfoData.FindStarGoal() is { } goal)
            listBtnMap[goal.MapId].ShowGoal(goal.Missing);
        land.LightUpTo(won + 1);
        player.Refresh();
    }

    /// <summary>The country lies as the player left it, unless the map that matters now is out of sight, or whoever speaks next would cover it.</summary>
    void ComeBackTo(int map)
    {
        Middle = new Vector2(World.Settings.Get(ConfigStatics.MAP_POS_X, 0f), World.Settings.Get(ConfigStatics.MAP_POS_Y, 0f));
        if (arrival.IsLessonNear || !IsInSight(map))
            Middle = land.PlaceOf(map);
    }

    void RememberPlace()
    {
        // When the whole game ends, the country goes before its screen hears of it.
        if (!scroll.Exists() || !land.Exists())
            return;

        World.Settings.Set(ConfigStatics.MAP_POS_X, Middle.X);
        World.Settings.Set(ConfigStatics.MAP_POS_Y, Middle.Y);
    }

    /// <summary>The new stars come up, and after a first victory the road goes on from there. Tells how long that takes.</summary>
    float Celebrate(RewardGamePlayData won)
    {
        var button = listBtnMap[won.MapId];
        if (!button.HasNewStars)
            return MapArrival.SecondsToLookRound;

        button.ShowEffect(won);
        if (button.IsFirstVictory && won.MapId + 1 < LockScene.Instance.LimitNumberMap)
            GoOnTo(won.MapId + 1, ButtonMapUI.CelebrationSeconds);
        return ButtonMapUI.CelebrationSeconds + LookSeconds;
    }

    /// <summary>The lamps on the way to that map go on, and its flag rises.</summary>
    void GoOnTo(int map, float delay)
    {
        land.LightWayTo(map, delay);
        listBtnMap[map].ShowEffectNew(delay + ScrollSeconds);
        if (!IsInSight(map))
            InvokeProxy.Iinvoke.Invoke(land, () => ScrollToMapId(map), delay);   // also while he looks at something else
    }

    bool IsInSight(int map)
    {
        var place = (land.PlaceOf(map) - Middle) * Zoom;
        return new Rect(CoveredLowerLeft - ViewSize / 2, ViewSize / 2 - CoveredUpperRight).Contains(place);
    }

    Vector2 PlaceFor(Vector2 middle) => Vector2.Clamp(middle * Zoom / Room + new Vector2(.5f), Vector2.Zero, Vector2.One);
}
