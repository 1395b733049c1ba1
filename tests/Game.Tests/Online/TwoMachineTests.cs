namespace Lampway.Tests;

/// <summary>Tests a player who plays by turns on two machines, which share the folder with the backups.</summary>
public class TwoMachineTests : AccountTest
{
    const string Mira = "mira01";

    readonly SettingsStore _desk = SettingsStore.InMemory(), _laptop = SettingsStore.InMemory();

    /// <summary>The laptop's backups have replaced the desk's last one, of which the desk doesn't know whether it arrived.</summary>
    [Test]
    public void Who_is_killed_before_his_backup_is_confirmed_is_asked_on_neither_machine([Values] bool returnsToLaptop)
    {
        BeginAt(_desk);
        Earn(5);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, "test");
        World.Settings.Save();
        var killed = World.Settings.CopyInMemory();
        Player.Step(1);
        PlayOnAt(_laptop, backups: 3);
        var gems = User.MoneyData.Ruby;

        SitDown(killed);
        Player.Step(1);   // it may back up the old progress once more
        if (returnsToLaptop)
            SitDown(_laptop);
        ComeToQuietMap();
        Player.Step(2);

        Assert.That((Front == SceneNameConstants.BACKUP_COMPARE, User.MoneyData.Ruby), Is.EqualTo((false, gems)));
    }

    /// <summary>The copy sets another copy aside, which the game does by itself: the player has decided against nothing.</summary>
    [Test]
    public void A_mere_copy_is_no_choice_beside_the_progress_that_goes_on()
    {
        var first = BackupIds.Begin("a");
        PutBackup(Mira, "Mira", mapsWon: 3, backup: first);
        var backups = Backend.Get<LocalBackups>();
        backups.Write(backups.All().Result[0] with { Id = "copy", First = first, Past = [first], Aside = [BackupIds.After(first)] }).Wait();
        PutBackup(Mira, "Mira", mapsWon: 5, backup: "later", past: first);

        SitDown(_laptop);
        ComeToQuietMap();
        Player.StepUntil(() => Stars == 15, atMost: 3);
    }

    /// <summary>A battle in which only quests have counted something. Without one, only a day passes, and the map is looked at.</summary>
    [TestCase(true, true)]
    [TestCase(true, false, Description = "no backup of it could be made")]
    [TestCase(false, false)]
    public void What_quests_have_counted_in_a_lost_battle_is_not_replaced_unasked(bool fights, bool isOnline)
    {
        BeginAt(_desk);
        Server.IsOnline = isOnline;
        if (fights)
            LoseBattle();
        else
            Sleep(Day);
        ComeToQuietMap();
        Player.Step(12);
        var casts = Casts;
        PlayOnAt(_laptop);
        Assert.That(Casts, Is.EqualTo(isOnline ? casts : 0));

        SitDown(_desk);
        ComeToQuietMap();
        Player.Step(2);
        Assert.That((Front == SceneNameConstants.BACKUP_COMPARE, Casts), Is.EqualTo((fights && !isOnline, casts)));
    }

    [Test]
    public void The_progress_here_is_dated_by_when_he_last_played()
    {
        BeginAt(_desk);
        Server.IsOnline = false;
        Sleep(Hour);
        LoseBattle();
        PlayOnAt(_laptop);

        Sleep(Day);
        SitDown(_desk);
        ComeToQuietMap();
        Player.Step(2);
        Assert.That(Player.Find<RequirePopupBackupScene>().device.origin.text, Is.EqualTo("blind, 01/01/2026, 13:00"));
    }

    /// <summary>Begins an account on that machine, with some maps won and backed up.</summary>
    void BeginAt(SettingsStore machine)
    {
        SitDown(machine);
        WinMaps(3);
        ComeToQuietMap();
        EarnAndBackUp(1);
    }

    /// <summary>Goes to that machine, where the progress of the other one is loaded, and makes more.</summary>
    void PlayOnAt(SettingsStore machine, int backups = 1)
    {
        SitDown(machine);
        ComeToQuietMap();
        Player.StepUntil(() => Stars == 9, atMost: 3);
        Player.Step(1);
        for (; backups > 0; backups--)
            EarnAndBackUp(10);
    }

    /// <summary>Leaves the current machine and starts the game on this one, signed in.</summary>
    void SitDown(SettingsStore machine)
    {
        var backups = Backend.Get<LocalBackups>().All().Result;
        var utc = Host.Utc;
        World.Dispose();
        World = Startup.NewWorld(Host, machine, seed: 1);
        Host.Utc = utc;
        foreach (var backup in backups)
            Backend.Get<LocalBackups>().Write(backup).Wait();
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { [$"accounts/{Mira}"] = "", ["signed-in"] = Mira });
        machine.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        Startup.Start(World);
        Player.StepUntil(() => Player.Sees("play"), atMost: 8);
    }

    void LoseBattle()
    {
        Startup.StartBattle(World, map: 1);
        Player.StepUntil(() => GameController.IsReady, atMost: 5);
        EventManager.OnHeroSkill(GameController.Instance.Heroes[0]);
        GameController.Instance.UpdateUI(isVictory: false);
        Player.Step(3);
    }

    void EarnAndBackUp(int gems)
    {
        Earn(gems);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, "test");
        Player.Step(1);
    }

    /// <summary>How many skills of heroes today's quest has counted.</summary>
    static int Casts => User.DailyQuestUserData.QuestMap[5].Count;

    static void Earn(int gems) => RewardUtils.AddData(new BaseItem(0, gems, ItemType.Ruby), isSaveData: true, "test");
}
