namespace Lampway.Tests;

/// <summary>Checks that every gift code can be typed, and that its gifts can be granted.</summary>
[FindsWrongNewRow(Codes, "lamp-lit,2027-02-28,5,0_50_Ruby", "code: ")]
[FindsWrongNewRow(Codes, "LAMP-LIT,2027-02-29,5,0_50_Ruby", "last_day: ")]
[FindsWrongNewRow(Codes, "LAMP-LIT,2027-02-28,0,0_50_Ruby", "uses: ")]
[FindsWrongNewRow(Codes, "LAMP-LIT,2027-02-28,5,99_1_Hero", "gifts: there is no Hero 99")]
[FindsWrongNewRow(Codes, "LAMP-LIT,2027-02-28,5,0_1_ClearData", "gifts: ClearData can't be given")]
[FindsWrongNewRow(Codes, "LAMP-LIT,2027-02-28,5,0_1_RandomGem", "gifts: ")]
[FindsWrongNewRow(Codes, "LAMP-LIT,2027-02-28,5,23_2_CustomItem", "gifts: ")]
public class GiftCodeRules : DesignRules
{
    const string Codes = "data/giftcodes";

    static readonly ItemType[] OnlyInOffers = [ItemType.RandomKey, ItemType.RandomGem, ItemType.RandomCrystal, ItemType.HeroSelectedSpecial];

    public override void Check()
    {
        var table = Table(Codes);
        Columns(table, "code last_day uses gifts");
        Unique(table, "code");
        Range(table, "uses", 1);
        foreach (var row in table)
            Apart(() => Check(row));
    }

    void Check(Row row)
    {
        Rewards(row, "gifts");
        foreach (var gift in new GiftCode(row).gifts)
        {
            Need(!OnlyInOffers.Contains(gift.ItemType), row, "gifts", $"a code can't give {gift.ItemType}");
            Need(gift.Quantity == 1 || !RewardUtils.IsCustomSelected(gift), row, "gifts", "a gift that the player picks can't have a quantity; write it once for each");
        }
    }
}
