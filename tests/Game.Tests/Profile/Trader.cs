namespace Lampway.Tests;

/// <summary>A purchase that touches five sections of the profile, so that each of them tells how often it was made.</summary>
public static class Trader
{
    public const float TickSeconds = 1 / 60f;

    const string Product = "trade";

    static BaseUser User => BaseUser.Instance;

    /// <summary>At the worst moment: after the saver's pass, and before the file is written.</summary>
    public static IEnumerable<Wait> TradeInEveryTick()
    {
        while (true)
        {
            yield return Wait.NextTick;
            Trade();
        }
    }

    /// <summary>Each goes up by one with every trade.</summary>
    public static long[] Counts() =>
    [
        User.ShopData.Items.GetValueOrDefault(Product), -(long)User.MoneyData.Ruby, User.InfoData.Items[0].Quantity,
        User.EnergyUserData.GetEnergy(EnergyType.CHRISTMAS), User.EventData.HalloweenEventData.Candy,
    ];

    static void Trade()
    {
        // As a purchase's record is, it is stored before anything has been paid or granted.
        User.ShopData.AddItemPurchase(Product);
        User.ShopData.SaveData();

        List<BaseItem> goods = [new(0, 1, ItemType.Power), new(0, 1, ItemType.ChristmasEnergy), new(0, 1, ItemType.HalloweenCandy)];
        if (!RewardUtils.Buy(price: new BaseItem(0, 1, ItemType.Ruby), goods, source: Product))
            throw new InvalidOperationException("The gems have run out");
    }
}
