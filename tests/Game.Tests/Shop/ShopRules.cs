/*
 * Goes through the shop's design tables and reports cells that would give an offer the wrong
 * price, content or text. Load runs the game's own loader over both variants of the tables, then
 * Check takes one kind of offer after another. The checks rest on a few shared helpers: ForMoney
 * and PaidIn for the two ways of paying, Traded for a single thing sold for a currency, and Packs
 * for offers that grow in size. The catalogue comes last and compares the products of all tables
 * read.
 */
namespace Lampway.Tests;

/// <summary>Checks that the shop sells things that exist, at prices that can be paid, in the rows where its screens look for them.</summary>
[FindsWrongCell("design/shop/energy", 0, "spent_type", "Ruby")]
[FindsWrongCell("design/shop/gems", 1, "product_id", "lampway.gems.pinch")]
[FindsWrongCell("design/shop/ancient", 1, "price", "9000")]
[FindsWrongCell("design/shop/ancient", 2, "price", "750")]
[FindsWrongCell("design/shop/ancient", 4, "key_save", "")]
[FindsWrongCell("design/shop/bundles_b", 0, "id", "99")]
[FindsWrongCell("design/shop/hero_bundles_b", 0, "price", "0.99")]
[FindsWrongCell("design/shop/promotions", 0, "time_reset_next_buy", "86400")]
[FindsWrongCell("design/shop/flash_sale_conditions", 0, "item_id", "40")]
[FindsWrongCell("design/shop/plans", 7, "quantity", "1")]
[FindsMissingRow("design/shop/plans", 2)]
[FindsWrongCell("design/shop/treasure_month_days", 3, "type", "RuneKey")]
[MayBeEmpty("design/shop/", "bonus champion consumable day_number_receive image_id key_save price price_previous product_id time_reset_next_buy vip_point")]
public sealed partial class ShopRules : DesignRules
{
    const int CrystalsForAGem = 5;

    static ShopDataLoader Loader => DataStorage.Instance.GetDataLoader<ShopDataLoader>()!;

    /// <summary>Also reads the second variants of tables, and then the first ones again.</summary>
    public override void Load()
    {
        // The variants come first because a later read takes the place of an earlier one. With the
        // order turned round, the checks that ask Data would see the variants instead of the first
        // tables.
        Loader.ReadMileageData(Loader.abMileageShop);
        Loader.ReadHeroBundle(Loader.abSaleBundleHero);
        Loader.ReadSaleBundle(Loader.abSaleBundle);
        DataStorage.Instance.ReadABTestShop();
    }

    public override void Check()
    {
        CheckPacks();
        CheckPowerUps();
        CheckPurpleTowers();
        CheckStampOffers(Shop("stamps"));
        CheckStampOffers(Shop("stamps_b"));
        CheckAntiques();
        CheckPlans();
        CheckTreasureMonth();
        CheckMembership();
        CheckHeroBundles(Shop("hero_bundles"));
        CheckHeroBundles(Shop("hero_bundles_b"));
        CheckSupplyBundles(Shop("bundles"));
        CheckSupplyBundles(Shop("bundles_b"));
        CheckOffersOfTheWorldMap();
        // Has to stay behind the checks that open the shop's tables, since it goes through
        // TablesRead.
        CheckCatalogue();
    }

    Table Shop(string name) => Table($"design/shop/{name}");

    /// <summary>
    /// A crystal row is only left out if it has neither a quantity nor a product. One that is sold
    /// for money with a quantity of 0 stays in the list and fails in Packs.
    /// </summary>
    void CheckPacks()
    {
        // The pack without crystals stands for offers of sponsors, and isn't checked.
        List<Row> crystals = [.. Shop("crystals").Where(row => row.Int("quantity") != 0 || row.Has("product_id"))];
        foreach (var (packs, name) in new (IReadOnlyList<Row>, string)[] { (Shop("gems"), LocalizeKey.SHOP_GEM_NAME), (crystals, LocalizeKey.SHOP_CRYSTAL_NAME) })
        {
            Packs(packs, name, ForMoney);
            Rises(packs, "bonus");
        }
        Packs(Shop("energy"), LocalizeKey.SHOP_STAMINA_NAME, row => PaidIn(row, ItemType.Topaz));
    }

    /// <summary>
    /// Packs are listed from small to large, so quantity and price must both rise with the id. How
    /// a pack is paid for differs between tables, so the caller passes that check in.
    /// </summary>
    void Packs(IReadOnlyList<Row> packs, string name, Action<Row> checkPrice)
    {
        Numbered(packs, "id");
        Rises(packs, "quantity");
        Rises(packs, "price");
        foreach (var row in packs)
        {
            Range(row, "quantity", 1);
            HasText(row, "id", name + row.Int("id"));
            checkPrice(row);
        }
    }

    void CheckPowerUps()
    {
        var table = Shop("power_ups");
        RowCount(table, Data.configItem.MaxNumberItem);
        Numbered(table, "id");
        Range(table, "quantity", 1);
        foreach (var row in table)
            PaidIn(row, ItemType.Ruby);
    }

    void CheckPurpleTowers()
    {
        var table = Shop("purple_towers");
        RowCount(table, Enum.GetValues<UnlockTowerPurpleType>().Length);
        Numbered(table, "id");
        Range(table, "quantity", 1, 1);
        // The upper limit is the number of stars that can be won at all, with one map not counted.
        // If there were 21 maps with 3 stars each, a tower could cost at most 60.
        Range(table, "price", 1, (Build.LimitNumberMap - 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR);
        foreach (var row in table)
        {
            PaidIn(row, ItemType.StarHell);
            ForMoney(row, "purchase_price");
        }
    }

    void CheckStampOffers(Table table)
    {
        // The player's choice is kept under this key, so two offers with the same one would share
        // a choice. Rows without a key are left out of the comparison.
        Unique(table.Where(row => row.Has("key_save")), "key_save");
        foreach (var (index, row) in table.Index())
        {
            Traded(row, ItemType.Mileage);
            HasText(row, "id", LocalizeKey.SHOP_ITEM_MILEAGE_NAME + index);
        }
    }

    void CheckAntiques()
    {
        var antiques = Groups(Shop("ancient"));
        Conditions(Shop("ancient_conditions"), antiques.Count);
        foreach (var (id, rows) in antiques.Index())
        {
            var row = rows[0];
            Need(rows.Count == 1, row, "item_id", "a card shows one thing only");
            Traded(row, ItemType.Topaz);
            // The price must be strictly higher than what the runes sell for, or buying and
            // selling them would bring in crystals without end. Offers without runes count as 0
            // here.
            Need(CrystalsFor(row) < row.Int("price"), row, "price", $"its runes would sell for {CrystalsFor(row):0}");
            if (KindOf(row) != ItemType.Hero)
            {
                HasText(row, "item_id", LocalizeKey.SHOP_ANCIENT_ + id);
                continue;
            }

            // A hero who can't be bought for gems counts as the most expensive one who can.
            var offers = Table("design/heroes/hero_offers");
            // Takes the hero's own price in gems if it is above 0, and otherwise the highest in
            // the table. A hero who costs 900 gems must then cost at least 4500 crystals. First
            // throws if the hero has no row among the offers.
            var gems = offers.First(offer => offer.Int("id") == row.Int("id")).Int("price") is > 0 and var asked ? asked : offers.Max(offer => offer.Int("price"));
            Range(row, "price", gems * CrystalsForAGem);
        }
    }

    /// <summary>Returns for how many crystals the runes in an offer could be sold. For keys, it is the average of the runes that they draw.</summary>
    static float CrystalsFor(Row row)
    {
        // The rates are percentages, and a rate's place in the list is the star it stands for. Two
        // rates of 50 for runes that sell for 10 and 30 would make a key worth 20.
        var draws = Data.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0)!.Rates;
        var price = KindOf(row) == ItemType.RuneKey ? draws.Index().Sum(draw => draw.Item / 100 * PriceOf(draw.Index))
            : IsRune(row) ? PriceOf(SpecialItem.GetStarRune(row.Int("id"))) : 0;
        return price * row.Int("quantity");

        // Values runes of a given star as Damage runes, so the kind of rune plays no part in the
        // comparison.
        static int PriceOf(int star) => RuneUtils.SellPrice(new RuneItem(RuneType.Damage, star));
    }

    /// <summary>Checks an offer of one thing for one of the game's currencies. The player may have a choice.</summary>
    void Traded(Row row, ItemType currency)
    {
        Reward(row);
        PaidIn(row, currency);
        Need(row.Has("key_save") || !IsToPick(row), row, "key_save", "it needs a key under which the player's choice is kept");
    }

    void CheckPlans()
    {
        ItemType[] kinds = [ItemType.Invest, ItemType.InvestBig, ItemType.Growth];
        var table = Shop("plans");
        var plans = Groups(table);
        Need(plans.Count == kinds.Length, table, $"it has {plans.Count} plans, not {kinds.Length}");
        // Zip pairs each plan with the kind due in its place and stops at the shorter list, so a
        // wrong number of plans is reported above and doesn't break the loop.
        foreach (var (id, (rows, kind)) in plans.Zip(kinds).Index())
        {
            ForMoney(rows[0]);
            HasText(rows[0], "item_id", KeyOf(LocalizeKey.SHOP_SUB_NAME, id));
            Need(KindOf(rows[0]) == kind, rows[0], "type", $"{kind} is due here");
            Need(rows.Count == 3, rows[0], "item_id", "a plan is its offer and two gifts");
            // A plan of another length has just been reported. It is skipped here because the
            // checks below need both gifts.
            if (rows is not [var offer, var first, var second])
                continue;

            Reward(first);
            Reward(second);
            if (kind == ItemType.Growth)
            {
                TotalOfQuests(first, ItemType.Ruby);
                TotalOfQuests(second, ItemType.Topaz);
                continue;
            }

            Range(offer, "day_number_receive", 1, ConfigStatics.INVEST_MAX_NUMBER_DAY);
            Need(KindOf(second) == KindOf(first), second, "type", "the two gifts are shown as one sum");
        }
    }

    void CheckTreasureMonth()
    {
        var days = Shop("treasure_month_days");
        RowCount(days, ConfigStatics.INVEST_MAX_NUMBER_DAY);
        foreach (var day in days)
        {
            Reward(day);
            Need(KindOf(day) is ItemType.Ruby or ItemType.Topaz, day, "type", "the popup only shows the sums of gems and crystals");
        }
    }

    void TotalOfQuests(Row row, ItemType currency)
    {
        // Adds up one currency over all quests, where one quest can give several gifts. Rewards of
        // "0_5_Ruby" and "0_7_Ruby@0_9_Topaz" come to 12 Ruby and 9 Topaz, and the plan has to
        // promise exactly that.
        var paid = Table("design/quests/growth").SelectMany(quest => quest.Items("reward")).Where(gift => gift.ItemType == currency).Sum(gift => gift.Quantity);
        Need(KindOf(row) == currency, row, "type", $"{currency} is due here");
        Need(row.Int("quantity") == paid, row, "quantity", $"the plan's quests pay {paid}");
    }

    void CheckMembership()
    {
        var benefits = Shop("membership_benefits");
        RowCount(benefits, 1);
        Range(benefits, "increase_gold_drop", 1);
        Range(benefits, "increase_crit_rate", 1, 100);
        Range(benefits, "increase_shoes", 1);
        Range(benefits, "day_bonus", 1);
        // The place is the number of a benefit's text, the value how many numbers that text takes:
        // texts 0, 1 and 3 take one, texts 2 and 4 none.
        int[] valuesOfBenefits = [1, 1, 0, 1, 0];
        foreach (var (index, values) in valuesOfBenefits.Index())
            HasText(benefits.FirstRow, "day_bonus", LocalizeKey.MEMBERSHIP_BENEFIT_DESC.Replace("{0}", $"{index}"), values);

        var bundle = Shop("membership_bundle");
        Need(Groups(bundle).Count == 1, bundle, "there must be exactly one membership");
        Need(bundle.FirstRow.Has("product_id"), bundle.FirstRow, "product_id", "the membership is sold for money");
        Need(bundle.FirstRow.Int("consumable") > 0, bundle.FirstRow, "consumable", "it couldn't be bought again when it ends");
        Price(bundle.FirstRow);
        foreach (var row in bundle)
            Reward(row);
    }

    /// <summary>Checks the offers of all features together. A second variant (NAME_b.csv) replaces the first one, so it must have the same products and prices.</summary>
    void CheckCatalogue()
    {
        List<Row> products = [];
        foreach (var table in TablesRead.Where(table => table.Has("product_id")))
        {
            var isVariant = table.Path.EndsWith("_b.csv");
            foreach (var row in table.Where(row => row.Has("product_id")))
            {
                var id = row.Text("product_id");
                // purchase_price goes first because a purple tower has both columns, and its price
                // is counted in stars. Tables without that column fall back on price.
                var price = row.Float("purchase_price", or: row.Float("price", or: 0));
                // The pattern asks for at least three parts between dots, with the second and
                // third not empty. "lampway.gems.pinch" has the right form, while "lampway.gems"
                // is too short.
                Need(id.Split('.') is ["lampway", not "", not "", ..] && !id.Contains('_'), row, "product_id", "a product is called lampway.KIND.NAME, without an underscore");
                if (IAPManager.Instance.Products.GetValueOrDefault(id) is { } sold)
                    Need(sold.MoneyPrice == price, row, "price", $"the shop sells {id} for {sold.MoneyPrice}");
                else
                    Need(isVariant, row, "product_id", "it is not in the shop's catalogue");
                // A variant repeats the products of the table that it replaces, so counting its
                // rows too would report them as duplicates.
                if (!isVariant)
                    products.Add(row);
            }
        }
        Unique(products, "product_id");
    }

    void ForMoney(Row row) => ForMoney(row, "price");

    void ForMoney(Row row, string priceColumn)
    {
        Need(row.Has("product_id"), row, "product_id", "this is sold for money, and needs a product");
        // The price must lie between 0.5 and 100 in the column that the caller names, which is
        // purchase_price for purple towers. The crossed-out price is optional, but has to be
        // strictly higher if it is there.
        Range(row, priceColumn, 0.5f, 100);
        if (row.Has("price_previous"))
            Need(row.Float("price_previous") > row.Float(priceColumn), row, "price_previous", "a crossed-out price is higher than the real one");
    }

    /// <summary>Checks that an offer costs this currency, because the shop's rows only handle that one, and that its price is what is paid.</summary>
    void PaidIn(Row row, ItemType currency)
    {
        Need(row.Enum<ItemType>("spent_type") == currency, row, "spent_type", $"this is paid in {currency}");
        // An empty spent_quantity falls back on the price and passes. If both are filled in they
        // must agree, so a price of 300 with 250 spent is reported.
        Need(row.Int("price") > 0 && row.Int("spent_quantity", or: row.Int("price")) == row.Int("price"), row, "price", "it should be above 0, and the same as spent_quantity");
    }

    static string KeyOf(string pattern, int id) => string.Format(pattern, id);

    static ItemType KindOf(Row row) => row.Enum<ItemType>("type");

    static bool IsToPick(Row row) => RewardUtils.IsCustomSelected(new BaseItem(new BaseItemData(row)));
}
