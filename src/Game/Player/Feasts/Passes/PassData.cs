namespace Lampway;

/// <summary>A ladder of rewards with two tracks: one for everybody, one for whoever buys it.</summary>
public sealed class PassData
{
    public TextFile stepTable = null!, premiumTable = null!;

    /// <summary>From the lowest threshold up.</summary>
    public IReadOnlyList<BattlePassItemData> Steps => field ??= CSVReader.ReadAndParseData(stepTable, row => new BattlePassItemData(row));

    /// <summary>The offer that opens the second track.</summary>
    public ShopItemData Premium => field ??= new ShopItemData(CSVReader.Read(premiumTable).FirstRow);
}

/// <summary>One step of a pass.</summary>
public sealed class BattlePassItemData(Row row)
{
    public readonly int wave = row.Int("wave");   // its threshold: a tournament wave counted from 0, or at a feast a hero's level or stars
    public readonly List<GiftItem> free = Gifts(row, "free");
    public readonly List<GiftItem> premium = Gifts(row, "premium");

    public IReadOnlyList<GiftItem> Gifts(PassTrack track) => track == PassTrack.Free ? free : premium;

    static List<GiftItem> Gifts(Row row, string column) =>
        row.Items(column).ConvertAll(item => new GiftItem { Id = item.Id, Quantity = item.Quantity, Type = item.Type });
}
