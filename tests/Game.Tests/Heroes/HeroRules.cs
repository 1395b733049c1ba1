namespace Lampway.Tests;

/// <summary>Checks the heroes' stats, prices and outfits, and how the hero room shows them.</summary>
[FindsWrongCell("design/heroes/zizez_base", 0, "life_steal", "3")]
[FindsWrongCell("design/heroes/gale_base", 0, "max_damage", "1")]
[FindsWrongCell("design/heroes/lydia_growth", 0, "attack_speed", "0.1")]
[FindsWrongCell("design/heroes/hero_offers", 2, "price", "100000")]
[FindsWrongCell("design/heroes/outfit_stats", 0, "skin_id", "9")]
[FindsWrongCell("design/heroes/outfit_offers", 0, "type", "ZizezSkinHalloween")]
[FindsWrongCell("design/heroes/premium_gifts", 0, "id", "99")]
[FindsMissingRow("design/heroes/level_prices", 7)]
[MayBeEmpty("design/heroes/hero_offers", "product_id purchase_price spent_type vip_point")]
[MayBeEmpty("design/heroes/outfit_offers", "exclusive_event_type price product_id topaz_price vip_point")]
[MayBeEmpty("design/heroes/outfit_stats", "armor attack_speed crit_rate life_steal magic_resistance movement_speed range skill_cooldown")]
public class HeroRules : DesignRules
{
    const int SpecialRarity = 4;

    static List<HeroType> Heroes => DataUtils.GetEnumValues<HeroType>();

    public override void Load() => _ = Data.HomeData.PremiumGifts;

    public override void Check()
    {
        foreach (var hero in Heroes)
            CheckStats(hero);
        CheckLevelPrices(Table("design/heroes/level_prices"));
        CheckHeroOffers(Table("design/heroes/hero_offers"));

        var outfits = Table("design/heroes/outfit_stats");
        var offers = Table("design/heroes/outfit_offers");
        CheckOutfits(outfits, offers);
        CheckOutfitOffers(offers, outfits);

        foreach (var gift in Table("design/heroes/premium_gifts"))
            Reward(gift);
    }

    void CheckStats(HeroType type)
    {
        var name = $"design/heroes/{type.ToString().ToLowerInvariant()}";
        var row = Table($"{name}_base").FirstRow;
        var growth = Table($"{name}_growth").FirstRow;
        var hero = Data.GetAllLocalData<BaseHeroData>(LocalDataType.Hero)!.ElementAtOrDefault((int)type);
        Need(row.Int("id") == (int)type && hero?.Id == (int)type, row, "id", $"{type} is hero {(int)type}, here and in the loader's list");
        if (hero == null)
            return;

        foreach (var key in (string[])[LocalizeKey.HERO_NAME, LocalizeKey.HERO_NICKNAME, LocalizeKey.HERO_DETAILS])
            HasText(row, "id", key + (int)type);
        foreach (var column in (string[])["health", "min_damage", "move_speed", "move_speed_fast", "detect_range", "time_cooldown_regent_rate"])
            Range(row, column, 0.1f);
        Columns(row.Table, "attack_speed armor resistance crit_chance crit_damage regent_rate damage_type time_revive");
        Columns(growth.Table, "health attack_speed armor resistance min_damage max_damage regent_rate");
        if (type != HeroType.Asura)   // he never returns after falling, and his critical hits depend on his power-up
            Columns(growth.Table, "crit_chance crit_damage time_revive");
        if (hero.attackRange > 0)
        {
            Columns(row.Table, "ranged_damage_type");
            Columns(growth.Table, "min_ranged_damage max_ranged_damage");
        }
        Range(row, "crit_chance", 0, 100);
        Range(row, "life_steal", 0, 0.5f);   // a fraction, not in percent like the chances
        Range(row, "max_damage", hero.minDamage);
        Range(row, "max_ranged_damage", hero.minRangedDamage);
        Need(hero.attackRange > 0 == hero.minRangedDamage > 0, row, "attack_range", "a shot needs both range and damage");

        // These are checked without the usual limits, because a lent hero fights without them.
        var grown = hero.CalculateBaseStats(Build.LimitMaxLevelHero);
        Need(grown.AttackSpeed >= StatsUtils.MAX_ATTACK_SPEED, growth, "attack_speed", $"the last level has {grown.AttackSpeed} s between attacks");
        Need(grown.RespawnTime >= StatsUtils.MIN_RESPAWN_TIME, growth, "time_revive", $"the last level returns after {grown.RespawnTime} s");
        Need(grown.MaxDamage >= grown.MinDamage, growth, "max_damage", "the least damage outgrows it");
        Need(grown.MaxRangedDamage >= grown.MinRangedDamage, growth, "max_ranged_damage", "the least damage outgrows it");
    }

    void CheckLevelPrices(Table prices)
    {
        RowCount(prices, Build.LimitMaxLevelHero + 1);
        Numbered(prices, "id");
        Rises(prices, "price");
        foreach (var row in prices.Skip(2))
        {
            Range(row, "price", 1);
            Need(row.Enum<ItemType>("spent_type") == ItemType.Ruby, row, "spent_type", "the hero room looks only at the player's gems");
        }
    }

    void CheckHeroOffers(Table offers)
    {
        RowCount(offers, Heroes.Count);
        Numbered(offers, "id");
        Unique(offers.Where(row => row.Has("product_id")), "product_id");
        Range(offers, "quantity", 1, 1);
        Range(offers, "map_unlock_id", -1, Build.LimitNumberMap - 1);
        foreach (var row in offers)
        {
            var offer = new ShopUnlockHeroItemData(row);
            Price(row);
            Need(offer.CanBuyIAP() == offer.PurchasePrice > 0, row, "purchase_price", "an offer needs both a product and a price in money, or neither");
            if ((HeroType)offer.Id is not (HeroType.Lucius or HeroType.Asura))
                Need(offer.price > 0 || offer.CanBuyIAP(), row, "price", "the hero room has no button for a hero without a price");
            if ((HeroType)offer.Id == HeroType.Daena)
                Need(offer.price <= Build.InitialGem && !offer.CanBuyIAP() && offer.MapUnlockId < 0, row, "price", "the tutorial buys her with a new player's gems");
        }
    }

    void CheckOutfits(Table outfits, Table offers)
    {
        Unique(outfits, "id");
        foreach (var hero in Heroes)
        {
            Need(Data.GetHeroSkinData((int)hero, Constants.DEFAULT_HERO_SKIN_ID) != null, outfits, $"{hero} has no everyday wear");
            Unique(outfits.Where(row => row.Enum<HeroType>("hero_id") == hero), "skin_id");
        }
        foreach (var row in outfits)
        {
            var outfit = new HeroSkinData(row);
            var isOffered = offers.Any(offer => offer.Int("item_id") == outfit.id);
            Need(isOffered == (outfit.skinId != Constants.DEFAULT_HERO_SKIN_ID), row, "id", "every outfit but the everyday one has an offer of its id");
            HasText(row, "skin_id", $"{LocalizeKey.HERO_SKIN_}{outfit.heroId}_{outfit.skinId}");
            Need(Data.HomeData.GetSkin(outfit.heroId) is { attackNames.Count: > 0 } shown && shown.GetAsset(outfit.skinId) != null,
                row, "skin_id", "the hero room has no figure or no attack for it");
            foreach (var column in outfits.Columns.Except(["hero_id"]))
                Range(row, column, 0);   // the hero room can only show gains
        }
    }

    void CheckOutfitOffers(Table offers, Table outfits)
    {
        Numbered(offers, "item_id");
        Unique(offers.Where(row => row.Has("product_id")), "product_id");
        Range(offers, "skin_rarity", 1, SpecialRarity);
        foreach (var kind in Enum.GetValues<ItemType>().Where(RewardUtils.IsTypeHeroSkin))
            Need(offers.Count(row => row.Enum<ItemType>("type") == kind) == 1, offers, $"{kind} needs exactly one offer");

        foreach (var row in offers)
        {
            var offer = new UnlockHeroSkinItemData(row);
            var outfit = outfits.Select(it => new HeroSkinData(it)).FirstOrDefault(it => it.id == row.Int("item_id"));
            Reward(row);
            Price(row);
            Range(row, "topaz_price", 0);
            Need(offer.CanBuyIAP() || offer.exclusiveEventType.Count > 0 || offer.isLock, row, "product_id", "what is on sale shows a price in money");
            Need(outfit?.skinId == offer.SkinId, row, "id", "the stats of that item_id are another outfit's");
            Need(outfit?.heroId == (int)RewardUtils.GetHeroType(offer.ItemSkinType), row, "type", "the stats of that item_id are another hero's");
        }
    }
}
