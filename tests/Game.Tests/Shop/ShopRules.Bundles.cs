/*
 * Holds the part of the shop's rules that deals with bundles, where several rows with one number
 * form an offer. Bundles groups a table and checks what such offers have in common, Timed adds how
 * long they last, and Conditions checks the table that says when they appear. Timed and Bundles
 * return the groups, so the calls can be nested and end in a count that limits the bundle numbers
 * in the conditions.
 */
namespace Lampway.Tests;

// Checks offers of several things, and their conditions.
public sealed partial class ShopRules
{
    const int SupplyBundles = 17, AldrychsBundle = 6, Challenger = 12, MostHeroes = 3;
    const int Hour = 3600, Day = 24 * Hour;

    static readonly int[] WithRunePicture = [7, 8, 9, 10, 11, 14, 16];
    static readonly int[] WithOwnCard = [0, 1, Challenger];

    /// <summary>
    /// Runs for both variants of the table against the same conditions, so a bundle number used
    /// there has to exist in each variant.
    /// </summary>
    void CheckHeroBundles(Table table)
    {
        var bundles = Bundles(table);
        Conditions(Shop("hero_bundle_conditions"), bundles.Count);
        foreach (var rows in bundles)
            Need(KindOf(rows[0]) == ItemType.Hero, rows[0], "type", "a hero's bundle begins with its hero");
    }

    void CheckSupplyBundles(Table table)
    {
        var bundles = Bundles(table, atLeast: SupplyBundles);
        Need(table.Any(row => row.Has("champion")), table, "the first two bundles wait for a champion's bundle, and there is none");
        foreach (var (id, rows) in bundles.Index())
        {
            void Holds(bool holds, string what) => Need(holds, rows[0], "item_id", $"bundle {id} is shown with {what}");

            List<HeroType> heroes = [.. rows.Where(row => KindOf(row) == ItemType.Hero).Select(row => (HeroType)row.Int("id"))];
            HasText(rows[0], "item_id", KeyOf(LocalizeKey.SHOP_RESOURCE_NAME, id));
            HasText(rows[0], "item_id", KeyOf(LocalizeKey.SHOP_SALEBUNDLE_DETAILS, id));
            // Each of these lines has the form "not in the list, or it holds", so a bundle outside
            // the list passes. Bundle 7 needs a rune, for example, while bundle 6 needs none but
            // must have Aldrych.
            Holds(!WithRunePicture.Contains(id) || rows.Any(IsRune), "a rune");
            Holds(heroes.Count <= MostHeroes, $"at most {MostHeroes} heroes");
            Holds(id != AldrychsBundle || heroes.Contains(HeroType.Aldrych), "Aldrych");
            Holds(!WithOwnCard.Contains(id) || heroes.Count > 0, "heroes");

            var isSpecial = id == SaleBundleSpecialItemData.BundleId;
            // Comparing the two answers checks both directions: the special bundle must have a
            // choice of heroes, and another bundle must not have one.
            Holds(isSpecial == rows.Any(row => KindOf(row) == ItemType.HeroSelectedSpecial), isSpecial ? "a choice of heroes" : "no choice of heroes");
            if (!isSpecial)
                continue;

            HasText(rows[0], "item_id", KeyOf(LocalizeKey.SHOP_SALEBUNDLE_CONDITION, id), values: 1);
            foreach (var row in rows)
            {
                Need(KindOf(row) is not (ItemType.CustomItem or ItemType.GiftRandom), row, "type", "this bundle doesn't unpack such an entry");
                Need(KindOf(row) != ItemType.HeroSelectedSpecial || row.Int("quantity") <= MostHeroes, row, "quantity", $"the player can choose at most {MostHeroes} heroes");
            }
        }
    }

    void CheckOffersOfTheWorldMap()
    {
        // The limits of 1 to 30 are days, while those built from Hour and Day are seconds. A
        // promotion that was given 86400 for one day would therefore fail.
        Conditions(Shop("promotion_conditions"), Timed(Bundles(Shop("promotions"), atLeast: 2), 1, 30).Count);
        Conditions(Shop("flash_sale_conditions"), Timed(Bundles(Shop("flash_sales"), canPick: true), Hour, 7 * Day).Count);
        Conditions(Shop("tower_bundle_conditions"), Timed(Bundles(Shop("tower_bundle")), Hour, 30 * Day).Count);

        Timed(Bundles(Shop("starter_pack")), 0, 30);
        Timed(Bundles(Shop("expert_pack")), 0, 30);
        Conditions(Shop("pack_conditions"), bundles: null);

        // The picture of an outfit bundle can only show a map as its condition.
        var outfits = Shop("outfit_bundle_conditions");
        Conditions(outfits, bundles: null);
        // An outfit's condition belongs to the bundle in the same place, so a missing or extra row
        // would leave one of the two without its partner.
        RowCount(outfits, Bundles(Shop("outfit_bundles"), atLeast: 2).Count);
        foreach (var row in outfits)
            Need(new SaleBundleConditionData(row).conditionType == SaleBundleConditionType.PassMap, row, "condition_type", "PassMap is due here");
    }

    /// <param name="canPick">True if their screen lets the player choose a gift before paying.</param>
    List<List<Row>> Bundles(Table table, int atLeast = 1, bool canPick = false)
    {
        var bundles = Groups(table);
        Need(bundles.Count >= atLeast, table, $"it has {bundles.Count} bundles, not {atLeast}");
        foreach (var rows in bundles)
        {
            ForMoney(rows[0]);
            foreach (var row in rows)
            {
                Reward(row);
                Need(canPick || !IsToPick(row), row, "id", "nothing can be picked where this bundle is sold");
                Need(KindOf(row) != ItemType.Hero || !ConfigStatics.HERO_ID_NOT_BUY.Contains(row.Int("id")), row, "id", "everybody gets this hero, and then can't buy the bundle");
                // The loader takes a bundle's price from its first row, so a price or product
                // further down would have no effect and mislead whoever edits the table.
                Need(row == rows[0] || !row.Has("product_id") && !row.Has("price"), row, "price", "only the first row of a bundle has a price and a product");
            }
        }
        return bundles;
    }

    /// <summary>Checks how long offers last. Some tables count that in days, others in seconds.</summary>
    List<List<Row>> Timed(List<List<Row>> bundles, int least, int most)
    {
        bundles.ForEach(rows => Range(rows[0], "time_reset_next_buy", least, most));
        return bundles;
    }

    /// <param name="bundles">How many bundles there are. Null if a condition belongs to the bundle with the same row number.</param>
    void Conditions(Table table, int? bundles)
    {
        foreach (var row in table)
        {
            if (bundles != null)
                Range(row, "item_id", 0, bundles.Value - 1);

            var condition = new SaleBundleConditionData(row);
            Need(condition.conditionType != SaleBundleConditionType.None, row, "condition_type", "it never holds");
            // The meaning of the value depends on the kind of condition. For PassMap it is a map's
            // number; for the other kinds it is a hero's id, checked as if one such hero were
            // given as a reward.
            if (condition.conditionType == SaleBundleConditionType.PassMap)
                Range(row, "condition_value", 1, Build.LimitNumberMap - 1);   // the prologue never counts as won
            else
                Reward(row, "condition_value", new BaseItem(condition.ConditionValue, 1, ItemType.Hero));
        }
    }

    /// <summary>
    /// A custom item counts if the name of its SpecialItemType contains "Rune", so renaming a
    /// member of that enum can change the result. An id without a member turns into plain digits
    /// and doesn't match.
    /// </summary>
    static bool IsRune(Row row) =>
        KindOf(row) == ItemType.Rune || KindOf(row) == ItemType.CustomItem && $"{(SpecialItemType)row.Int("id")}".Contains("Rune");
}
