namespace Lampway.Tests;

public class InterstitialTests : BattleTest
{
    [TestCase(0, 3, true, true, TestName = "{m}(for a player who never paid)")]
    [TestCase(1, 2, false, true, TestName = "{m}(for a payer without map 3)")]
    [TestCase(1, 3, false, false, TestName = "{m}(for a payer with map 3)")]
    public void A_battle_loads_an_interstitial_and_its_end_is_told_once(int purchases, int mapsWon, bool isLoaded, bool isShown)
    {
        StartServices();
        BaseUser.Instance.ShopData.AddNumberBuyIAP(purchases, 0);
        BaseUser.Instance.InfoData.Maps.ForEach(map => map.Star = map.Id <= mapsWon ? 3 : 0);
        Begin();
        var service = Backend.Get<IAdsService>();
        Assert.That(service.IsInterstitialReady, Is.EqualTo(isLoaded));

        service.LoadInterstitial();   // as if an earlier battle had, before the player paid
        List<string> closed = [];
        Assert.That(PausePopupScene.ShowInterAds(() => closed.Add("first")), Is.EqualTo(isShown));
        if (!isShown)
            return;

        Assert.That(PausePopupScene.ShowInterAds(() => closed.Add("second")), Is.False, "One that is shown is used up");
        Videos.Watch(Player);
        Assert.That(closed, Is.EqualTo(["first"]));
    }
}
