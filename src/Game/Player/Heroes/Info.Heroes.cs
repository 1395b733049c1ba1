using Newtonsoft.Json;

namespace Lampway;

// The player's heroes and their outfits.
public partial class Info
{
    const int NoLevel = -1;

    /// <summary>Every hero of the game, owned or not.</summary>
    [JsonProperty("he"), FilledById] public List<HeroItem> Heroes = [];

    public HeroItem? GetHeroItem(int heroId) => Heroes.Find(hero => hero.Id == heroId);

    /// <summary>The hero's level; -1 if there is no such hero.</summary>
    public int GetLevelHero(int heroId) => GetHeroItem(heroId)?.Level ?? NoLevel;
    public int GetLevelHero(HeroType heroType) => GetLevelHero((int)heroType);

    public bool CheckUnlockHero(int heroId) => GetHeroItem(heroId)?.IsUnlock == true;
    public bool CheckUnlockHero(HeroType heroType) => CheckUnlockHero((int)heroType);

    /// <summary>True if the items include a hero whom the player already has.</summary>
    [Kept] public bool CheckUnlockHeroes(List<BaseItem>? items) => items?.Exists(item => item.ItemType == ItemType.Hero && CheckUnlockHero(item.Id)) == true;

    public int GetMaxLevelHero() => Heroes.Select(hero => hero.Level).DefaultIfEmpty(NoLevel).Max();

    [Kept] public bool ExistHeroMinimumLevel(int level) => Heroes.Exists(hero => hero.Level >= level);

    /// <summary>The heroes that screens list: all except Asura, who is only summoned.</summary>
    public List<HeroItem> GetListHero() => Heroes.FindAll(hero => !ConfigStatics.LIST_HERO_ID_SKIP.Contains(hero.Id));

    public int GetNumberHero() => GetListHero().Count;

    public int GetNumberUnlockedHero() => GetListHero().Count(hero => hero.IsUnlock);

    /// <summary>How many heroes are above that level.</summary>
    public int GetNumberHeroMinimumLevel(int minimumLevel) => GetListHero().Count(hero => hero.Level > minimumLevel);

    /// <summary>The heroes whom the player doesn't have and who can still be offered.</summary>
    public List<HeroItem> GetListHeroNotUnlock(params int[] heroesIdIgnore) =>
        GetListHero().FindAll(hero => !hero.IsUnlock && !ConfigStatics.HERO_ID_NOT_BUY.Concat(heroesIdIgnore).Contains(hero.Id));

    /// <summary>The outfits that the player doesn't have and that can still be offered, as items.</summary>
    public List<BaseItem> GetListSkinNotUnlock() =>
    [
        .. from offer in BaseData.Instance.RowsOf<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN)
           where !offer.isLock && !CheckSkinUnlocked(offer.ItemSkinType)
           select new BaseItem(0, 1, offer.ItemSkinType),
    ];

    public bool CheckSkinUnlocked(ItemType itemType) => User.Accessories.CheckSkinOwner(itemType);
}
