namespace Lampway.Tests;

/// <summary>Checks that passes can be completed and offers bought, and that each has only gifts that its screen can hand out.</summary>
[FindsWrongCell("design/tournament/battle_pass", 2, "wave", "6")]
[FindsWrongCell("design/feasts/newyear/pass", 9, "wave", "61")]
[FindsWrongCell("design/feasts/christmas/pass", 1, "premium", "0_50_HalloweenCandy")]
[FindsWrongCell("design/feasts/halloween/bundles", 2, "gifts", "4_1_CustomItem")]
[FindsWrongCell("design/feasts/christmas/exchange", 5, "spent_type", "Ruby")]
[FindsWrongCell("design/feasts/grand_market", 4, "bonus", "77")]
[FindsMissingRow("design/feasts/limited_bundles_b", 4)]
[FindsMissingRow("design/feasts/halloween/exchange", 8)]
[MayBeEmpty("design/feasts/", "bonus key_save limit_number_in_day limit_total_number price product_id vip_point")]
public sealed partial class FeastRules : DesignRules
{
    const int BestWave = 40;   // the wave that a good player reaches in the tournament

    /// <summary>Which special gifts a screen can hand out. Each value includes those before it.</summary>
    enum Handles { PlainItems, SpecialItems, Draws, Picks }

    static EventScriptableObject Events => Data.EventData;

    /// <summary>Reads the tables that the shop's catalogue hasn't read yet.</summary>
    public override void Load()
    {
        _ = (Events.battlePassItems, Events.bundleDailyABTest);
        foreach (var feast in Events.Feasts)
            _ = (feast.CampaignRewards, feast.Tiers, feast.Pass.Steps);
    }

    public override void Check()
    {
        var steps = Pass(Events.battlePass, ItemType.BattlePassPremium, BestWave - 1);
        foreach (var (index, row) in steps.Index())
            Need(row.Int("wave") == 2 * index + 1, row, "wave", $"this step is labelled wave {2 * index + 2}, so {2 * index + 1} is due here");

        LimitedBundles(Table(Events.limitedBundles.table));
        LimitedBundles(Table(Events.limitedBundlesABTest.table));
        GrandMarket(Table(Events.blackFridayTable));
        CheckFeasts();
        Choices();
    }

    Table Pass(PassData pass, ItemType kind, int reachable, bool canPick = false)
    {
        var offer = Table(pass.premiumTable);
        RowCount(offer, 1);
        Offer(offer.FirstRow, kind, Handles.PlainItems);
        Need(!IsFree(offer.FirstRow), offer.FirstRow, "product_id", "the second track is sold for money");

        var steps = Table(pass.stepTable);
        Need(steps.Count > 0, steps, "it has no step");
        Range(steps, "wave", 1, reachable);
        Rises(steps, "wave");
        Unique(steps, "wave");
        foreach (var row in steps)
        {
            Gifts(row, "free", Handles.SpecialItems);
            Need(row.Items("free").Count <= 1, row, "free", "only one gift is shown");
            Gifts(row, "premium", canPick ? Handles.Picks : Handles.SpecialItems);
            Need(!row.Items("premium").Take(1).Any(RewardUtils.IsCustomSelected), row, "premium", "the first gifts of all steps would share one choice");
        }
        return steps;
    }

    void LimitedBundles(Table table)
    {
        Range(table, "image_id", 0);
        Range(table, "limit_total_number", 1);
        Unique(table, "image_id");
        Unique(table.Where(row => !IsFree(row)), "product_id");
        foreach (var row in table)
        {
            Offer(row, ItemType.WeekBundle, Handles.Draws);
            HasText(row, "image_id", LocalizeKey.BUNDLE_NAME + row.Int("image_id"));
        }

        List<Row> free = [.. table.Where(IsFree)];
        var periods = free.Select(row => row.Int("image_id") switch
        {
            < LimitedBundleData.FirstWeeklyId => "daily",
            < LimitedBundleData.FirstMonthlyId => "weekly",
            _ => "monthly",
        });
        Need(periods.SequenceEqual(["daily", "weekly", "monthly"]), table, $"one free bundle is due for each period, but there are: {string.Join(' ', periods)}");
        Need(free.Sum(row => row.Int("limit_total_number")) <= VideosADay(AdsPlacementType.EVENT_BUNDLE_WEEK), table, "a day has too few videos for all free bundles");
    }

    void GrandMarket(Table table)
    {
        ItemType[] plans = [ItemType.BlackFridayInvestNormal, ItemType.BlackFridayInvestPremium];   // in the same order as those of the shop
        foreach (var kind in plans)
            Need(table.Count(row => row.Enum<ItemType>("type") == kind) == 1, table, $"the shop looks for one {kind} here");

        Unique(table, "id");
        Range(table, "bonus", 0, 99);
        foreach (var row in table)
        {
            HasText(row, "id", $"{LocalizeKey.black_friday_pack}_{row.Int("id")}");
            Need(!IsFree(row), row, "product_id", "the market sells only for money");

            var plan = Array.IndexOf(plans, row.Enum<ItemType>("type"));
            if (plan < 0)
            {
                Offer(row, ItemType.BlackFriday, Handles.Picks);
                Range(row, "limit_total_number", 1);
                continue;
            }

            Offer(row, plans[plan], Handles.Draws);
            var usual = Data.GetLocalData<ShopItemData>(LocalDataType.ShopSubcription, plan)?.price ?? 0;
            var percentOff = MathF.Round(100 - 100 * row.Float("price") / usual);
            Need(percentOff > 0 && percentOff == row.Float("bonus"), row, "bonus", $"the plan usually costs {usual}, so this is {percentOff}% off");
        }
    }

    /// <summary>Checks gifts that let the player choose. They must not offer heroes or outfits that can't be bought, because these are a feast's prizes.</summary>
    static void Choices()
    {
        var heroes = HeroOffers.Where(offer => offer.itemBuyQuantity > 0).Select(offer => offer.Id).Except(ConfigStatics.HERO_ID_NOT_BUY);
        Choice("heroesSelected", Events.heroesSelected, heroes.Select(id => (HeroType)id));
        Choice("skinsSelected", Events.skinsSelected, OutfitOffers.Where(offer => offer.TopazPrice > 0 && !offer.isLock).Select(offer => offer.ItemSkinType));
    }

    static void Choice<T>(string name, List<T> listed, IEnumerable<T> onSale)
    {
        if (listed.Count == 0)
            throw MistakeInSettings($"{name}: there is nothing to pick");
        if (listed.Except(onSale).ToList() is [var stray, ..])
            throw MistakeInSettings($"{name}: {stray} can't be picked");
    }

    /// <summary>Checks an offer that costs money or is free. <see cref="ShopRules"/> checks its product.</summary>
    void Offer(Row row, ItemType kind, Handles screen)
    {
        Need(row.Enum<ItemType>("type") == kind, row, "type", $"{kind} is due here");
        Price(row);
        Range(row, "vip_point", 0);
        Gifts(row, "gifts", IsFree(row) && screen == Handles.Picks ? Handles.Draws : screen);
    }

    void Gifts(Row row, string column, Handles screen)
    {
        Rewards(row, column);
        foreach (var gift in row.Items(column))
            Need(Needs(gift) <= screen, row, column, $"{gift.ItemType} {gift.Id} can't be handed out here");
    }

    static Handles Needs(BaseItem gift) => gift.ItemType switch
    {
        ItemType.CustomItem => RewardUtils.IsCustomSelected(gift) ? Handles.Picks : Handles.SpecialItems,
        ItemType.GiftRandom => Handles.Draws,
        _ => Handles.PlainItems,
    };

    static bool IsFree(Row row) => !row.Has("product_id");

    static int VideosADay(AdsPlacementType? place) => place == null ? int.MaxValue :
        Data.GetAllLocalData<AdsLimitData>(LocalDataType.DAILY_ADS_LIMIT_DATA)!.Find(it => it.Placment == place)?.Limit ?? 0;

    static List<ShopUnlockHeroItemData> HeroOffers => Data.GetAllLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero)!;
    static List<UnlockHeroSkinItemData> OutfitOffers => Data.GetAllLocalData<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN)!;

    static ContentException MistakeInSettings(string what) => new("data/ScriptableObject/Event.xml", 1, what);

    Table Table(TextFile file) => Table(Path.ChangeExtension(file.Path, null));
}
