namespace Lampway;

/// <summary>The steps of a pass, with rewards for everybody and for players who have bought the premium track.</summary>
public sealed class PassData
{
    public TextFile stepTable = null!, premiumTable = null!;

    /// <summary>The steps, from the lowest threshold to the highest.</summary>
    public IReadOnlyList<BattlePassItemData> Steps => field ??= CSVReader.ReadAndParseData(stepTable, row => new BattlePassItemData(row));

    /// <summary>The offer that opens the premium track.</summary>
    public ShopItemData Premium => field ??= new ShopItemData(CSVReader.Read(premiumTable).FirstRow);
}

/// <summary>One step of a pass, with its rewards.</summary>
public sealed class BattlePassItemData(Row row)
{
    public readonly int wave = row.Int("wave");   // the step's threshold: a wave of the tournament, from 0, or at a feast a hero's level or the player's stars
    public readonly List<GiftItem> free = Gifts(row, "free");
    public readonly List<GiftItem> premium = Gifts(row, "premium");

    public IReadOnlyList<GiftItem> Gifts(PassTrack track) => track == PassTrack.Free ? free : premium;

    static List<GiftItem> Gifts(Row row, string column) =>
        row.Items(column).ConvertAll(item => new GiftItem { Id = item.Id, Quantity = item.Quantity, Type = item.Type });
}
