using Newtonsoft.Json;

namespace Lampway;

/// <summary>How far the player has come in the campaign, and with which heroes.</summary>
public class Info() : IData(PlayerPrefsConstants.INFO)
{
    const int StarsOfDifficulty = 3;

    [JsonProperty("he")] public List<HeroItem> Heroes = [];
    [JsonProperty("ma")] public List<MapItem> Maps = [];

    public override void InitData()
    {
        var build = LockScene.Instance;
        Heroes = [.. Enumerable.Range(0, build.LimitNumberHero).Select(id => new HeroItem { Id = id, Unlock = id == 0 ? 1 : 0 })];
        Maps = [.. Enumerable.Range(0, build.LimitNumberMap).Select(id => new MapItem { Id = id })];
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is not Info saved)
            return;

        Merge(Heroes, saved.Heroes);
        Merge(Maps, saved.Maps);
    }

    public int GetNumberUnlockedHero() => Heroes.Count(hero => hero.IsUnlock && hero.Id != (int)HeroType.Asura);   // who is in no list of heroes

    /// <summary>The last map that was won; -1 before the first.</summary>
    public int GetMapIdCurrent() => Maps.FindLast(map => map.Star > 0)?.Id ?? -1;

    // The guided first battle earns no normal stars.
    public int GetNormalStar() => Stars(Maps.Skip(1), DifficultyType.NORMAL);
    public int GetNightmareStar() => Stars(Maps, DifficultyType.NIGHTMARE);
    public int GetChallengeStar() => Stars(Maps, DifficultyType.HELL);

    /// <summary>By position, so what the game has gained since the save keeps its defaults.</summary>
    static void Merge<T>(List<T> items, List<T> saved) where T : BaseItem
    {
        foreach (var (item, savedItem) in items.Zip(saved))
            item.InsertData(savedItem);
    }

    static int Stars(IEnumerable<MapItem> maps, DifficultyType difficulty) =>
        maps.Sum(map => Math.Clamp(map.Star - (int)difficulty * StarsOfDifficulty, 0, StarsOfDifficulty));
}
