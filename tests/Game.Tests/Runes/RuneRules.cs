namespace Lampway.Tests;

[FindsWrongCell("design/runes/kinds/guard", 0, "id", "2")]
[FindsWrongCell("design/runes/kinds/power", 0, "set_3", "CRIT_RATE@0.03")]
[FindsWrongCell("design/runes/kinds/haste", 0, "is_ratio", "0")]
[FindsWrongCell("design/runes/prices", 1, "sell", "0@99999@Topaz")]
[FindsWrongCell("design/runes/prices", 1, "compose", "0@5000@Topaz")]
[FindsWrongCell("design/runes/enhance", 7, "crystal_price", "1@2@3@4@5")]
[FindsWrongCell("design/runes/summon", 0, "rate", "0@50@30@10@5@1")]
[MayBeEmpty("design/runes/prices", "compose")]
[MayBeEmpty("design/runes/summon", "expand expand_increment expand_number item_unlock_set_3 item_unlock_set_4 item_unlock_set_5")]
public class RuneRules : DesignRules
{
    const int BigChestCards = 11;

    static RuneDataLoader Loader => DataStorage.Instance.GetDataLoader<RuneDataLoader>()!;
    static int Stars => Build.LimitMaxStarRune + 1;

    public override void Check()
    {
        CheckKindRates(Table("design/runes/kind_rates"));
        CheckPrices(Table("design/runes/prices"));
        CheckEnhancing(Table("design/runes/enhance"));
        CheckChests(Table("design/runes/summon"));

        var kinds = Loader.runesData.ConvertAll(file => Table(Path.ChangeExtension(file.Path, null)));
        Need(kinds.Count == (int)RuneType.None, kinds[^1], $"the loader lists {kinds.Count} kinds, not {(int)RuneType.None}");
        kinds.ForEach(table => RowCount(table, 1));
        Numbered(kinds.Select(table => table.FirstRow), "id");
        foreach (var (table, kind) in kinds.Zip(Data.GetAllLocalData<RuneItemData>(LocalDataType.RuneItem)!))
        {
            CheckKind(table.FirstRow, kind);
            CheckSets(table.FirstRow, kind);
        }
    }

    void CheckKind(Row row, RuneItemData kind)
    {
        HasText(row, "id", LocalizeKey.RUNE_ITEM_NAME + kind.Id);
        Need(kind.ItemType == ItemType.Rune, row, "type", "Rune is due here");
        Range(row, "upgrade_chance", 0.1f, 20);

        var columns = row.Table.Columns.Where(column => char.IsDigit(column[^1]) && !column.StartsWith("set_")).Order().ToList();
        Need(columns.Count == Stars, row.Table, $"it has values for {columns.Count} stars, not {Stars}");
        foreach (var (star, column) in columns.Index())
            Need(row.Float(column) > (star == 0 ? 0 : row.Float(columns[star - 1])), row, column, "every star gives more than the one before");

        // Screens show a ratio in percent, and anything else as it is.
        var stat = kind.GetBonus(0, 0)[0].type;
        var isAmount = stat is StatValueType.ATTACK_DAMAGE or StatValueType.HP or StatValueType.DEFENSE or StatValueType.RESISTANCE or StatValueType.RESPAWN_TIME;
        Need(kind.IsRatio == (kind.IsApplyBase || !isAmount), row, "is_ratio", $"the rune would show another {stat} than it gives");
        if (kind.IsRatio && columns.Count == Stars)
            Need(kind.GetBonus(Stars - 1, 0)[0].value < 1, row, columns[^1], "that is 100 % or more");
    }

    void CheckSets(Row row, RuneItemData kind)
    {
        foreach (var (set, gain) in kind.GetSetRuneDatas().Zip(kind.SetGains))
        {
            var column = $"set_{set.setLevel}";
            Need(set.Type == gain.Stat, row, column, $"this set improves {gain.Stat}");

            // One screen decides by the stat whether a number is in seconds or a fraction, another one by its size. So both must agree.
            Need(gain.Stat == StatValueType.RESPAWN_TIME ? set.value >= 1 : set.value is > 0 and < 1, row, column, "seconds begin at 1, fractions stay below it");
        }

        var first = kind.GetSetRuneDatas()[0];
        var shown = kind.GetBonusSet()[0];
        Need(kind.NumberBonus == first.setLevel, row, "number_bonus", $"the first set has {first.setLevel} runes");
        Need(Math.Abs(shown.value - first.value) < 1e-6, row, shown.isRatio ? "bonus_chance" : "respawn_time_bonus_change", "it should say what set_2 gives");
    }

    void CheckKindRates(Table table)
    {
        RowCount(table, 1);
        foreach (var column in DataUtils.GetEnumValues<RuneType>().Select(kind => $"rune_type_{(int)kind}"))
            Need(Math.Abs(table.FirstRow.Float(column) * (int)RuneType.None - 100) < .1, table.FirstRow, column, "the player is told that all kinds share the 100 % evenly");
    }

    void CheckPrices(Table table)
    {
        RowCount(table, Stars);
        Numbered(table, "id");
        foreach (var row in table)
        {
            Cost(row, "unequip", new BaseItem(row.Item("unequip")));
            Need(row.Item("sell") is { ItemType: ItemType.Topaz, Quantity: > 0 }, row, "sell", "a sale always pays crystals");
        }
        foreach (var (below, row) in table.Zip(table.Skip(1)))
        {
            var fusion = row.Item("compose");
            var spent = fusion.Quantity + ConfigStatics.RUNE_MAX_NUMBER_COMPOSE * below.Item("sell").Quantity;
            Need(fusion is { ItemType: ItemType.Topaz, Quantity: > 0 }, row, "compose", "fusing always costs crystals");
            Need(row.Item("sell").Quantity < spent, row, "sell", "fusing runes to sell them would make money");
        }

        var first = table.Skip(1).First();
        Need(first.Item("compose").Quantity <= Build.InitialCrystal, first, "compose", "the tutorial fuses with a new player's crystals");
    }

    void CheckEnhancing(Table table)
    {
        RowCount(table, Build.LimitMaxEnhanceRune + 1);
        Numbered(table, "level");
        foreach (var (level, row) in table.Index())
        {
            Range(row, "chance", 1, 100);
            Length(row, "gem_price", Stars);
            Length(row, "crystal_price", Stars);
            Range(row, "crystal_price", Math.Min(level, 1));   // at least what the level adds to the rune's price when it is sold
        }
    }

    void CheckChests(Table table)
    {
        RowCount(table, 2);
        var small = table.FirstRow;
        foreach (var (row, runes) in table.Zip([1, BigChestCards]))
        {
            Range(row, "quantity", runes, runes);
            Range(row, "price", 1);
            Price(row);
            Need(row.Item("item_chance") is { ItemType: ItemType.RuneKey, Quantity: > 0 }, row, "item_chance", "it should cost rune keys");

            var rates = row.Floats("rate");
            Length(row, "rate", Stars);
            Range(row, "rate", 0, 100);
            Need(Math.Abs(rates.Sum() - 100) < 0.001, row, "rate", $"the chances add up to {rates.Sum()}, not 100");
            Need(rates is [0, ..] && rates.SequenceEqual(small.Floats("rate")), row, "rate", "the player is shown only the first row's, from two stars up");
        }

        foreach (var column in new[] { "item_unlock_set_3", "item_unlock_set_4", "item_unlock_set_5" })
            Cost(small, column, new BaseItem(small.Item(column)));

        var places = small.Item("expand_number").Quantity;
        Need(places > 0 && (Build.LimitMaxInventory - Build.InitialInventory) % places == 0, small, "expand_number", "the last step should end at the largest bag");
        Need(small.Item("expand") is { ItemType: ItemType.Ruby, Quantity: > 0 }, small, "expand", "the player is asked for gems");
        Range(small, "expand_increment", 0);
    }
}
