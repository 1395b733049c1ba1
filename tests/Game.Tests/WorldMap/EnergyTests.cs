namespace Lampway.Tests;

public class EnergyTests : CalendarTest
{
    [TestCase(3, 0, 3, 0)]
    [TestCase(3, 1, 4, 360)]
    [TestCase(3, 360, 4, 360)]
    [TestCase(3, 900, 6, 360)]
    [TestCase(18, 900, 20, 360)]
    [TestCase(25, 900, 25, 360, Description = "bought beyond the maximum")]
    [TestCase(3, long.MaxValue, 20, 360, Description = "a stored time far below 0")]
    public void Energy_comes_back_point_by_point(int points, long overdueSeconds, int expected, long nextInSeconds)
    {
        UseEnergyRules();
        LoadEnergy(points, TimeManager.NowInSeconds - overdueSeconds);
        var energy = User.EnergyUserData;

        energy.CalculateEnergy();
        User.LoadData();

        Assert.That((energy.GetEnergy(EnergyType.CAMPAIGN), energy.GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN)), Is.EqualTo((expected, nextInSeconds)));
    }

    [TestCase(ItemType.CampaignEnergy)]
    [TestCase(ItemType.Stamina)]
    public void Its_card_says_how_soon_it_comes_back(ItemType kind)
    {
        UseEnergyRules();

        Assert.That(LocalizeUtils.GetItemDescription(new BaseItem(0, 1, kind)), Does.Contain("Every 6 minutes"));
    }

    [TestCase(5, 1, 1)]
    [TestCase(5, 60, 1)]
    [TestCase(5, 61, 2)]
    [TestCase(3, 360, 18)]
    public void Whoever_lacks_energy_is_told_how_many_minutes_to_wait(int points, long nextInSeconds, int minutes)
    {
        UseEnergyRules();
        LoadEnergy(points, Now + nextInSeconds);

        User.MoneyData.CheckCanBuyItem(new BaseItem(0, 6, ItemType.CampaignEnergy), isShowNotifyPopup: true);
        Settle();

        Assert.That(Player.Find<RequirePopupScene>().lbContent.text, Does.Contain($" {minutes} min"));
    }

    [TestCase(0, 3)]
    [TestCase(1, 1)]
    public void The_depths_give_tickets_once_a_day_to_whoever_has_none(int left, int expected)
    {
        const EnergyType Tickets = EnergyType.DAILY_DUNGEON_TOPAZ;
        UseTable(LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY,
            "energy_init,max_energy,energy_increase,time_increase,energy_play_normal,energy_play_nightmare,energy_play_challenge\n5,5,3,1,1,1,1", row => new EnergyCampaignLocalData(row));
        Load(("energy_user_data", $"{{'00':{{'2':{left}}}}}"));
        var energy = User.EnergyUserData;
        var depths = User.Daily.DailyDungeon;
        User.Daily.RefreshData();
        Assert.That(energy.GetEnergy(Tickets), Is.EqualTo(left), "before the server has told the time");

        NextDay();
        Assert.That(energy.GetEnergy(Tickets), Is.EqualTo(expected));
        Assert.That(depths.CanPlayTopazMine(DifficultyType.NORMAL));
        Assert.That(depths.CanPlayTopazMine(DifficultyType.NIGHTMARE), Is.False);

        energy.AddEnergy(Tickets, -expected);
        Sleep(11 * Hour);
        User.Daily.RefreshData();
        Assert.That(depths.CanPlayTopazMine(DifficultyType.NORMAL), Is.False);
    }
}
