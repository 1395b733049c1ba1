namespace Lampway.Tests;

public class TournamentDataTests : DesignTest
{
    [Test]
    public void Every_buff_is_found_under_the_name_of_its_stat()
    {
        StartServices();

        foreach (var stat in Enum.GetValues<StatType>())
        {
            var word = stat switch { StatType.HEALTH => "HP", StatType.TIME_RESPAWN => "TIME_SPAWN", _ => $"{stat}" };
            var table = Enum.GetValues<LocalDataType>().Single(it => $"{it}".Replace("_", "") == $"TOURNAMENT{word}BUFFSTAT".Replace("_", ""));
            Assert.That(Data.GetLocalData<StatItemLocalData>(table, 1)!.StatType, Is.EqualTo(stat));
        }
    }

    [Test]
    public void A_gift_holds_each_of_its_rows_once()
    {
        var gifts = CSVReader.ReadItemLocalData(File("item_id,quantity,type", "0,5,Ruby", "0,7,Topaz", "1,9,RuneKey"), row => new GiftItemLocalData(row));

        Assert.That(gifts.Select(gift => string.Join(", ", gift.ItemsData.Select(it => $"{it.Quantity} {it.ItemType}"))), Is.EqualTo(["5 Ruby, 7 Topaz", "9 RuneKey"]));
    }
}
