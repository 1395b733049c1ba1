using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in the campaign, with their heroes, power-ups and upgrades. Whoever changes it must also save it.</summary>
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

    /// <summary>The campaign's maps that exist in this version, without the prologue's.</summary>
    public IEnumerable<MapItem> Road => PlayableMaps.Skip(ConfigStatics.MapTutorialId + 1);

    /// <summary>The maps that exist in this version. The world map has room for more.</summary>
    IEnumerable<MapItem> PlayableMaps => Maps.Take(LockScene.Instance.LimitNumberMap);

    public override void InitData()
    {
        base.InitData();
        var design = BaseData.Instance;
        Heroes = Numbered(design.configHero.MaxNumberHero, id => new HeroItem { Id = id, Unlock = id == 0 ? 1 : 0 });
        GetHeroItem(ConfigStatics.HERO_ID_SKIP)?.EnableAllSkill();   // players can't train this hero
        Maps = Numbered(design.configMap.MaxNumberMap, id => new MapItem { Id = id });
        Items = Numbered(design.configItem.MaxNumberItem, id => new PowerItem { Id = id, Quantity = FirstPowerUps });
        ResetUpgrade();
    }

    public MapItem? GetMap(int id) => Maps.ElementAtOrDefault(id);

    /// <summary>True if the player has won the map.</summary>
    public bool CheckUnlockMap(int mapId) => GetMap(mapId)?.IsPassMap == true;

    /// <summary>The furthest map that the player has won. If there is none, the first map.</summary>
    [Kept] public MapItem GetMapCurrent() => Maps[Math.Max(GetMapIdCurrent(), 0)];

    /// <summary>The id of the furthest map that the player has won; -1 if there is none.</summary>
    public int GetMapIdCurrent() => Maps.FindLastIndex(map => map.IsPassMap);

    /// <summary>The next map, even if it isn't made yet. Null if it was won and its hardest unlocked difficulty isn't `difficultyType`.</summary>
    public MapItem? GetMapNext(int mapIdCurrent, DifficultyType difficultyType) =>
        GetMap(mapIdCurrent + 1) is { } next && (!next.IsPassMap || next.CalculateNextDifficulty().DifficultyType == difficultyType) ? next : null;

    /// <summary>Finds the first map that lacks stars of that kind and has their difficulty unlocked. If there is none, tries easier kinds.</summary>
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

    /// <summary>The player's stars of that kind on all maps. On normal, the prologue's map doesn't count.</summary>
    public int GetNumberStar(StarType starType) => PlayableMaps.Skip(starType == StarType.NORMAL ? 1 : 0).Sum(map => GetNumberStar(map.Star, starType));

    /// <summary>How many stars of that kind a map's result (<see cref="MapItem.Star"/>) includes.</summary>
    public int GetNumberStar(int star, StarType starType) => Enum.IsDefined(starType) ? MapItem.StarsOf(star, DifficultyOf(starType)) : 0;

    /// <summary>The hardest kind of stars that a map's result (<see cref="MapItem.Star"/>) includes; normal if it includes none.</summary>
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

/// <summary>How many of one power-up the player has. The id is its <see cref="PowerType"/>.</summary>
public class PowerItem : BaseItem;
