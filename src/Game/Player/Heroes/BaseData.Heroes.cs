namespace Lampway;

public sealed partial class BaseData
{
    public const int EveryHero = -1;

    public HomeScriptableObject HomeData => GetDataFromResources<HomeScriptableObject>("ScriptableObject/Home", isCache: true)!;

    /// <summary>Recalculates the stats of one hero or, if no id is given, of all. Call it after changes of level, runes, skills and so on.</summary>
    public void UpdateCacheHero(int heroId = EveryHero)
    {
        if (heroId < 0)
        {
            foreach (var hero in RowsOf<BaseHeroData>(LocalDataType.Hero))
                UpdateCache(hero);
        }
        else if (GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is { } hero)
        {
            UpdateCache(hero);
        }
    }

    /// <summary>The stats that the hero would have at another level or with other runes; null if there is no such hero.</summary>
    public BaseHeroCacheData? GetStatsIf(int heroId, int? level = null, IReadOnlyList<RuneItem>? runes = null)
    {
        if (GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is not { } hero)
            return null;

        var now = Progress(hero);
        return hero.CalculateTotalIf(level ?? now.Level, now.Upgrade, now.UpgradePurple, runes ?? now.Runes);
    }

    public HeroSkinData? GetHeroSkinData(int heroId, int skinId) =>
        RowsOf<HeroSkinData>(LocalDataType.HERO_SKIN).FirstOrDefault(skin => skin.heroId == heroId && skin.skinId == skinId);

    /// <summary>The number of the outfit that this type of item unlocks, among its hero's outfits. The default if there is no such outfit.</summary>
    public int GetSkinId(ItemType skinType, int defaultSkinId) =>
        RowsOf<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN).FirstOrDefault(offer => offer.ItemSkinType == skinType)?.SkinId ?? defaultSkinId;

    static void UpdateCache(BaseHeroData hero)
    {
        var now = Progress(hero);
        hero.UpdateCacheData(now.Level, now.Upgrade, now.UpgradePurple, now.Runes);
    }

    /// <summary>The hero's level and runes, and how many nodes are open in the heroes' upgrade trees for silver and for purple stars.</summary>
    static (int Level, int Upgrade, int UpgradePurple, IReadOnlyList<RuneItem> Runes) Progress(BaseHeroData hero)
    {
        var info = BaseUser.Instance.InfoData;
        return (info.GetHeroItem(hero.Id)?.Level ?? 1, info.GetTowerUpgradeLevel(UpgradeType.Hero), info.GetTowerUpgradeStarPurpleLevel(UpgradeType.Hero),
            BaseUser.Instance.Accessories.RuneData.GetHeroRunes(hero.Id));
    }
}
