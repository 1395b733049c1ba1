namespace Lampway.Tests;

/// <summary>Every draw gives something, and every day, video and social action has its row.</summary>
[FindsWrongCell("design/gifts/secret_chest", 0, "maximum", "1")]
[FindsWrongCell("design/gifts/ad_limits", 1, "placement_id", "END_GAME")]
[FindsWrongCell("design/social", 0, "id", "SHARE")]
public class GiftRules : DesignRules
{
    public const string NotShowable = "a list of rewards can't show and grant this";

    const string Folder = "design/gifts/";

    /// <summary>Whether it has an icon, and can be granted as it is written, without a choice being kept.</summary>
    public static bool IsShowable(BaseItem item) => IsGrantable(item)
        && item is not ({ ItemType: ItemType.GiftRandom } or { ItemType: ItemType.CustomItem, Id: (int)SpecialItemType.SecretChest })
        && !IsRandomAmount(item.ItemType);

    public override void Check()
    {
        foreach (var name in new[] { "secret_chest", "secret_reward_gems", "secret_reward_powerups" })
            Need(Chances(name).Count > 1, Table(Folder + name), "a single group is not drawn from");
        foreach (var rows in Chances("random_gifts"))
            HasText(rows[0], "item_id", LocalizeKey.GetItemNameKey((int)ItemType.GiftRandom, rows[0].Int("item_id")));

        Calendar();
        Videos();
        AdLimits();
        Membership();
        Social();
    }

    // A plain item of the kind Rune has no star, and is refused.
    static bool IsGrantable(BaseItem item) => item.ItemType != ItemType.Rune && !RewardUtils.IsCustomSelected(item);

    static bool IsRandomAmount(ItemType type) => type is ItemType.RandomKey or ItemType.RandomGem or ItemType.RandomCrystal;

    List<List<Row>> Chances(string name)
    {
        var table = Table(Folder + name);
        foreach (var row in table)
        {
            var leaf = new RandomItemLocalData(row);
            Reward(row);
            Need(leaf.ratePoint > 0, row, "rate_point", "it would never be drawn");
            Need(IsGrantable(new BaseItem(leaf)), row, "type", "a draw can't grant this");
            if (leaf.ItemType == ItemType.CustomItem)
            {
                Need(leaf.Quantity == 1, row, "quantity", "a special item would be multiplied by it twice");
                continue;
            }
            Range(row, "minimum", 1);
            Need(leaf.maximum > leaf.minimum || !row.Has("maximum") && !IsRandomAmount(leaf.ItemType), row, "maximum", "it should be above the minimum");
        }
        return Groups(table);
    }

    void Calendar()
    {
        var days = Table(Folder + "daily_gifts");
        RowCount(days, ConfigStatics.DAILY_GIFT_NUMBER_DAY);
        foreach (var day in days)
        {
            Reward(day);
            Need(IsShowable(new DailyGiftLocalData(day).Gift()), day, "type", NotShowable);
        }
    }

    void Videos()
    {
        var table = Table(Folder + "video_rewards");
        foreach (var kind in DataUtils.GetEnumValues<RewardVideoType>())
            Need(table.Any(row => row.Enum<RewardVideoType>("id") == kind), table, $"it has no row for {kind}");

        foreach (var row in table)
        {
            var place = row.Enum<RewardVideoType>("id") - RewardVideoType.WorldMapReward0;
            if (place is < 0 or >= ConfigStatics.REWARD_VIDEO_MAX_VIEW)
            {
                Need(!row.Has("gift"), row, "gift", "only the videos of the world map pay from this table");
                continue;
            }
            var gift = new BaseItem(row.Item("gift"));
            Reward(row, "gift", gift);
            Need(IsShowable(gift), row, "gift", NotShowable);
            HasText(row, "id", LocalizeKey.SOCIAL_SHARE + (place + 1));
        }
    }

    // A place without a row would have no limit.
    void AdLimits()
    {
        var table = Table(Folder + "ad_limits");
        RowCount(table, Enum.GetValues<AdsPlacementType>().Length);
        Unique(table, "placement_id");
        foreach (var row in table)
            Range(row, "limit", new AdsLimitData(row).Placment == AdsPlacementType.DAILY_GIFT ? ConfigStatics.REWARD_VIDEO_MAX_VIEW : 0);
    }

    void Membership()
    {
        var benefits = Table(Folder + "membership_benefits");
        RowCount(benefits, 1);
        Range(benefits, "increase_gold_drop", 1);
        Range(benefits, "increase_crit_rate", 1, 100);
        Range(benefits, "increase_shoes", 1);
        Range(benefits, "day_bonus", 1);
        int[] valuesOfBenefits = [1, 1, 0, 1, 0];
        foreach (var (index, values) in valuesOfBenefits.Index())
            HasText(benefits.FirstRow, "day_bonus", LocalizeKey.MEMBERSHIP_BENEFIT_DESC.Replace("{0}", $"{index}"), values);

        var bundle = Table(Folder + "membership_bundle");
        Need(Groups(bundle).Count == 1, bundle, "there is one membership");
        Need(bundle.FirstRow.Has("product_id"), bundle.FirstRow, "product_id", "the membership is sold for money");
        Need(bundle.FirstRow.Int("consumable") > 0, bundle.FirstRow, "consumable", "it couldn't be bought again when it ends");
        Price(bundle.FirstRow);
        foreach (var row in bundle)
            Reward(row);
    }

    void Social()
    {
        var table = Table("design/social");
        RowCount(table, (int)FBType.JOIN + 1);
        foreach (var (index, row) in table.Index())
        {
            var action = new FBItemData(row);
            Need(action.Id == index, row, "id", $"{(FBType)index} is due here");
            Range(row, "quantity", 1);
            Range(row, "gift", 1);
            Reward(row, "type", new BaseItem(0, 1, action.Type));
            if ((FBType)index is FBType.LIKE or FBType.JOIN)
                Length(row, "gift", action.Quantity);
            if ((FBType)index is FBType.SHARE)
                HasText(row, "gift", LocalizeKey.SOCIAL_SHARE + action.Gifts.Count);
        }
    }
}
