namespace Lampway.Tests;

public class DailyDungeonTests : CalendarTest
{
    const string Choice = SceneNameConstants.SELECT_HERO;
    const EnergyType Tickets = EnergyType.DAILY_DUNGEON_TOPAZ;

    protected override ContentFiles Files => Startup.Files.With(("screens/home.xml", "<screen />"));

    [SetUp]
    public void OpenMine()
    {
        SyncClock();
        SceneManager.Instance.Screen("home");
        EnterMine();
    }

    void EnterMine()
    {
        SceneManager.Instance.AddScreen(SceneNameConstants.DailyDungeonScene);
        Player.Step(1);
        Player.Screen.Tap("uiTabTopazMine");
        Player.Step(1);
    }

    [Test]
    public void The_back_key_leads_from_the_depths_to_the_mines_gate_and_from_there_home()
    {
        Player.Press(Key.Escape);
        Player.Step(1);
        Assert.That(Player.Sees("uiTabTopazMine"));
        Assert.That(Player.Sees("gallery"), Is.False);

        Player.Press(Key.Escape);
        Player.Step(1);
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo("home"));
    }

    [Test]
    public void An_open_depth_leads_through_the_choice_of_heroes_into_its_battle()
    {
        User.Daily.DailyDungeon.TopazMineDifficultyUnlocked = 1;
        Player.Screen.Tap("lake");
        Player.Step(1);
        Assert.That((StartGameData.selectedMode, StartGameData.selectedDifficulty, StartGameData.selectedMapId),
            Is.EqualTo((GameMode.DAILY_DUNGEON_TOPAZ, DifficultyType.NIGHTMARE, 1)));

        Player.Screen.Tap("startButton");
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.GAME_PLAY));
        Assert.That(User.EnergyUserData.GetEnergy(Tickets), Is.EqualTo(1), "The ticket should be taken only after a victory");
    }

    [TestCase("vein", 1, "Win the previous difficulty first.")]
    [TestCase("gallery", 0, "You need more to play: Topaz Mine energy x1.")]
    public void A_depth_that_is_closed_says_why(string depth, int tickets, string why)
    {
        User.EnergyUserData.AddEnergy(Tickets, tickets - 1);
        Player.Screen.Tap(depth);
        Player.Step(1);

        Assert.That(Player.Describe(), Does.Contain(why));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Not.EqualTo(Choice));
    }

    [Test]
    public void Whoever_waits_for_midnight_gets_a_new_ticket()
    {
        User.EnergyUserData.AddEnergy(Tickets, -1);
        Sleep(12 * Hour - 8);
        SceneManager.Instance.Close();
        Player.Step(1);
        EnterMine();
        Assert.That(User.EnergyUserData.GetEnergy(Tickets), Is.Zero);

        Player.Step(9);
        Assert.That(User.EnergyUserData.GetEnergy(Tickets), Is.EqualTo(1));
    }
}
