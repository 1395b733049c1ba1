namespace Lampway;

/// <summary>A halt on the world map. Its flag tells how far the map has been won; over the one that is next flies the Tally's, and a lamp burns.</summary>
public class ButtonMapUI : BaseButtonUI
{
    const int StarsOfDifficulty = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
    const float AheadScale = .82f, GrowSeconds = .35f, FirstStarSeconds = .75f, SecondsBetweenStars = .25f, RiseSeconds = .5f;
    const float CallScale = 1.08f, CallSeconds = .75f;

    /// <summary>The stars of each map as the player last saw them. The flags themselves are gone during a battle.</summary>
    static readonly PerWorld<Dictionary<int, int>> Seen = new(() => []);

    /// <summary>The number of its map.</summary>
    public int id;

    public Sprite img = null!, stone = null!;
    public Text lbIdMap = null!, lbIdMapNotUnlockNew = null!, caption = null!;

    /// <summary>After a victory: the difficulty that it has opened there.</summary>
    public Text note = null!;

    /// <summary>What stands on the stone, and what is there only for the next map.</summary>
    public Node foot = null!, stand = null!, cloth = null!, light = null!, lamp = null!, emblem = null!;

    public Node starsGo = null!;
    public List<Image> listStar = [];

    /// <summary>Flags of a difficulty: begun, and with all its stars.</summary>
    public List<Picture> listNormalSprite = [], listHardSprite = [], listChallengeSprite = [];
    public Picture imgNew = null!;

    /// <summary>A pennant beside the flag: nightmare, or hell, has opened there and has no star yet.</summary>
    public Sprite dare = null!;
    public List<Picture> listDareSprite = [];

    /// <summary>One for each difficulty.</summary>
    public List<Picture> listStarSprite = [];

    int _stars, _starsBefore;

    /// <summary>Of its note, in the language of the moment.</summary>
    Func<string> _words = () => "";

    /// <summary>The swelling flag that calls the player to the next map.</summary>
    public Tween Call { get; private set; }

    /// <summary>When the flag and its stars have finished rising after a victory.</summary>
    public static float CelebrationSeconds => FirstStarSeconds + StarsOfDifficulty * SecondsBetweenStars;

    /// <summary>The player has won some since he last saw it.</summary>
    public bool HasNewStars => _stars > _starsBefore;

    /// <summary>They are its first. The battle's own record can't tell, if it was played again at once.</summary>
    public bool IsFirstVictory => HasNewStars && _starsBefore == 0;

    bool IsPrologue => id == ConfigStatics.MapTutorialId;

    public override void Activated() => EventManager.OnLanguageChange += WriteNote;

    public override void Deactivated() => EventManager.OnLanguageChange -= WriteNote;

    /// <param name="idCompleteCurrent">The last map that was won, or 0.</param>
    public void SetData(MapItem? data, int idCompleteCurrent)
    {
        var stars = Math.Min(data?.Star ?? 0, StarsOfDifficulty * listStarSprite.Count);   // a damaged profile may hold more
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

    /// <summary>Its name stands under the stone.</summary>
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

    /// <summary>After a victory: the flag rises if it is a new one, the new stars come up one by one, and last what they have opened.</summary>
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

    /// <summary>The flag of a map that has just opened rises.</summary>
    public void ShowEffectNew(float delay)
    {
        Rise(stand, RiseSeconds, delay);
        light.Scale = Vector2.Zero;
        light.ScaleTo(1, RiseSeconds).Delay(delay);
    }

    /// <summary>In front of the next flags, which would cut its words off.</summary>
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

    /// <summary>The difficulty whose stars a map with so many shows.</summary>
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
