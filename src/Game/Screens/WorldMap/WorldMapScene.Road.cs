namespace Lampway;

// The world map's road: what the flags show, how a victory changes them, and scrolling, for a landscape larger than the window.
public partial class WorldMapScene
{
    const float ScrollSeconds = .6f;

    /// <summary>Flags higher than this above the landscape's middle, in its units, have their name below, clear of the widgets at the top.</summary>
    const float HighestWordsOverFlag = 240;

    /// <summary>The width of the landscape, in screen units before it is scaled, without the painting beyond its ends.</summary>
    float _width;

    float Zoom => scroll.Content.Scale.X;
    Vector2 ViewSize => scroll.Node.Get<Box>()!.Area.Size;

    /// <summary>How far the view can move, in screen units. At least 1, because other values are divided by it.</summary>
    Vector2 Room => Vector2.Max(Vector2.One, scroll.Content.Get<Box>()!.Area.Size * Zoom - ViewSize);

    /// <summary>The point of the landscape in the middle of the view, measured from the landscape's middle, whatever the window's size.</summary>
    Vector2 Middle
    {
        get => (scroll.Place - new Vector2(.5f)) * Room / Zoom;
        set => scroll.Place = PlaceFor(value);
    }

    /// <summary>Scrolls to a map's flag, so that it is in the middle if possible. Does nothing while the whole landscape is in view.</summary>
    public void ScrollToMapId(int idMap)
    {
        if (idMap < listBtnMap.Count)
            scroll.ScrollTo(PlaceFor(land.PlaceOf(Math.Max(idMap, 0))), ScrollSeconds).Ease(Ease.OutCubic);
    }

    /// <summary>If the window is wider than the landscape, centres the landscape. It is painted beyond both ends for that.</summary>
    void FillWindow()
    {
        var country = scroll.Content.Get<Box>()!;
        country.size = country.size with { X = Math.Max(_width, World.Screen.Size.X / Zoom) };
    }

    void PlantFlags()
    {
        for (var id = 0; id < land.HaltCount; id++)
        {
            var button = flag.Node.Copy(flags).Get<ButtonMapUI>()!;
            button.id = id;
            button.Node.Name = $"map_{id}";
            button.Node.Position = new Vector3(land.PlaceOf(id), 0) - button.foot.Position;
            if (land.PlaceOf(id).Y > HighestWordsOverFlag)
                button.WriteBelow();
            listBtnMap.Add(button);
        }
    }

    void SetMapUI()
    {
        var won = Math.Max(User.InfoData.GetMapIdCurrent(), 0);
        listBtnMap.ForEach(button => button.SetData(User.InfoData.GetMap(button.id), won));
        land.LightUpTo(won + 1);
        player.Refresh();
    }

    /// <summary>If the landscape is larger than the window, shows the part that the player saw last, or map 1 the first time.</summary>
    void ComeBack()
    {
        var left = new Vector2(World.Settings.Get(ConfigStatics.MAP_POS_X, 0f), World.Settings.Get(ConfigStatics.MAP_POS_Y, 0f));
        Middle = left == Vector2.Zero ? land.PlaceOf(1) : left;
    }

    void RememberPlace()
    {
        // When the game closes, the landscape may be gone before this screen.
        if (!scroll.Exists() || !land.Exists())
            return;

        World.Settings.Set(ConfigStatics.MAP_POS_X, Middle.X);
        World.Settings.Set(ConfigStatics.MAP_POS_Y, Middle.Y);
    }

    /// <summary>Shows the new stars. After the first victory on a map, also lights the lamps to the next one and raises its flag.</summary>
    void Celebrate(RewardGamePlayData won)
    {
        var button = listBtnMap[won.MapId];
        if (!button.HasNewStars)
            return;

        button.ShowEffect(won);
        var next = won.MapId + 1;
        if (!button.IsFirstVictory || next >= LockScene.Instance.LimitNumberMap)
            return;

        land.LightWayTo(next, ButtonMapUI.CelebrationSeconds);
        listBtnMap[next].ShowEffectNew(ButtonMapUI.CelebrationSeconds);
    }

    Vector2 PlaceFor(Vector2 middle) => Vector2.Clamp(middle * Zoom / Room + new Vector2(.5f), Vector2.Zero, Vector2.One);
}
