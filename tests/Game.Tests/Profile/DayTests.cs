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

        var (social, shop) = (Today.Facebook, User.ShopData);
        Assert.That((social.invite, social.share, social.received_invite, social.received_share), Is.EqualTo((0, 0, false, false)));
        Assert.That((Today.BackupRestore.number_backup, Today.BackupRestore.number_restore), Is.EqualTo((0, 0)));
        Assert.That((Today.Ads.NumberRewardVideo, User.AdsData.CurrAdsInDay.Count), Is.EqualTo((3, 0)));
        Assert.That((Today.Rollup.CheckCanReceive(5), Today.TrialHero.CheckCanReceive(), Today.IsCanReceiveInvest), Is.EqualTo((true, true, true)));
        Assert.That((Today.TrialHero.DayIndex, Today.NumberFreeTournament), Is.EqualTo((6, 4)));
        Assert.That((shop.InvestSmall.currentDay, shop.InvestBig.currentDay, shop.MemebershipData.currentDay), Is.EqualTo((3, 0, 2)));
    }

    [Test]
    public void A_new_day_by_decree_brings_back_the_two_packs_but_not_the_outfits()
    {
        SnoozedOfferData[] offers = [User.ShopData.StarterPackData, User.ShopData.FirstPurchaseData, User.ShopData.SkinBundleData];
        Array.ForEach(offers, offer => offer.SetNotShowAgainToDay());

        Today.RefreshNewDay();

        Assert.That(offers.Select(offer => offer.CheckCanShowPromotion()), Is.EqualTo([true, true, false]));
    }

    [Test]
    public void The_calendar_gives_one_gift_a_day_and_begins_anew_after_the_28th()
    {
        Load(("daily_data", "{'r':{'d':27,'0':999}}"));
        var calendar = Today.Rollup;
        NextDay();
        Assert.That((calendar.RuneRandomId, calendar.Claim(26), calendar.Claim(28), calendar.Claim(27)), Is.EqualTo((999, false, false, true)));
        Reload();
        Assert.That((calendar.CheckReceived(27), calendar.Claim(27), calendar.Claim(28)), Is.EqualTo((true, false, false)));

        NextDay();
        var kind = calendar.RuneRandomId;
        Reload();

        Assert.That(kind, Is.InRange(0, 998));
        Assert.That(Stored("daily_data"), Does.Contain($"\"r\":{{\"d\":0,\"r\":false,\"0\":{kind}}}"));
    }

    [TestCase(0, 3)]
    [TestCase(1, 1)]
    public void The_depths_give_tickets_once_a_day_to_whoever_has_none(int left, int expected)
    {
        const EnergyType Tickets = EnergyType.DAILY_DUNGEON_TOPAZ;
        UseTable(LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY,
            "energy_init,max_energy,energy_increase,time_increase,energy_play_normal,energy_play_nightmare,energy_play_challenge\n5,5,3,1,1,1,1", row => new EnergyCampaignLocalData(row));
        Load(("energy_user_data", $"{{'00':{{'2':{left}}}}}"));
        var (energy, depths) = (User.EnergyUserData, Today.DailyDungeon);
        Today.RefreshData();
        Assert.That(energy.GetEnergy(Tickets), Is.EqualTo(left), "before the server has told the time");

        NextDay();
        Assert.That((energy.GetEnergy(Tickets), depths.CanPlayTopazMine(DifficultyType.NORMAL), depths.CanPlayTopazMine(DifficultyType.NIGHTMARE)), Is.EqualTo((expected, true, false)));

        energy.AddEnergy(Tickets, -expected);
        Sleep(11 * Hour);
        Today.RefreshData();
        Assert.That(depths.CanPlayTopazMine(DifficultyType.NORMAL), Is.False);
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
