/*
 * Checks that a new day, returning energy and the time played reach the profile while the world
 * map is open or when the player returns to it. SpendTheDayAtHome first uses up everything that a
 * new day would give back, so IsNewDay starts out false. The tests then let time pass and often
 * open and close the shop, since coming back to the map is what sets off the update.
 */
namespace Lampway.Tests;

/// <summary>Tests what changes with time while the world map stays open.</summary>
public class WorldMapTests : CalendarTest
{
    const string Shop = SceneNameConstants.SHOP;

    /// <summary>
    /// An empty screen is enough for the shop, which serves only to cover the map and be closed
    /// again.
    /// </summary>
    protected override ContentFiles Files => base.Files.With((PathOf(Shop), "<screen />"));

    static RootScene Manager => RootScene.Instance;
    static EnergyUserData Energy => User.EnergyUserData;

    /// <summary>
    /// True only when the gift, the first quest and the feast's energy have all been renewed, so a
    /// day that has begun only in part counts as not begun.
    /// </summary>
    static bool IsNewDay => User.Daily.Rollup.CheckCanReceiveRollup() && !User.DailyQuestUserData.QuestMap[0].IsComplete && Energy.GetEnergy(EnergyType.NEWYEAR) > 0;

    /// <summary>The player has claimed the daily gift, finished a quest and used up the energy of a feast.</summary>
    [SetUp]
    public void SpendTheDayAtHome()
    {
        SyncClock();
        Do(() => Manager.GoHome());
        Player.Step(2);

        User.Daily.Rollup.Claim(0);
        User.DailyQuestUserData.QuestMap[0].SetComplete(1);
        Energy.AddEnergy(EnergyType.NEWYEAR, -Energy.GetEnergy(EnergyType.NEWYEAR));
        Array.ForEach(User.Sections, section => section.AddStackSaveData());
        Player.Step(2);
        Assert.That(IsNewDay, Is.False);
    }

    [Test]
    public void The_new_day_begins_when_the_player_comes_back_to_the_map()
    {
        Do(() => Manager.AddScreen(Shop));
        Sleep(Day);
        Player.Step(2);
        Assert.That(IsNewDay, Is.False);

        Do(() => Manager.Close());
        Player.Step(.5f);
        Assert.That(IsNewDay);
    }

    [Test]
    public void The_new_day_waits_for_the_servers_time()
    {
        StartAgain();
        LocalBackend.Current.IsOnline = false;
        Sleep(Day);
        Do(() => Manager.GoHome());
        Player.Step(2);
        Assert.That(IsNewDay, Is.False);

        LocalBackend.Current.IsOnline = true;
        // Long enough for the map to get the server's time again. The gift is ready then, but the
        // quests still wait for a return to the map.
        Player.Step(35);
        Assert.That(User.Daily.Rollup.CheckCanReceiveRollup());
        Assert.That(IsNewDay, Is.False, "Quests should begin anew only when the player comes to the map");

        Do(() => Manager.AddScreen(Shop));
        Do(() => Manager.Close());
        Assert.That(IsNewDay);
    }

    [Test]
    public void Energy_comes_back_while_he_looks_on()
    {
        UseEnergyRules();
        // The fourth point is due 8 seconds from now, so 12 seconds on the map bring 3 to 4 and no
        // further.
        LoadEnergy(points: 3, Now + 8);
        Do(() => Manager.AddScreen(Shop));
        Do(() => Manager.Close());
        Player.Step(12);
        Assert.That(Energy.GetEnergy(EnergyType.CAMPAIGN), Is.EqualTo(4));

        Sleep(360);
        Player.Step(6);
        Assert.That(Energy.GetEnergy(EnergyType.CAMPAIGN), Is.EqualTo(5), "The energy should have grown while the machine slept");
    }

    [Test]
    public void The_time_that_the_game_has_run_is_counted()
    {
        var counted = User.AnalyticData.timeUserOnline;
        Do(() => Manager.AddScreen(Shop));
        Player.Step(5);
        Do(() => Manager.Close());

        Assert.That(User.AnalyticData.timeUserOnline, Is.GreaterThanOrEqualTo(counted + 5));
    }
}
