using Newtonsoft.Json;

namespace Lampway;

/// <summary>How far the player has come in the campaign, and with which heroes.</summary>
public class Info() : IData(PlayerPrefsConstants.INFO)
{
    const int StarsOfDifficulty = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR, TreesOfDifficulty = 5;

    [JsonProperty("he")] public List<HeroItem> Heroes = [];
    [JsonProperty("ma")] public List<MapItem> Maps = [];

    // The upgrade trees that normal, nightmare and hell stars open: by UpgradeType, PowerType and UpgradeType
    [JsonProperty("up")] public List<Upgrade> TowerUpgrades = [];
    [JsonProperty("po")] public List<Upgrade> PowerUpUpgrades = [];
    [JsonProperty("01")] public List<Upgrade> TowerUpgradesPurple = [];

    public override void InitData()
    {
        var build = LockScene.Instance;
        Heroes = [.. Enumerable.Range(0, build.LimitNumberHero).Select(id => new HeroItem { Id = id, Unlock = id == 0 ? 1 : 0 })];
        GetHeroItem(ConfigStatics.HERO_ID_SKIP)?.EnableAllSkill();   // nobody can train him
        Maps = [.. Enumerable.Range(0, build.LimitNumberMap).Select(id => new MapItem { Id = id })];
        ResetUpgrade();
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is not Info saved)
            return;

        Merge(Heroes, saved.Heroes);
        Merge(Maps, saved.Maps);
        Merge(TowerUpgrades, saved.TowerUpgrades);
        Merge(PowerUpUpgrades, saved.PowerUpUpgrades);
        Merge(TowerUpgradesPurple, saved.TowerUpgradesPurple);
    }

    public HeroItem? GetHeroItem(int heroId) => Heroes.Find(hero => hero.Id == heroId);

    public int GetNumberUnlockedHero() => Heroes.Count(hero => hero.IsUnlock && hero.Id != ConfigStatics.HERO_ID_SKIP);

    public bool CheckUnlockHero(int heroId) => Heroes.Exists(hero => hero.Id == heroId && hero.IsUnlock);

    /// <summary>The heroes who can still be offered.</summary>
    public List<HeroItem> GetListHeroNotUnlock(params int[] heroesIdIgnore) =>
        Heroes.FindAll(hero => !hero.IsUnlock && !ConfigStatics.LIST_HERO_ID_SKIP.Concat(ConfigStatics.HERO_ID_NOT_BUY).Concat(heroesIdIgnore).Contains(hero.Id));

    /// <summary>Whether that map was won.</summary>
    public bool CheckUnlockMap(int mapId) => Maps.ElementAtOrDefault(mapId)?.Star > 0;

    /// <summary>The last map that was won; -1 before the first.</summary>
    public int GetMapIdCurrent() => Maps.FindLast(map => map.Star > 0)?.Id ?? -1;

    // The guided first battle earns no normal stars.
    public int GetNormalStar() => Stars(Maps.Skip(1), DifficultyType.NORMAL);
    public int GetNightmareStar() => Stars(Maps, DifficultyType.NIGHTMARE);
    public int GetChallengeStar() => Stars(Maps, DifficultyType.HELL);

    public Upgrade GetTowerUpgrade(UpgradeType type) => TowerUpgrades[(int)type];
    public Upgrade GetTowerUpgradePurple(UpgradeType type) => TowerUpgradesPurple[(int)type];

    public int GetTowerUpgradeLevel(UpgradeType type) => LevelOf(TowerUpgrades, type);
    public int GetTowerUpgradeStarPurpleLevel(UpgradeType type) => LevelOf(TowerUpgradesPurple, type);

    public void ResetUpgrade() => (TowerUpgrades, PowerUpUpgrades, TowerUpgradesPurple) = (NewTrees(), NewTrees(), NewTrees());

    static List<Upgrade> NewTrees() => [.. Enumerable.Range(0, TreesOfDifficulty).Select(id => new Upgrade { Id = id })];

    static int LevelOf(List<Upgrade> trees, UpgradeType type) => (uint)type < trees.Count ? trees[(int)type].Level : 0;

    /// <summary>By position, so what the game has gained since the save keeps its defaults.</summary>
    static void Merge<T>(List<T> items, List<T> saved) where T : BaseItem
    {
        foreach (var (item, savedItem) in items.Zip(saved))
            item.InsertData(savedItem);
    }

    static int Stars(IEnumerable<MapItem> maps, DifficultyType difficulty) =>
        maps.Sum(map => Math.Clamp(map.Star - (int)difficulty * StarsOfDifficulty, 0, StarsOfDifficulty));
}
