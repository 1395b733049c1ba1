namespace Lampway.Tests;

public class BalanceTests : MarketTest
{
    [Test]
    public void A_balance_follows_every_change_and_catches_up_after_it_was_hidden()
    {
        User.MoneyData.Ruby = 1234567;
        User.MoneyData.HellStar = 3;
        Assert.That((TextOf("gems/amount"), TextOf("hellstars/amount")), Is.EqualTo(("1234567", "3")));

        var market = Player.Find<Box>("all").Node;
        var gems = Player.Find<Text>("gems/amount");
        market.Active = false;
        User.MoneyData.Ruby = 5;
        Assert.That(gems.text, Is.EqualTo("1234567"), "A hidden balance shouldn't change before it is shown again");

        market.Active = true;
        Assert.That(gems.text, Is.EqualTo("5"));
    }

    [TestCase("crystals", ShopPlace.Crystals)]
    [TestCase("gems", ShopPlace.Gems)]
    [TestCase("energy", ShopPlace.Energy)]
    public void A_tap_leads_to_where_it_is_sold(string balance, ShopPlace place)
    {
        Player.Screen.Tap(balance);

        Assert.That(ShopOpenedAt(), Is.EqualTo(place));
    }

    [TestCase(false, "energy")]
    [TestCase(true, "gems crystals energy")]
    public void Nothing_seems_to_lead_to_what_nobody_sells(bool hasStore, string leading)
    {
        ((LocalStore)Backend.Get<IStore>()).IsOpen = hasStore;
        User.MoneyData.Ruby++;

        Assert.That(new[] { "gems", "crystals", "energy" }.Where(it => Player.Find<SoldBalance>(it).plus.Active), Is.EquivalentTo(leading.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
    }

    [Test]
    public void Energy_tells_when_the_next_point_comes_until_none_is_missing()
    {
        UseEnergyRules();
        LoadEnergy(points: 4, nextPointSeconds: TimeManager.NowInSeconds + 754);
        Give(ItemType.CampaignEnergy, 1);
        Tick();
        Assert.That(TextOf("energy/amount"), Is.EqualTo("5(00:12:34)"));

        Player.Step(1);
        Assert.That(TextOf("energy/amount"), Is.EqualTo("5(00:12:33)"));

        Host.Sleep(TimeSpan.FromMinutes(10));
        Player.Step(1);
        Assert.That(TextOf("energy/amount"), Is.EqualTo("5(00:02:32)"));

        Give(ItemType.CampaignEnergy, 15);
        Player.Step(2);
        Assert.That(TextOf("energy/amount"), Is.EqualTo("20"));
    }

    [Test]
    public void A_point_that_is_due_waits_until_somebody_counts_it()
    {
        UseEnergyRules();
        LoadEnergy(points: 4, nextPointSeconds: TimeManager.NowInSeconds + 1);
        Give(ItemType.CampaignEnergy, 1);
        Player.Step(4);
        Assert.That(TextOf("energy/amount"), Is.EqualTo("5(00:00:00)"));

        User.EnergyUserData.CalculateEnergy();
        Tick();
        Assert.That(TextOf("energy/amount"), Does.StartWith("6("));
    }
}
