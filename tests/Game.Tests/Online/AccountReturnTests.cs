namespace Lampway.Tests;

/// <summary>Tests starts on a machine that has backups from other machines, but no progress of its own.</summary>
public class AccountReturnTests : AccountTest
{
    [TestCase(true, true)]
    [TestCase(true, false)]
    [TestCase(false, true)]
    public void The_first_start_asks_nobody_who_plays_and_leads_into_the_prologue(bool isOnline, bool answers)
    {
        StartWithBackup();
        Server.IsOnline = isOnline;
        Server.Answers = answers;
        Player.StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.GAME_PLAY), atMost: 1.4f);

        Assert.That(Player.Sees("imgLoadingBar"));
    }

    [Test]
    public void Who_has_played_elsewhere_gets_his_road_back_by_the_titles_settings()
    {
        StartWithBackup(isFirstStart: false);
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);
        PressAll("settingButton", "account", "btnLogin", $"{SceneNameConstants.SELECT_ACCOUNT}/accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 2);
        Player.Step(6);

        Assert.That((Front, User.UserInfoData.name), Is.EqualTo((Title, "Mira")));
        Press("play");
        Assert.That(Scenes.StackScreenBottom(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    /// <summary>This happens if the game ended before the backup was restored, or if its settings were lost.</summary>
    [Test]
    public void Who_is_signed_in_without_progress_gets_his_road_back_before_the_prologue([Values] bool isFirstStart)
    {
        StartWithBackup(isFirstStart);
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { ["accounts/mira01"] = "", ["signed-in"] = "mira01" });
        if (!isFirstStart)
        {
            Player.StepUntil(() => Player.Sees("play"), atMost: 6);
            Press("play");
        }
        Player.StepUntil(() => Stars == 9, atMost: 6);
        Player.Step(6);
        Assert.That((Front, Auth.IsUserLoggedIn), Is.EqualTo((Title, true)));
    }

    [Test]
    public void Who_signs_out_on_the_title_leaves_the_next_player_nothing_of_his_evening()
    {
        StartWithBackup(isFirstStart: false);
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);
        var unlearned = Meteors();
        PressAll("settingButton", "account", "btnLogin", $"{SceneNameConstants.SELECT_ACCOUNT}/accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 2);
        foreach (var tree in User.InfoData.PowerUpUpgrades)
        {
            tree.Level = 5;
            tree.itemLevels = [5, 5, 5, 5, 5];
        }
        User.InfoData.AddStackSaveData();
        ComeToQuietMap();
        Do(() => Scenes.Screen(Title));
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);
        Assert.That(QuestManager.Instance.NumberToClaim, Is.Positive);
        Assert.That(Meteors(), Is.GreaterThan(unlearned));

        PressAll("settingButton", "account", "btnLogout", "yes");
        Player.StepUntil(() => !Auth.IsUserLoggedIn && Front == Title, atMost: 3);
        Assert.That((QuestManager.Instance.NumberToClaim, Meteors()), Is.EqualTo((0, unlearned)));
        Press("play");
        Player.StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.GAME_PLAY), atMost: 5);
        Assert.That(StartGameData.IsStory);

        static int Meteors() => BaseData.Instance.GetLocalData<JupiterItemData>(LocalDataType.Item, 0)!.NumOfMeteor;
    }

    void StartWithBackup(bool isFirstStart = true)
    {
        PutBackup("mira01", "Mira", mapsWon: 3);
        var backup = Backend.Get<LocalBackups>().All().Result[0];
        World.Settings.DeleteAll();
        World.Dispose();
        World = NewWorld(Files);
        Backend.Get<LocalBackups>().Write(backup).Wait();
        World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, isFirstStart ? 0 : 1);
        Startup.Start(World);
    }
}
