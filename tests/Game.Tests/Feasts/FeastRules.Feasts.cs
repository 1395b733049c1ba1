using static Lampway.ItemType;

namespace Lampway.Tests;

// Checks the feasts of the year.
public sealed partial class FeastRules
{
    /// <summary>A feast, and what its tables may contain.</summary>
    /// <param name="Reachable">The most that a player can reach of what the feast's pass counts.</param>
    /// <param name="Bundles">Which gifts the screen with its bundles can hand out.</param>
    /// <param name="CanPick">True if its pass and its exchange let the player choose a gift.</param>
    sealed record Feast(FeastKind Kind, int Reachable, Handles Bundles, bool CanPick)
    {
        public FeastData Data => Kind.Data;
    }

    void CheckFeasts()
    {
        var stars = (Build.LimitNumberMap - 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
        List<Feast> feasts =
        [
            .. from kind in FeastKind.All
               select new Feast(kind, kind == FeastKind.NewYear ? stars : Build.LimitMaxLevelHero, kind == FeastKind.Halloween ? Handles.Draws : Handles.Picks, CanPick: kind == FeastKind.NewYear)
        ];

        foreach (var feast in feasts)
        {
            BattleRewards(feast);
            Table[] tables = [Pass(feast.Data.Pass, feast.Kind.PremiumPass, feast.Reachable, feast.CanPick), Table(feast.Data.Pass.premiumTable), Bundles(feast), Exchange(feast)];
            List<ItemType> foreign = [.. feasts.Except([feast]).SelectMany(other => new[] { other.Kind.Currency, other.Kind.EnergyItem })];
            foreach (var table in tables)
                GivesNone(table, foreign);
        }

        var prizes = Events.Feasts.SelectMany(feast => GiftsIn(Table(feast, "exchange"))).Where(gift => gift.ItemType == Hero).Select(gift => gift.Id);
        foreach (var hero in HeroOffers.Where(offer => offer.CanBuyIAP() && offer.itemBuyQuantity < 1))
            Need(prizes.Contains(hero.Id), Table("design/heroes/hero_offers"), $"only money buys {(HeroType)hero.Id}, and no feast has this hero as a prize");

        if (Events.Feasts.Any(feast => feast.maxEnergy < 1))
            throw MistakeInSettings("maxEnergy: a feast needs energy for at least one battle a day");
        foreach (var maps in Events.Feasts.Select(feast => feast.likeMaps))
        {
            if (maps.Count != (int)DifficultyType.HELL + 1 || !maps.SequenceEqual(maps.Distinct().Order()) || maps[0] <= ConfigStatics.MapTutorialId || maps[^1] >= Build.LimitNumberMap)
                throw MistakeInSettings("likeMaps: it needs a map of the campaign for each difficulty, each later than the one before");
        }
    }

    void BattleRewards(Feast feast)
    {
        var table = Table(feast.Data, "battle_rewards");
        RowCount(table, (int)DifficultyType.HELL + 1);
        Rises(table, "quantity");
        foreach (var row in table)
        {
            Reward(row);
            Need(row.Enum<ItemType>("type") == feast.Kind.Currency, row, "type", $"{feast.Kind.Currency} is due here");
        }
    }

    Table Bundles(Feast feast)
    {
        var table = Table(feast.Data, "bundles");
        Numbered(table, "id");
        Numbered(table, "image_id");   // some purchases are counted by id, others by image_id
        Need(table.Count(IsFree) == 1, table, "exactly one of its bundles must be free");
        foreach (var row in table)
        {
            Offer(row, feast.Kind.Bundle, feast.Bundles);
            HasText(row, "id", $"event/{feast.Kind.Name}_package_{row.Int("id") + 1}");
            Need(row.Has("limit_number_in_day") != row.Has("limit_total_number"), row, "limit_total_number", "a bundle needs either a daily limit or a total one");
            if (IsFree(row))
                Range(row, "limit_number_in_day", 1, VideosADay(feast.Kind.Video));
            else
                Range(row, row.Has("limit_number_in_day") ? "limit_number_in_day" : "limit_total_number", 1);
        }
        return table;
    }

    Table Exchange(Feast feast)
    {
        var table = Table(feast.Data, "exchange");
        Unique(table, "id");
        Unique(table.Where(row => row.Has("key_save")), "key_save");
        Range(table, "price", 1);
        Range(table, "limit_total_number", 1);
        foreach (var row in table)
        {
            Gifts(row, "gifts", feast.CanPick && row.Has("key_save") ? Handles.Picks : Handles.Draws);
            Need(row.Items("gifts").Count <= 1, row, "gifts", "only one gift is shown");
            Need(row.Enum<ItemType>("spent_type") == feast.Kind.Currency, row, "spent_type", $"this is paid in {feast.Kind.Currency}");
        }

        foreach (var (index, floor) in Groups(table, "floor").Index())
        {
            HasText(floor[0], "floor", LocalizeKey.halloween_floor_title + (index + 1));
            Need(GiftsIn(floor).Any(gift => !IsForKeeps(gift)), floor[0], "gifts", "whoever owns all this already can't open the next floor");
            if (index == 0)
                Need(floor[0].Int("price") == floor.Min(row => row.Int("price")), floor[0], "price", "the feast's badge takes the first offer for the cheapest");
        }

        var outfits = OutfitOffers.Where(offer => offer.exclusiveEventType.Contains(feast.Kind.Event)).Select(offer => offer.ItemSkinType);
        foreach (var outfit in outfits)
            Need(GiftsIn(table).Any(gift => gift.ItemType == outfit), table, $"{outfit} is only to be had at this feast, and is missing");
        return table;
    }

    void GivesNone(Table table, List<ItemType> foreign)
    {
        foreach (var column in table.Columns.Intersect(["gifts", "free", "premium"]))
        {
            foreach (var row in table)
                Need(!row.Items(column).Exists(gift => foreign.Contains(gift.ItemType)), row, column, "this belongs to another feast");
        }
    }

    Table Table(FeastData feast, string what) => Table($"design/feasts/{feast.name}/{what}");

    static IEnumerable<BaseItem> GiftsIn(IEnumerable<Row> offers) => offers.SelectMany(row => row.Items("gifts"));

    static bool IsForKeeps(BaseItem gift) => gift.ItemType is Hero or UnlockTowerPurple || RewardUtils.IsTypeHeroSkin(gift.ItemType);
}
