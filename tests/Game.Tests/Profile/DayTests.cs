namespace Lampway.Tests;

public class DayTests : CalendarTest
{
    static Daily Today => User.Daily;

    [Test]
    public void A_new_day_resets_what_lasts_a_day_and_moves_the_plans_on_by_one([Values(1, 3)] int daysAway)
    {
        Load(("daily_data", "{'f':{'i':2,'s':1,'ir':true,'sr':true},'r':{'d':5,'r':true},'b':{'b':2,'r':1},'0':{'0':0},'2':4,'3':{'0':6,'1':1}}"),
            ("shop_data", "{'12':{'0':2},'20':{'0':1,'1':[1]}}"), (PlayerPrefsConstants.ADS_DATA, "{'1':{'1':2}}"));

        NextDay(daysAway);
        StartAgain();

        var social = Today.Facebook;
        var shop = User.ShopData;
        Assert.That((social.invite, social.share), Is.EqualTo((0, 0)));
        Assert.That(social.received_invite, Is.False);
        Assert.That(social.received_share, Is.False);
        Assert.That((Today.BackupRestore.number_backup, Today.BackupRestore.number_restore), Is.EqualTo((0, 0)));
        Assert.That((Today.Ads.NumberRewardVideo, User.AdsData.CurrAdsInDay.Count), Is.EqualTo((3, 0)));
        Assert.That(Today.Rollup.CheckCanReceive(5));
        Assert.That(Today.TrialHero.CheckCanReceive());
        Assert.That(Today.IsCanReceiveInvest);
        Assert.That((Today.TrialHero.DayIndex, Today.NumberFreeTournament), Is.EqualTo((6, 4)));
        Assert.That(shop.InvestSmall.currentDay, Is.EqualTo(3));
        Assert.That(shop.InvestBig.currentDay, Is.Zero);
        Assert.That(shop.MemebershipData.currentDay, Is.EqualTo(2));
    }

    [Test]
    public void A_new_day_by_decree_brings_back_the_two_packs_but_not_the_outfits()
    {
        SnoozedOfferData[] offers = [User.ShopData.StarterPackData, User.ShopData.FirstPurchaseData, User.ShopData.SkinBundleData];
        Array.ForEach(offers, offer => offer.SetNotShowAgainToDay());

        Today.RefreshNewDay();

        Assert.That(offers.Select(offer => offer.CheckCanShowPromotion()), Is.EqualTo([true, true, false]));
    }

    [TestCase(8, 0)]
    [TestCase(9, 3)]
    public void A_profile_without_a_first_day_is_as_old_as_its_progress_suggests(int lastMapWon, int days)
    {
        WinMaps(lastMapWon);
        Today.SetTimeFirstOpenGame(0);
        Today.RefreshData();

        NextDay();

        Assert.That(Now - Today.TimeFirstOpenGame, Is.EqualTo((days + 1) * Day));
    }
}
