namespace Lampway;

// Tells from the type of an item whether it is an outfit or a star, and how analytics sorts it.
public static partial class RewardUtils
{
    public static bool IsTypeHeroSkin(ItemType type) => IsNamedAfter(type, "skin") && !IsNamedAfter(type, "shop");

    /// <summary>The hero who wears this type of outfit. For other items, logs an error and returns None.</summary>
    public static HeroType GetHeroType(ItemType type)
    {
        if (!IsTypeHeroSkin(type))
        {
            Log.Error($"[Reward] Skin type not found: {type}");
            return HeroType.None;
        }

        var hero = Enum.GetValues<HeroType>().FirstOrDefault(hero => IsNamedAfter(type, hero.ToString()), HeroType.None);
        if (hero == HeroType.None)
            Log.Error($"Hero not implement: {type}");
        return hero;
    }

    public static string GetAnalyticsCategory(ItemType itemType) => itemType switch
    {
        ItemType.Ruby or ItemType.CrystalMineLevel or ItemType.Topaz or ItemType.TournamentElo or ItemType.TournamentEnergy
            or ItemType.RuneKey or ItemType.Vip or ItemType.Mileage or ItemType.DailyDungeonTopazEnergy => "currency",
        ItemType.Power or ItemType.UpLevelHero or ItemType.Enemy or ItemType.Tower => "power",
        _ when IsStar(itemType) => "power",
        ItemType.Hero => "character",
        ItemType.Quest => "quest",
        ItemType.Rune => "equipment",
        ItemType.RewardVideo => "ads",
        ItemType.UnlockTowerPurple => "unlock_tower_purple",
        _ => IsTypeHeroSkin(itemType) ? "skin" : "none",
    };

    public static string GetCategoryBranch(ItemType itemType) => itemType.ToString().ToLowerInvariant();

    public static bool IsStar(ItemType type) => type is ItemType.StarNormal or ItemType.StarNightmare or ItemType.StarHell;

    static bool IsNamedAfter(ItemType type, string word) => type.ToString().Contains(word, StringComparison.OrdinalIgnoreCase);
}
