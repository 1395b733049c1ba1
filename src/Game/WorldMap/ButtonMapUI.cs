namespace Lampway;

/// <summary>A halt on the world map. Its flag tells how far the map has been won; over the one that is next flies the Tally's, and a lamp burns.</summary>
public class ButtonMapUI : BaseButtonUI
{
    const int StarsOfDifficulty = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
    const float AheadScale = .82f, GrowSeconds = .35f, FirstStarSeconds = .5f, SecondsBetweenStars = .25f, RiseSeconds = .5f;
    const float CallScale = 1.08f, CallSeconds = .75f;

    /// <summary>The number of its map.</summary>
    public int id;

    public Sprite img = null!, stone = null!;
    public Text lbIdMap = null!, lbIdMapNotUnlockNew = null!, caption = null!;

    /// <summary>What stands on the stone, and what is there only for the next map.</summary>
    public Node foot = null!, stand = null!, cloth = null!, light = null!, lamp = null!, emblem = null!;

    public Node starsGo = null!;
    public List<Image> listStar = [];

    /// <summary>Flags of a difficulty: begun, and with all its stars.</summary>
    public List<Picture> listNormalSprite = [], listHardSprite = [], listChallengeSprite = [];
    public Picture imgNew = null!;

    /// <summary>One for each difficulty.</summary>
    public List<Picture> listStarSprite = [];

    MapItem? _data;

    /// <summary>When the flag and its stars have finished rising after a victory.</summary>
    public static float CelebrationSeconds => FirstStarSeconds + StarsOfDifficulty * SecondsBetweenStars;

    bool IsPrologue => id == ConfigStatics.MapTutorialId;

    /// <param name="idCompleteCurrent">The last map that was won, or 0.</param>
    public void SetData(MapItem? data, int idCompleteCurrent)
    {
        _data = data;
        var stars = Math.Min(data?.Star ?? 0, StarsOfDifficulty * listStarSprite.Count);   // a damaged profile may hold more
        var isPlayable = data != null && id < LockScene.Instance.LimitNumberMap;
        var isNext = isPlayable && !IsPrologue && stars == 0 && id <= idCompleteCurrent + 1;
        var isAhead = !IsPrologue && stars == 0 && !isNext;

        lbIdMap.text = IsPrologue ? "" : $"{id}";
        lbIdMapNotUnlockNew.text = !isAhead ? "" : isPlayable ? $"{id}" : "?";
        (stand.Active, emblem.Active, light.Active, lamp.Active) = (!isAhead, IsPrologue, isNext, isNext);
        (foot.Scale, stone.look) = (new Vector2(isAhead ? AheadScale : 1), isAhead ? Look.Grey : Look.Normal);
        stand.ScaleTo(1, 0);
        light.ScaleTo(1, 0);
        cloth.Scale = Vector2.One;
        cloth.ScaleTo(isNext ? CallScale : 1, CallSeconds).Ease(Ease.InOutSine).ThereAndBack(isNext ? -1 : 0);
        img.picture = isNext ? imgNew : FlagFor(stars);

        caption.Node.Active = isNext || IsPrologue;
        caption.key = IsPrologue ? LocalizeKey.NAME_MAP_TUTORIAL : LocalizeKey.MAP_NAME + id;
        ShowStars(IsPrologue ? 0 : stars);
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        Node.GetAbove<WorldMapScene>()!.OnClickBtnMap(this);
    }

    /// <summary>After a victory with the stars that it shows, they come up one by one.</summary>
    public override void ShowEffect(object? data)
    {
        if (data is not RewardGamePlayData result || result.Star != _data?.Star)
            return;

        for (var i = 0; i < listStar.Count && listStar[i].Node.Active; i++)
        {
            var star = listStar[i].Node;
            star.Scale = Vector2.Zero;
            star.ScaleTo(1, GrowSeconds).Delay(FirstStarSeconds + i * SecondsBetweenStars).Ease(Ease.OutBack);
        }
    }

    /// <summary>The flag of a map that has just opened rises.</summary>
    public void ShowEffectNew(float delay)
    {
        stand.Scale = light.Scale = Vector2.Zero;
        stand.ScaleTo(1, RiseSeconds).Delay(delay).Ease(Ease.OutBack);
        light.ScaleTo(1, RiseSeconds).Delay(delay);
    }

    Picture FlagFor(int stars)
    {
        var flags = stars > 2 * StarsOfDifficulty ? listChallengeSprite : stars > StarsOfDifficulty ? listHardSprite : listNormalSprite;
        return flags[stars > 0 && stars % StarsOfDifficulty == 0 ? 1 : 0];
    }

    void ShowStars(int stars)
    {
        starsGo.Active = stars > 0;
        var difficulty = Math.Max(stars - 1, 0) / StarsOfDifficulty;
        for (var i = 0; i < listStar.Count; i++)
        {
            (listStar[i].Node.Active, listStar[i].picture) = (i < stars - difficulty * StarsOfDifficulty, listStarSprite[difficulty]);
            listStar[i].Node.ScaleTo(1, 0);
        }
    }
}
