namespace Lampway;

/// <summary>A map on the world map. Its flag shows how far the map has been won. The next map to win has the enemy's flag and a burning lamp.</summary>
public class ButtonMapUI : BaseButtonUI
{
    const int StarsOfDifficulty = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
    const float AheadScale = .82f, GrowSeconds = .35f, FirstStarSeconds = .75f, SecondsBetweenStars = .25f, RiseSeconds = .5f;
    const float CallScale = 1.08f, CallSeconds = .75f;

    /// <summary>The stars of each map as the player last saw them. Kept outside the flags, which don't exist during a battle.</summary>
    static readonly PerWorld<Dictionary<int, int>> Seen = new(() => []);

    /// <summary>The number of the map.</summary>
    public int id;

    public Sprite img = null!, stone = null!;
    public Text lbIdMap = null!, lbIdMapNotUnlockNew = null!, caption = null!;

    /// <summary>After a victory, names the difficulty that it has opened.</summary>
    public Text note = null!;

    /// <summary>What stands on the stone, and what is only shown for the next map.</summary>
    public Node foot = null!, stand = null!, cloth = null!, light = null!, lamp = null!, emblem = null!;

    public Node starsGo = null!;
    public List<Image> listStar = [];

    /// <summary>The flags of a difficulty: one for a map with some stars, and one for a map with all.</summary>
    public List<Picture> listNormalSprite = [], listHardSprite = [], listChallengeSprite = [];
    public Picture imgNew = null!;

    /// <summary>A pennant beside the flag, if a higher difficulty is open but the player has no star there yet.</summary>
    public Sprite dare = null!;
    public List<Picture> listDareSprite = [];

    /// <summary>The pictures of stars, one for each difficulty.</summary>
    public List<Picture> listStarSprite = [];

    int _stars, _starsBefore;

    /// <summary>Returns the text of <see cref="note"/> in the current language.</summary>
    Func<string> _words = () => "";

    /// <summary>The repeated swelling of the flag on the next map.</summary>
    public Tween Call { get; private set; }

    /// <summary>Seconds after a victory until the flag and its stars have finished their animation.</summary>
    public static float CelebrationSeconds => FirstStarSeconds + StarsOfDifficulty * SecondsBetweenStars;

    /// <summary>True if the player has won stars since they last saw this map.</summary>
    public bool HasNewStars => _stars > _starsBefore;

    /// <summary>True if the new stars are the map's first ones. The battle's result can't tell that if the map was replayed at once.</summary>
    public bool IsFirstVictory => HasNewStars && _starsBefore == 0;

    bool IsPrologue => id == ConfigStatics.MapTutorialId;

    public override void Activated() => EventManager.OnLanguageChange += WriteNote;

    public override void Deactivated() => EventManager.OnLanguageChange -= WriteNote;

    /// <param name="idCompleteCurrent">The last map that was won, or 0.</param>
    public void SetData(MapItem? data, int idCompleteCurrent)
    {
        var stars = Math.Min(data?.Star ?? 0, StarsOfDifficulty * listStarSprite.Count);   // a damaged profile may contain more
        _starsBefore = Seen.Value.GetValueOrDefault(id);
        _stars = stars;
        Seen.Value[id] = stars;
        var isPlayable = data != null && id < LockScene.Instance.LimitNumberMap;
        var isNext = isPlayable && !IsPrologue && stars == 0 && id <= idCompleteCurrent + 1;
        var isAhead = !IsPrologue && stars == 0 && !isNext;

        lbIdMap.text = IsPrologue ? "" : $"{id}";
        lbIdMapNotUnlockNew.text = !isAhead ? "" : isPlayable ? $"{id}" : "?";
        stand.Active = !isAhead;
        emblem.Active = IsPrologue;
        light.Active = isNext;
        lamp.Active = isNext;
        foot.Scale = new Vector2(isAhead ? AheadScale : 1);
        stone.look = isAhead ? Look.Grey : Look.Normal;
        stand.ScaleTo(1, 0);
        light.ScaleTo(1, 0);
        cloth.Scale = Vector2.One;
        Call = cloth.ScaleTo(isNext ? CallScale : 1, CallSeconds).Ease(Ease.InOutSine).ThereAndBack(isNext ? -1 : 0);
        img.picture = isNext ? imgNew : FlagFor(stars);

        caption.Node.Active = isNext || IsPrologue;
        caption.key = IsPrologue ? LocalizeKey.NAME_MAP_TUTORIAL : LocalizeKey.MAP_NAME + id;
        ShowStars(IsPrologue ? 0 : stars);
        ShowDare(data);
    }

    /// <summary>Writes the map's name below the stone instead of above the flag.</summary>
    public void WriteBelow()
    {
        const float BelowStone = -20;
        var box = caption.Node.Get<Box>()!;
        box.offset = new Vector2(0, BelowStone - box.size.Y / 2);
        caption.align = Align.Top;
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        Node.GetAbove<WorldMapScene>()!.OnClickBtnMap(this);
    }

    /// <summary>Called after a victory. A new flag rises, the new stars appear one by one, and then the difficulty that they have opened.</summary>
    public override void ShowEffect(object? data)
    {
        if (IsFirstVictory || FlagFor(_starsBefore) != img.picture)
            Rise(stand, RiseSeconds, delay: 0);

        var seen = Band(_starsBefore) == Band(_stars) ? _starsBefore % StarsOfDifficulty : 0;
        for (var i = seen; i < listStar.Count; i++)
            Rise(listStar[i].Node, GrowSeconds, FirstStarSeconds + i * SecondsBetweenStars);

        if (!dare.Node.Active)
            return;

        ShowNote();
        Rise(note.Node, GrowSeconds, CelebrationSeconds);
        Rise(dare.Node, GrowSeconds, CelebrationSeconds);
    }

    /// <summary>Called when the map has just been opened. Its flag rises.</summary>
    public void ShowEffectNew(float delay)
    {
        Rise(stand, RiseSeconds, delay);
        light.Scale = Vector2.Zero;
        light.ScaleTo(1, RiseSeconds).Delay(delay);
    }

    /// <summary>Shows the name of the new difficulty. Moves this map in front of the next ones, whose flags would cover the text.</summary>
    void ShowNote()
    {
        WriteNote();
        note.Node.Active = true;
        Node.Index = int.MaxValue;
    }

    void WriteNote() => note.text = _words();

    static void Rise(Node thing, float seconds, float delay)
    {
        thing.Scale = Vector2.Zero;
        thing.ScaleTo(1, seconds).Delay(delay).Ease(Ease.OutBack);
    }

    /// <summary>The difficulty whose stars are shown, for a map with this many stars in total.</summary>
    static int Band(int stars) => Math.Max(stars - 1, 0) / StarsOfDifficulty;

    Picture FlagFor(int stars)
    {
        var flags = Band(stars) switch { 0 => listNormalSprite, 1 => listHardSprite, _ => listChallengeSprite };
        return flags[stars > 0 && stars % StarsOfDifficulty == 0 ? 1 : 0];
    }

    void ShowStars(int stars)
    {
        starsGo.Active = stars > 0;
        for (var i = 0; i < listStar.Count; i++)
        {
            listStar[i].Node.Active = i < stars - Band(stars) * StarsOfDifficulty;
            listStar[i].picture = listStarSprite[Band(stars)];
            listStar[i].Node.ScaleTo(1, 0);
        }
    }

    void ShowDare(MapItem? map)
    {
        var hardest = map?.CalculateNextDifficulty().DifficultyType ?? DifficultyType.NORMAL;
        dare.Node.Active = !IsPrologue && hardest > DifficultyType.NORMAL && map!.StarsOf(hardest) == 0;
        dare.Node.ScaleTo(1, 0);
        note.Node.Active = false;
        note.Node.ScaleTo(1, 0);
        if (dare.Node.Active)
        {
            dare.picture = listDareSprite[(int)hardest - 1];
            _words = () => LocalizeUtils.GetDifficultyText(hardest);
        }
    }
}
