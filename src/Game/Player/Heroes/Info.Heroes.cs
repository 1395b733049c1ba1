using Newtonsoft.Json;

namespace Lampway;

// The profile's heroes: which the player has or lacks, their levels and their outfits.
public partial class Info
{
    const int NoLevel = -1;

    /// <summary>Every hero of the game, owned or not.</summary>
    [JsonProperty("he"), FilledById] public List<HeroItem> Heroes = [];

    public HeroItem? GetHeroItem(int heroId) => Heroes.Find(hero => hero.Id == heroId);

    /// <summary>The hero's level, even if the player lacks them; -1 if the game has no hero with that id.</summary>
    public int GetLevelHero(int heroId) => GetHeroItem(heroId)?.Level ?? NoLevel;
    public int GetLevelHero(HeroType heroType) => GetLevelHero((int)heroType);

    public bool CheckUnlockHero(int heroId) => GetHeroItem(heroId)?.IsUnlock == true;
    public bool CheckUnlockHero(HeroType heroType) => CheckUnlockHero((int)heroType);

    /// <summary>True if the items include a hero whom the player already has.</summary>
    [Kept] public bool CheckUnlockHeroes(List<BaseItem>? items) => items?.Exists(item => item.ItemType == ItemType.Hero && CheckUnlockHero(item.Id)) == true;

    public int GetMaxLevelHero() => Heroes.Select(hero => hero.Level).DefaultIfEmpty(NoLevel).Max();

    [Kept] public bool ExistHeroMinimumLevel(int level) => Heroes.Exists(hero => hero.Level >= level);

    /// <summary>The heroes that screens list: all except Asura, whom only a power-up calls into battle.</summary>
    public List<HeroItem> GetListHero() => Heroes.FindAll(hero => !ConfigStatics.LIST_HERO_ID_SKIP.Contains(hero.Id));

    public int GetNumberHero() => GetListHero().Count;

    public int GetNumberUnlockedHero() => GetListHero().Count(hero => hero.IsUnlock);

    /// <summary>How many heroes, owned or not, have a higher level than that.</summary>
    public int GetNumberHeroMinimumLevel(int minimumLevel) => GetListHero().Count(hero => hero.Level > minimumLevel);

    /// <summary>The heroes whom the player lacks, except Asura, Lucius, Daena and those to ignore.</summary>
    public List<HeroItem> GetListHeroNotUnlock(params int[] heroesIdIgnore) =>
        GetListHero().FindAll(hero => !hero.IsUnlock && !ConfigStatics.HERO_ID_NOT_BUY.Concat(heroesIdIgnore).Contains(hero.Id));

    /// <summary>The outfits that the player lacks, as items, except those whose offer is switched off (<c>is_lock</c>).</summary>
    public List<BaseItem> GetListSkinNotUnlock() =>
    [
        .. from offer in BaseData.Instance.RowsOf<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN)
           where !offer.isLock && !CheckSkinUnlocked(offer.ItemSkinType)
           select new BaseItem(0, 1, offer.ItemSkinType),
    ];

    public bool CheckSkinUnlocked(ItemType itemType) => User.Accessories.CheckSkinOwner(itemType);
}
