namespace Lampway;

// The flags on the painted country: what they show, how a victory moves them on, and which of them is in sight.
public partial class WorldMapScene
{
    const float ScrollSeconds = .6f;

    /// <summary>From higher flags the name would reach up behind the bars along the top.</summary>
    const float HighestWordsOverFlag = 240;

    /// <summary>Of the country, without what is painted beyond its ends.</summary>
    float _width;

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

    /// <summary>In a window that is wider than the country, that lies in the middle: it is painted on beyond both ends.</summary>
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

    /// <summary>The country lies as the player left it. At first he sees map 1.</summary>
    void ComeBack()
    {
        var left = new Vector2(World.Settings.Get(ConfigStatics.MAP_POS_X, 0f), World.Settings.Get(ConfigStatics.MAP_POS_Y, 0f));
        Middle = left == Vector2.Zero ? land.PlaceOf(1) : left;
    }

    void RememberPlace()
    {
        // When the whole game ends, the country goes before its screen hears of it.
        if (!scroll.Exists() || !land.Exists())
            return;

        World.Settings.Set(ConfigStatics.MAP_POS_X, Middle.X);
        World.Settings.Set(ConfigStatics.MAP_POS_Y, Middle.Y);
    }

    /// <summary>The new stars come up. After a first victory the lamps on the way to the next map go on, and its flag rises.</summary>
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
