namespace Lampway.Tests;

[FindsWrongCell("design/tournament/buffs/armor", 3, "type", "RESISTANCE")]
[FindsWrongCell("design/tournament/roll_stat_cost", 0, "type", "Hero")]
[FindsWrongCell("design/tournament/gifts", 1, "type", "Enemy")]
[FindsMissingRow("design/tournament/upgrade_stat_cost", 2)]
public class TournamentTableRules : DesignRules
{
    const int Levels = TournamentConstants.MAX_LEVEL_HEROES_BUFF + 1;   // including level 0
    const int Leagues = 8;

    public override void Check()
    {
        foreach (var buff in DataStorage.Instance.GetDataLoader<TournamentDataLoader>()!.Buffs)
            CheckBuff(Table(Path.ChangeExtension(buff.File.Path, null)), buff.Stat);

        CheckCosts(Table("design/tournament/roll_hero_cost"), rows: 1);
        CheckCosts(Table("design/tournament/roll_stat_cost"), rows: 1);
        CheckCosts(Table("design/tournament/upgrade_stat_cost"), Levels);

        var gifts = Table("design/tournament/gifts");
        Need(Groups(gifts).Count == Leagues, gifts, $"each of the {Leagues} leagues should have a gift");
        foreach (var row in gifts)
            Reward(row);
    }

    void CheckBuff(Table table, StatType stat)
    {
        RowCount(table, Levels);
        Numbered(table, "id");
        Columns(table, "is_percent is_apply_base");
        Rises(table, "value");
        foreach (var row in table.Skip(1))
        {
            var level = new StatItemLocalData(row);
            Need(level.StatType == stat, row, "type", $"this is the table of {stat}");
            Need(level.Value > 0, row, "value", "it gives nothing");
            Need(level.IsRatio || !level.IsApplyBase, row, "is_apply_base", "only a percent can be one of the base stat");
        }
    }

    void CheckCosts(Table table, int rows)
    {
        RowCount(table, rows);
        Rises(table, "quantity");
        foreach (var row in table)
            Cost(row, "type", new BaseItem(0, row.Int("quantity"), row.Enum<ItemType>("type")));
    }
}
