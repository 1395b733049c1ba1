namespace Lampway.Tests;

/// <summary>The first start on a machine to which backups have come.</summary>
public class AccountReturnTests : AccountTest
{
    const string Battle = SceneNameConstants.GAME_PLAY, Chooser = SceneNameConstants.SELECT_ACCOUNT;

    [Test]
    public void Who_has_played_elsewhere_gets_his_road_back_and_lands_on_the_title()
    {
        StartWithBackup();
        Press($"{Chooser}/accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 2);
        Player.Step(3);

        Assert.That((Front, User.UserInfoData.name), Is.EqualTo((Title, "Mira")));
        Look();
        Press("play");
        Assert.That(Scenes.StackScreenBottom(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void Who_has_come_home_stays_signed_in_when_a_later_restore_fails()
    {
        StartWithBackup();
        Press($"{Chooser}/accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 2);
        Player.Step(6);

        RestoreController.Instance.Restore(null);
        Player.StepUntil(() => Front == SceneNameConstants.BACKUP_COMPARE, atMost: 2);
        Server.IsOnline = false;
        Press("backup/choose");
        Player.Step(2);
        Assert.That(Auth.IsUserLoggedIn);
    }

    [TestCase("close")]
    [TestCase("newPlayer")]
    public void Who_has_not_goes_on_into_the_prologue(string answer)
    {
        StartWithBackup();
        Press($"{Chooser}/{answer}");
        if (answer == "close")   // he is back at the title, and isn't asked twice
        {
            Player.StepUntil(() => Player.Sees("play"), atMost: 6);
            Press("play");
        }

        Player.StepUntil(() => Scenes.IsSceneActive(Battle), atMost: 2);
        Assert.That(Player.Sees("imgLoadingBar"));
    }

    [Test]
    public void Who_would_rather_sign_in_by_the_settings_is_at_home_too()
    {
        StartWithBackup();
        Press($"{Chooser}/close");
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);
        PressAll("settingButton", "account", "btnLogin", $"{Chooser}/accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 2);
        Player.Step(6);

        Assert.That(Front, Is.EqualTo(Title));
        Press("play");
        Assert.That(Scenes.StackScreenBottom(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    /// <summary>He had said who he is, and the game was killed before his progress was there.</summary>
    [Test]
    public void Who_is_signed_in_but_has_yet_to_get_his_road_back_gets_it_at_the_next_start()
    {
        StartWithBackup(signedIn: "mira01");
        Player.StepUntil(() => Stars == 9, atMost: 4);
        Player.Step(6);

        Assert.That(Front, Is.EqualTo(Title));
        Press("play");
        Assert.That(Scenes.StackScreenBottom(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [TestCase(false, true, 1.5f)]
    [TestCase(true, false, 2.8f)]
    public void Where_nobody_answers_the_prologue_begins_all_the_same(bool isOnline, bool answers, float within)
    {
        StartWithBackup(isOnline, answers);
        Player.StepUntil(() => Scenes.IsSceneActive(Battle), atMost: within);
    }

    void StartWithBackup(bool isOnline = true, bool answers = true, string? signedIn = null)
    {
        PutBackup("mira01", "Mira", mapsWon: 3);
        var backup = Backend.Get<LocalBackups>().All().Result[0];
        World.Settings.DeleteAll();
        World.Dispose();
        World = NewWorld(Files);
        Backend.Get<LocalBackups>().Write(backup.Account, backup.Time, backup.Data, backup.Record).Wait();
        (Server.IsOnline, Server.Answers) = (isOnline, answers);
        if (signedIn != null)
            Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { [$"accounts/{signedIn}"] = "", ["signed-in"] = signedIn });
        Startup.Start(World);
    }
}
