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

    [TestCase(2, false), TestCase(1, true)]
    public void Interstitials_give_the_map_back_unless_the_battle_is_over(int shown, bool isOver)
    {
        Begin();
        var closed = 0;
        for (var i = 0; i < shown; i++)
        {
            Backend.Get<IAdsService>().LoadInterstitial();
            PausePopupScene.ShowInterAds(() => closed++);
        }
        if (isOver)
            Controller.UpdateUI(isVictory: false);
        StepUntil(() => closed == shown);
        Player.Step(.5f);

        Player.Map.Tap(Map.Spots[0].Position.X, Map.Spots[0].Position.Y);
        Assert.That(TowerOption.Instance.IsOpen, Is.EqualTo(!isOver));
    }
}
