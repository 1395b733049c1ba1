namespace Lampway.Tests;

/// <summary>Tests the tournament's seasons on a real disk: after restarts and restored backups, and when the disk can't be written.</summary>
public class SeasonReturnTests : CareerTest
{
    static FirebaseRDB Cloud => FirebaseRDB.Instance;
    static UserTournamentModel Record => Cloud.currUserTournament;

    /// <summary>The disks of the machines that the player has left, by the machine's letter.</summary>
    readonly Dictionary<string, (string, string)> _machines = [];

    readonly List<string> _paid = [];
    string _machine = "A";

    string Ledgers => Path.Combine(Folder, "database.db");

    [SetUp]
    public void Fight()
    {
        Host.BackupFolder = Path.Combine(Folder, "backups");
        Continue("mid");
        SignIn();
        Battle(score: 5);
        BackUp();
        Sleep();
        Visit();
    }

    [Test]
    public void A_season_that_ended_while_the_game_was_closed_is_judged_as_any_other()
    {
        IReadOnlyList<RankModel>? group = null;
        Cloud.groupRDB.GetTop(rows => group = rows);
        AwaitAnswer(() => group != null);

        Assert.That(group, Has.Count.GreaterThan(20));
        Assert.That((group![^1].elo, Record.rank), Is.EqualTo((5, (int)RankType.Bronze)), "The player should be the last of the group, and stay in the league");
    }

    /// <summary>The first backup was made before the session ended.</summary>
    [Test]
    public void A_backup_brings_no_season_back()
    {
        Assert.That(Cloud.ClaimReward(), Is.Not.Empty);
        Player.Step(1);
        StartFromDisk();
        Assert.That(Restore());
        Visit();

        Assert.That(Cloud.currDataSession.isLiveSession);
        Assert.That(Cloud.currDataSession.sessionCount, Is.EqualTo(2));
        Assert.That(Record.IsNoneClaim);
    }

    [Test]
    public void What_the_servers_disk_refuses_is_paid_once_and_not_taken()
    {
        var gems = User.MoneyData.Ruby + Record.Claimable.Gems;
        var energy = Record.tournamentEnergy;
        AwaitDisk();
        File.Move(Ledgers, $"{Ledgers}.away");
        Directory.CreateDirectory(Ledgers);
        Cloud.ClaimReward();
        bool? isTaken = null;
        Cloud.BeginBattle(it => isTaken = it);
        AwaitAnswer(() => isTaken != null);
        Directory.Delete(Ledgers);
        File.Move($"{Ledgers}.away", Ledgers);
        Visit();
        Cloud.ClaimReward();

        Assert.That(isTaken, Is.False);
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));
        Assert.That(Record.tournamentEnergy, Is.EqualTo(energy));
        ExpectReport("can't be written");
    }

    [TestCase("lampway")]
    [TestCase("lampway.premium")]
    public void A_backup_brings_no_battle_back(string edition)
    {
        Backend.Get<LocalDatabase>().Set($"{LocalTournament.Folder}/{Auth.Instance.GetUserId()}", null);   // as if the player had only ever played that edition
        LockScene.Instance.applicationId = edition;
        GoOn();
        var energy = Record.tournamentEnergy;
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        BackUp();
        Cloud.AddResultTournamentRDB(GamePlayUtils.ModelOf(new()), _ => { });
        Player.Step(1);
        Assert.That(Restore());
        Visit();

        Assert.That(Record.tournamentEnergy, Is.EqualTo(energy - 1));
    }

    [Test]
    public void A_season_that_was_collected_on_another_machine_is_not_paid_again_with_its_progress()
    {
        var gems = User.MoneyData.Ruby + Record.Claimable.Gems;
        var here = OnDisk;
        Cloud.ClaimReward();
        Player.Step(1);
        BackUp();
        StartFrom(here);
        Assert.That(Restore());

        Visit();
        Cloud.ClaimReward();

        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));
    }

    [TestCase("A fights saves, B loads sleeps collects saves, A loads collects", 1)]
    [TestCase("A fights saves sleeps, B loads collects fights sleeps collects saves, A loads collects", 2, Description = "there he is a season ahead")]
    [TestCase("A fights saves, B loads, A sleeps collects fights saves, B loads collects, A sleeps collects", 2, Description = "here he is")]
    [TestCase("A fights saves, B loads fights, A fights sleeps collects saves, B loads collects", 1, Description = "he has fought in it on both")]
    [TestCase("A saves, B loads sleeps fights, A fights sleeps collects saves, B loads collects", 2, Description = "each has begun one of its own")]
    [TestCase("A fights sleeps collects fights sleeps collects fights saves, B loads wins sleeps collects saves, A loads collects", 3, Description = "there his grand season pays with it")]
    [TestCase("A fights saves, B loads, C loads sleeps collects saves, B loads saves, A loads collects", 1, Description = "he hears of it from a third")]
    public void Each_season_is_paid_once_on_whichever_machine_he_collects(string course, int seasons)
    {
        GoOn();
        Play(course);

        Assert.That(_paid, Is.Unique.And.Count.EqualTo(seasons));
        Assert.That(Cloud.currDataSession.isLiveSession, "The next season should have begun");
    }

    [Test]
    public void A_backup_that_is_read_while_the_tournament_opens_still_tells_what_was_paid()
    {
        GoOn();
        Play("A fights saves, B loads sleeps collects saves, A");
        var isRead = false;
        using (Cloud.WatchTournament(_ => isRead = true))
        {
            AwaitAnswer(() => isRead);
            LocalBackend.Current.AnswerSeconds = 4;
            Cloud.TournamentInit(_ => { });
            LocalBackend.Current.AnswerSeconds = .1f;
            RestoreController.Instance.LookElsewhere();
            Player.Step(.2f);
            AwaitDisk();
            Player.Step(5);
        }

        Play("collects");
        Assert.That(_paid, Has.Count.EqualTo(1));
    }

    [Test]
    public void Whenever_the_game_dies_he_has_his_rewards_once([Values(.1f, 4)] float answerSeconds)
    {
        var gems = User.MoneyData.Ruby + Record.Claimable.Gems;
        LocalBackend.Current.AnswerSeconds = answerSeconds;
        Cloud.ClaimReward();

        foreach (var death in DeathsWithin(answerSeconds + 1))
        {
            Visit();
            Cloud.ClaimReward();
            Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems), death);
        }
    }

    [Test]
    public void Whenever_the_game_dies_before_a_battle_he_has_its_energy_or_what_he_paid_for_it([Values(.1f, 4)] float answerSeconds)
    {
        GoOn();
        Backend.Get<LocalDatabase>().Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "0");
        Player.Step(1);
        var price = TournamentService.Instance.Config.energy.price;
        RewardUtils.AddData(new BaseItem(0, price, ItemType.Ruby), isSaveData: true, "test");
        var gems = User.MoneyData.Ruby;
        TournamentService.Instance.CheckPlayTournament(_ => Cloud.BeginBattle(_ => { }), isShowSelectHero: false);
        Settle();
        LocalBackend.Current.AnswerSeconds = answerSeconds;
        Press("leftBtn");

        foreach (var death in DeathsWithin(answerSeconds + 1))
        {
            Visit();
            Assert.That(User.MoneyData.Ruby + price * Record.tournamentEnergy, Is.EqualTo(gems), death);
        }
    }

    [Test]
    public void Whenever_the_game_dies_after_a_restart_only_the_battle_before_has_cost_energy()
    {
        GoOn();
        var energy = Record.tournamentEnergy;
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        LocalBackend.Current.AnswerSeconds = 4;
        Cloud.AddResultTournamentRDB(GamePlayUtils.ModelOf(new() { wave = 1 }), _ => { });
        Cloud.BeginBattle(_ => { });
        World.Settings.Save();

        foreach (var death in DeathsWithin(9))
        {
            Visit();
            Assert.That(Record.tournamentEnergy, Is.EqualTo(energy - 1), death);
        }
    }

    /// <summary>When the game is killed, the server may have counted the energy although the game doesn't know that.</summary>
    [Test]
    public void Whenever_the_game_dies_energy_that_he_has_come_by_is_counted_once([Values(.1f, 4)] float answerSeconds)
    {
        GoOn();
        User.TournamentUserData.AddEnergy(1);
        World.Settings.Save();
        var energy = Cloud.TournamentEnergy;
        LocalBackend.Current.AnswerSeconds = answerSeconds;
        Cloud.BeginBattle(_ => { });

        foreach (var death in DeathsWithin(answerSeconds + 1))
        {
            Visit();
            Assert.That(Cloud.TournamentEnergy, Is.EqualTo(energy), death);
        }
    }

    [Test]
    public void Whenever_the_game_dies_after_a_battle_what_that_paid_is_there_before_the_server_has_its_result()
    {
        GoOn();
        var gems = User.MoneyData.Ruby;
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        LocalBackend.Current.AnswerSeconds = 0;
        var result = GamePlayUtils.ModelOf(new() { wave = 2 });
        result.elo = 7;
        RewardUtils.AddData(new BaseItem(0, 3, ItemType.Ruby), isSaveData: true, "test");
        Cloud.AddResultTournamentRDB(result, _ => { });

        foreach (var death in DeathsWithin(1))
        {
            RankModel? row = null;
            var hasAnswered = false;
            Visit();
            Cloud.sessionRDB.GetDataByUID(it =>
            {
                row = it.Value;
                hasAnswered = true;
            });
            AwaitAnswer(() => hasAnswered);
            Assert.That((row?.elo, User.MoneyData.Ruby), Is.EqualTo((7, gems + 3)).Or.EqualTo(((int?)null, gems)), death);
        }
    }

    /// <summary>Plays a course of steps. A letter means going to that machine; all machines share a folder of backups.</summary>
    void Play(string course)
    {
        foreach (var step in course.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
        {
            Action act = step switch
            {
                "fights" => () => Battle(score: 5),
                "wins" => () => Battle(score: 1_000_000),
                "saves" => BackUp,
                "loads" => () => Assert.That(Restore()),
                "sleeps" => Sleep,
                "collects" => Collect,
                _ => () => GoTo(step),
            };
            act();
        }
    }

    void GoTo(string machine)
    {
        _machines[_machine] = OnDisk;
        _machine = machine;
        StartFrom(_machines.GetValueOrDefault(machine, (File.ReadAllText(FileOf("new")), "{}")));
        if (Auth.IsUserLoggedIn)
            return;

        Auth.Instance.SignInGoogle();
        AwaitAnswer(() => Player.Sees("accountrow"));
        Press("accountrow");
        AwaitAnswer(() => Auth.IsUserLoggedIn);
    }

    void Battle(int score)
    {
        Visit();
        var result = GamePlayUtils.ModelOf(new() { wave = 2 });
        result.elo = score;
        bool? isPosted = null;
        Cloud.AddResultTournamentRDB(result, it => isPosted = it);
        AwaitAnswer(() => isPosted == true);
    }

    /// <summary>Waits longer than a session lasts.</summary>
    void Sleep()
    {
        Host.Utc += 4 * Day;
        StartFromDisk();
    }

    void Collect()
    {
        Visit();
        var debt = Record.DebtId;
        if (Cloud.ClaimReward().Count > 0)
            _paid.Add(debt);
        Player.Step(2);
        Visit();
    }

    /// <summary>Runs the game for a while and keeps the disk's state after each tick. Then starts the game from each, as if it had been killed there.</summary>
    IEnumerable<string> DeathsWithin(float seconds)
    {
        List<(string Tick, (string, string) Disk)> deaths = [];
        for (var tick = 0; tick < seconds / Frame; tick++)
        {
            var disk = OnDisk;
            if (deaths.Count == 0 || deaths[^1].Disk != disk)
                deaths.Add(($"after tick {tick}", disk));
            Tick();
        }
        foreach (var (tick, disk) in deaths)
        {
            StartFrom(disk);
            yield return tick;
        }
    }

    (string Settings, string Ledger) OnDisk
    {
        get
        {
            AwaitDisk();
            return (File.ReadAllText(SettingsFile), Ledger);
        }
    }

    void StartFrom((string Settings, string Ledger) disk)
    {
        var utc = Host.Utc;
        EndGame();
        Host.Utc = utc;
        File.WriteAllText(SettingsFile, disk.Settings);
        Ledger = disk.Ledger;
        StartFromDisk();
    }

    /// <summary>Collects the rewards and joins the next season.</summary>
    void GoOn()
    {
        Cloud.ClaimReward();
        Player.Step(2);
        Visit();
    }

    void Visit()
    {
        var isOpen = false;
        using (Cloud.WatchTournament(isRead => Cloud.TournamentInit(isTaken => isOpen = isRead && isTaken)))
            AwaitAnswer(() => isOpen);
        Player.Step(2);
        AwaitDisk();
        Tick();   // otherwise the last reply may still come, about energy that is already used
    }
}
