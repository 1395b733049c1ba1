namespace Lampway.Tests;

/// <summary>Makes purchases that change five sections of the profile. Each section then counts the purchases, so that a lost or doubled one shows.</summary>
public static class Trader
{
    public const float TickSeconds = 1 / 60f;

    const string Product = "trade";

    static BaseUser User => BaseUser.Instance;

    /// <summary>Buys in every tick, at the worst moment: after changes were collected for saving, and before the file is written.</summary>
    public static IEnumerable<Wait> TradeInEveryTick()
    {
        while (true)
        {
            yield return Wait.NextTick;
            Trade();
        }
    }

    /// <summary>Returns five counts, one per section, which all grow by one with each purchase.</summary>
    public static long[] Counts() =>
    [
        User.ShopData.Items.GetValueOrDefault(Product), -(long)User.MoneyData.Ruby, User.InfoData.Items[0].Quantity,
        User.EnergyUserData.GetEnergy(EnergyType.CHRISTMAS), User.EventData.HalloweenEventData.Candy,
    ];

    static void Trade()
    {
        // Stored before the price is paid and the goods are granted, like the record of a real purchase.
        User.ShopData.AddItemPurchase(Product);
        User.ShopData.SaveData();

        List<BaseItem> goods = [new(0, 1, ItemType.Power), new(0, 1, ItemType.ChristmasEnergy), new(0, 1, ItemType.HalloweenCandy)];
        if (!RewardUtils.Buy(price: new BaseItem(0, 1, ItemType.Ruby), goods, source: Product))
            throw new InvalidOperationException("The gems have run out");
    }
}
