using Newtonsoft.Json;

namespace Lampway;

/// <summary>How far the player has come in the campaign, and with which heroes, power-ups and upgrades. Whoever changes it has it saved.</summary>
public partial class Info() : IData(PlayerPrefsConstants.INFO)
{
    const int StarsOfDifficulty = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
    const int FirstPowerUps = 2;

    [JsonProperty("ma"), FilledById] public List<MapItem> Maps = [];
    [JsonProperty("it"), FilledById] public List<PowerItem> Items = [];
    [JsonProperty("lm")] public bool isUnlockLandMine;
    [JsonProperty("02")] public int hadShowAnimationSideMap;
    [JsonProperty("en")] public bool HasSeenEnding;

    [JsonProperty] public bool HadShowAnimationSideMap => hadShowAnimationSideMap > 0;

    /// <summary>All that there is to win: the prologue doesn't count.</summary>
    public IEnumerable<MapItem> Road => PlayableMaps.Skip(ConfigStatics.MapTutorialId + 1);

    /// <summary>The world map has places for more than this version lets anybody play.</summary>
    IEnumerable<MapItem> PlayableMaps => Maps.Take(LockScene.Instance.LimitNumberMap);

    public override void InitData()
    {
        base.InitData();
        var design = BaseData.Instance;
        Heroes = Numbered(design.configHero.MaxNumberHero, id => new HeroItem { Id = id, Unlock = id == 0 ? 1 : 0 });
        GetHeroItem(ConfigStatics.HERO_ID_SKIP)?.EnableAllSkill();   // nobody can train him
        Maps = Numbered(design.configMap.MaxNumberMap, id => new MapItem { Id = id });
        Items = Numbered(design.configItem.MaxNumberItem, id => new PowerItem { Id = id, Quantity = FirstPowerUps });
        ResetUpgrade();
    }

    public MapItem? GetMap(int id) => Maps.ElementAtOrDefault(id);

    /// <summary>Whether that map was won.</summary>
    public bool CheckUnlockMap(int mapId) => GetMap(mapId)?.IsPassMap == true;

    /// <summary>The last map that was won; before that, the first.</summary>
    [Kept] public MapItem GetMapCurrent() => Maps[Math.Max(GetMapIdCurrent(), 0)];

    /// <summary>The last map that was won; -1 before the first.</summary>
    public int GetMapIdCurrent() => Maps.FindLastIndex(map => map.IsPassMap);

    /// <summary>The map after that one, if it is yet to be won or has that difficulty next.</summary>
    public MapItem? GetMapNext(int mapIdCurrent, DifficultyType difficultyType) =>
        GetMap(mapIdCurrent + 1) is { } next && (!next.IsPassMap || next.CalculateNextDifficulty().DifficultyType == difficultyType) ? next : null;

    /// <summary>Where stars of that kind are to be had next, or else those of an easier kind.</summary>
    [Kept]
    public MapPlayData CalculateMapIdCanPlay(StarType starType)
    {
        if (!Enum.IsDefined(starType))
            return new(0, DifficultyType.NORMAL);

        for (var difficulty = DifficultyOf(starType); difficulty >= DifficultyType.NORMAL; difficulty--)
        {
            if (PlayableMaps.FirstOrDefault(map => map.CheckUnlockDifficulty(difficulty) && !map.HasAllStars(difficulty)) is { } open)
                return new(open.Id, difficulty);
        }
        return new(PlayableMaps.Last().Id, DifficultyType.NORMAL);
    }

    public int GetNormalStar() => GetNumberStar(StarType.NORMAL);
    public int GetNightmareStar() => GetNumberStar(StarType.HARD);
    public int GetChallengeStar() => GetNumberStar(StarType.CHALLENGE);

    /// <summary>On all maps. The guided first battle earns no normal stars.</summary>
    public int GetNumberStar(StarType starType) => PlayableMaps.Skip(starType == StarType.NORMAL ? 1 : 0).Sum(map => GetNumberStar(map.Star, starType));

    /// <summary>In one map's result.</summary>
    public int GetNumberStar(int star, StarType starType) => Enum.IsDefined(starType) ? MapItem.StarsOf(star, DifficultyOf(starType)) : 0;

    /// <summary>The kind of stars that a map with that result shows.</summary>
    [Kept] public StarType GetStarMode(int star) => Enum.GetValues<StarType>().LastOrDefault(kind => GetNumberStar(star, kind) > 0);

    [Kept] public int GetLimitNumberStar(StarType starType) => Enum.IsDefined(starType) ? PlayableMaps.Count() * StarsOfDifficulty : 0;

    [Kept] public int GetMaxStar() => LockScene.Instance.LimitNumberMap * StarsOfDifficulty;

    public PowerItem? GetItem(int itemId) => Items.ElementAtOrDefault(itemId);

    [Kept] public void UnlockLandMine() => isUnlockLandMine = true;

    [Kept] public bool CanShowAnimationSideMap() => !HadShowAnimationSideMap;

    [Kept] public void SetHadShowAnimationSideMap(bool hasShown) => hadShowAnimationSideMap = hasShown ? 1 : 0;

    static DifficultyType DifficultyOf(StarType starType) => (DifficultyType)starType;

    static List<T> Numbered<T>(int count, Func<int, T> make) => [.. Enumerable.Range(0, count).Select(make)];
}

/// <summary>The player's stock of one power-up; the id is its <see cref="PowerType"/>.</summary>
public class PowerItem : BaseItem;
