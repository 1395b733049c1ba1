namespace Lampway;

/// <summary>A map on the world map. Its flag shows the player's best result. The next map to win has the enemy's flag and a burning lamp.</summary>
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

    /// <summary>The stone that marks the map on the road, with everything on it.</summary>
    public Node foot = null!;

    /// <summary>The flag and the lamp on the map's stone, with their texts. Hidden if the player can't play the map yet.</summary>
    public Node stand = null!;

    /// <summary>The flag itself, with the map's number or the prologue's flame.</summary>
    public Node cloth = null!;

    /// <summary>`light`: the glow round the next map to win; `lamp`: the burning lamp beside its flag.</summary>
    public Node light = null!, lamp = null!;

    /// <summary>The flame on the prologue's flag, where all others have a number.</summary>
    public Node emblem = null!;

    public Node starsGo = null!;
    public List<Image> listStar = [];

    /// <summary>Flags of a map won on normal, nightmare (`Hard`) or hell. In each list, the second is for all stars of that difficulty.</summary>
    public List<Picture> listNormalSprite = [], listHardSprite = [], listChallengeSprite = [];
    public Picture imgNew = null!;

    /// <summary>A pennant beside the flag, if a higher difficulty is open but the player has no star there yet.</summary>
    public Sprite dare = null!;
    public List<Picture> listDareSprite = [];

    /// <summary>What the map's stars look like, by the hardest difficulty that the player has won there.</summary>
    public List<Picture> listStarSprite = [];

    int _stars, _starsBefore;

    /// <summary>Returns the text of <see cref="note"/> in the current language.</summary>
    Func<string> _words = () => "";

    /// <summary>The animation of the flag, which swells again and again if this is the next map to win.</summary>
    public Tween Call { get; private set; }

    /// <summary>Seconds from the player's return after a victory until what it has opened appears. The new flag and stars come first.</summary>
    public static float CelebrationSeconds => FirstStarSeconds + StarsOfDifficulty * SecondsBetweenStars;

    /// <summary>True if the map has more stars than when it was last shown or, if this is the first time since the game started, any stars.</summary>
    public bool HasNewStars => _stars > _starsBefore;

    /// <summary>True if the map has stars, but had none when it was last shown, or hadn't been shown since the game was started.</summary>
    public bool IsFirstVictory => HasNewStars && _starsBefore == 0;

    bool IsPrologue => id == ConfigStatics.MapTutorialId;

    public override void Activated() => EventManager.OnLanguageChange += WriteNote;

    public override void Deactivated() => EventManager.OnLanguageChange -= WriteNote;

    /// <param name="data">The player's result on this map, even if they haven't played it yet. Null if the profile doesn't contain the map.</param>
    /// <param name="idCompleteCurrent">The number of the furthest map that the player has won; 0 if there is none.</param>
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

    /// <summary>Called after a victory with new stars. They appear and, if they have brought them, also a new flag and a new difficulty.</summary>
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

    /// <summary>Called when a victory has unlocked this map. Its flag rises after that many seconds.</summary>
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

    /// <summary>The hardest difficulty, from 0, among a map's stars: 0 for up to 3 stars, 1 for 4 to 6, 2 for 7 to 9.</summary>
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
