namespace Lampway.Tests;

/// <summary>Checks the upgrades: each kind of star has five trees of five nodes, and every level of a node gives visibly more than the one before.</summary>
[FindsWrongCell("design/upgrades/silver/barrack", 0, "hps", "10@20@20@30@40")]
[FindsWrongCell("design/upgrades/purple/golem", 0, "meteor_ranges", "1@1@1@1")]
[FindsWrongCell("design/upgrades/purple/mage", 0, "gold_refund_percents", "40@60@80@100@120")]
[FindsWrongCell("design/upgrades/gold/sol", 1, "type", "REDUCE_COOLDOWN")]
[FindsWrongCell("design/upgrades/gold/nyx", 2, "cooldowns", "1@2@3@4@9000")]
[FindsWrongCell("design/upgrades/gold/jupiter", 0, "numbers", "1@2@3@4@5")]
[FindsWrongCell("design/upgrades/star_conditions", 4, "powers", "40@45@50@55@9000")]
[FindsMissingRow("design/upgrades/gold/stars", 4)]
[MayBeEmpty("design/upgrades/gold/", "*")]
public class UpgradeRules : DesignRules
{
    const int Trees = 5, Nodes = ConfigStatics.UPGRADE_MAX_NUMBER, Levels = ConfigStatics.LimitItemUpgradeLevel;
    const float MostRefund = 90;   // prices are rounded down at each step, so a refund near 100 % could pay more than was spent

    static readonly string[] Chances = ["crit_change_percents", "crit_rate_percents", "ko_percents", "double_damage_percents", "rate_percents", "meteor_rate_percents", "pure_damage_rate_percents"];
    static readonly string[] Shares = ["ignore_armor_resistance_percents", "cost_reduce_percents", "health_percents", "reduce_damage_percents"];

    // The prologue doesn't count.
    static int StarsOfDifficulty => (Build.LimitNumberMap - 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;

    public override void Load() => _ = (Data.UpgradeData.GetCost(StarType.NORMAL, 1), Data.UpgradeData.GetStar(StarType.NORMAL, 0, 0));

    public override void Check()
    {
        CheckPrices(Table("design/upgrades/gem_costs"), Table("design/upgrades/star_conditions"));
        foreach (var kind in new[] { "silver", "gold", "purple" })
            CheckStars(Table($"design/upgrades/{kind}/stars"));

        foreach (var family in Enum.GetValues<UpgradeType>())
        {
            CheckSilver(TableOf("silver", family), family);
            CheckPurple(TableOf("purple", family), family);
        }
        foreach (var power in DataUtils.GetEnumValues<PowerType>())
            CheckGold(TableOf("gold", power), power);
    }

    Table TableOf(string kind, Enum tree) => Table($"design/upgrades/{kind}/{tree.ToString().ToLowerInvariant()}");

    void CheckPrices(Table costs, Table conditions)
    {
        RowCount(costs, Levels + 1);
        RowCount(conditions, Nodes);
        foreach (var column in new[] { "towers", "powers", "purple" })
        {
            Range(costs, column, 0);
            Rises(costs, column);
            foreach (var node in conditions)
            {
                CheckLevels(node, column, eachIsAStep: true);
                Range(node, column, 1, StarsOfDifficulty);
            }
            foreach (var (before, node) in conditions.Zip(conditions.Skip(1)))
                Need(node.Ints(column).FirstOrDefault() >= before.Ints(column).FirstOrDefault(), node, column, "it can't open sooner than the node before it");
        }
    }

    void CheckStars(Table table)
    {
        RowCount(table, Trees);
        Numbered(table, "id");
        for (var node = 0; node < Nodes; node++)
            Range(table, $"level_{node}", 1);

        var all = table.SelectMany(UpgradeItemData.StarsIn).Sum();
        Need(all == StarsOfDifficulty, table, $"its nodes stand for {all} stars, but there are {StarsOfDifficulty} to win");
    }

    void CheckSilver(Table table, UpgradeType family)
    {
        RowCount(table, 1);
        Need(table.Columns.Count == Nodes, table, "it should have one column for each node");
        for (var node = 0; node < Nodes; node++)
            CheckNode(table.FirstRow, Data.GetTowerUpgradeData(family)!, "upgrade", (int)family, node);
    }

    void CheckPurple(Table table, UpgradeType family)
    {
        RowCount(table, 1);
        var row = table.FirstRow;
        var tree = Data.GetTowerUpgradePurpleData(family)!;
        for (var node = 0; node < Nodes; node++)
            CheckNode(row, tree, "tower_upgrade_purple", (int)family, node);

        // Some numbers are in no text, so not every level must change them.
        foreach (var values in tree.GetType().GetFields().Select(field => field.GetValue(tree)).OfType<NodeValues>())
            CheckLevels(row, values.Column, eachIsAStep: false);

        if (tree is UpgradeTowerPurpleData)
            Range(row, "gold_refund_percents", ConfigStatics.RATIO_SELL_COST * 100 + 1, MostRefund);
    }

    void CheckGold(Table table, PowerType power)
    {
        RowCount(table, Nodes);
        var cooldown = Data.GetLocalData<PowerUpItemData>(LocalDataType.Item, (int)power)!.Cooldown;
        foreach (var (node, row) in table.Take(Nodes).Index())
        {
            // The screen finds a row by its position, the battle by its type. So both must agree.
            var record = Data.GetPowerUpUpgradeData(power, node)!;
            Need(Convert.ToInt32(record.GetType().GetField("type")!.GetValue(record)) == node, row, "type", $"kind {node} is due here");
            CheckNode(row, record, "power_up_upgrade", (int)power, node);

            foreach (var column in table.Columns.Except(["type", .. record.ShownOf(node).Select(values => values.Column)]))
                Need(!row.Has(column), row, column, "it does nothing in this row");
            Need(row.Floats("cooldowns").All(less => less < cooldown), row, "cooldowns", $"nothing is left of {cooldown} seconds");
            Need(row.Floats("numbers").All(float.IsInteger), row, "numbers", "only whole ones count");
        }
    }

    void CheckNode(Row row, UpgradeEffectData record, string section, int tree, int node)
    {
        var columns = record.ShownOf(node).ConvertAll(values => values.Column);
        foreach (var values in record.ShownOf(node))
            CheckLevels(row, values.Column, eachIsAStep: true);

        HasText(row, columns[0], $"{section}/upgrade_name_{tree}_{node}");
        foreach (var key in new[] { $"{section}/upgrade_description_{tree}_{node}", $"{section}/upgrade_description_next_{tree}_{node}" })
        {
            HasText(row, columns[0], key, columns.Count);
            foreach (var (place, column) in columns.Index())
                Need(PlaceholdersIn(TextOf(key) ?? "").Contains(place), row, column, $"the text '{key}' doesn't show it");
            SaysWhatStandsIn(key, [row]);
        }
    }

    void CheckLevels(Row row, string column, bool eachIsAStep)
    {
        Length(row, column, Levels);
        Range(row, column, 0.01f, Chances.Contains(column) ? 100 : Shares.Contains(column) ? 99 : float.MaxValue);
        var levels = row.Floats(column);
        foreach (var (before, value) in levels.Zip(levels.Skip(1)))
            Need(eachIsAStep ? value > before : value >= before, row, column, $"{value} is no gain on {before}");
    }
}
