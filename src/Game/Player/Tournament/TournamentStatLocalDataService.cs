namespace Lampway;

/// <summary>Buffs for heroes in the tournament, and their prices. A buff's first row is level 0, which gives nothing.</summary>
public class TournamentStatLocalDataService : Singleton<TournamentStatLocalDataService>
{
    static BaseData Data => BaseData.Instance;

    /// <summary>The bonus that the tournament's buff of that stat gives at that level: 0 at level 0, or if the level doesn't exist.</summary>
    public StatValueItem GetStatValue(StatType statType, int level)
    {
        var kind = StatsUtils.GetStatValueType(statType);
        if (level > 0 && BuffOf(statType, level) is { } buff)
            return new(buff.Value, buff.IsRatio, kind, ratio: 0, buff.IsApplyBase);

        if (level > 0)
            Log.Error("[Stat] Data null");
        return new(value: 0, isRatio: false, kind, ratio: 0);
    }

    /// <summary>The price of raising a buff to that level; null if the level doesn't exist.</summary>
    public BaseItem? GetUpgradeStatCost(int levelStatNext) => PriceIn(LocalDataType.TOURNAMENT_UPGRADE_STAT_COST, levelStatNext);

    /// <summary>The price of giving the buff to other heroes; null if the table has none.</summary>
    [Kept] public BaseItem? GetRollHeroPair() => PriceIn(LocalDataType.TOURNAMENT_ROLL_HERO_COST, level: 0);

    /// <summary>The price of changing the buff to another stat; null if the table has none.</summary>
    [Kept] public BaseItem? GetRollStatPair() => PriceIn(LocalDataType.TOURNAMENT_ROLL_STAT_COST, level: 0);

    static StatItemLocalData? BuffOf(StatType stat, int level) => DataStorage.Instance.GetDataLoader<TournamentDataLoader>()!.Buffs
        .Where(buff => buff.Stat == stat)
        .Select(buff => Data.RowsOf<StatItemLocalData>(buff.Table).ElementAtOrDefault(level))
        .FirstOrDefault();

    static BaseItem? PriceIn(LocalDataType table, int level) => Data.RowsOf<BaseItemData>(table).ElementAtOrDefault(level) is { } price ? new(price) : null;
}
