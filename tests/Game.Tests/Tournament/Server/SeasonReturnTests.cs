namespace Lampway.Tests;

/// <summary>Seasons on a real disk: over restarts and backups, and where the disk refuses.</summary>
public class SeasonReturnTests : CareerTest
{
    static FirebaseRDB Cloud => FirebaseRDB.Instance;
    static UserTournamentModel Record => Cloud.currUserTournament;

    string Ledgers => Path.Combine(Folder, "database.db");

    [SetUp]
    public void Fight()
    {
        Host.BackupFolder = Path.Combine(Folder, "backups");
        Continue("mid");
        SignIn();
        Visit();
        var result = GamePlayUtils.ModelOf(new() { wave = 2, battle = "first" });
        result.elo = 5;
        Cloud.AddResultTournamentRDB(result, _ => { });
        Player.Step(2);
        BackUp();

        Host.Utc += 4 * Day;
        StartFromDisk();
        Visit();
    }

    [Test]
    public void A_season_that_ended_while_the_game_was_closed_is_judged_as_any_other()
    {
        IReadOnlyList<RankModel>? group = null;
        Cloud.groupRDB.GetTop(rows => group = rows);
        AwaitAnswer(() => group != null);

        Assert.That((group!.Count > 20, group[^1].elo, Record.rank), Is.EqualTo((true, 5, (int)RankType.Bronze)), "he is the last, and doesn't go up");
    }

    /// <summary>It is from before.</summary>
    [Test]
    public void A_backup_brings_no_season_back()
    {
        Assert.That(Collect(), Is.Not.Empty);
        StartFromDisk();
        BackUp();
        Cloud.LookForStrangeBackup();
        Player.Step(2);
        AwaitDisk();
        Visit();

        Assert.That((Cloud.currDataSession.isLiveSession, Cloud.currDataSession.sessionCount, Record.IsNoneClaim), Is.EqualTo((true, 2, true)));
    }

    [Test]
    public void What_the_disk_refuses_is_neither_paid_nor_taken()
    {
        var (gems, energy, owed) = (User.MoneyData.Ruby, Record.tournamentEnergy, Record.Claimable);
        AwaitDisk();
        File.Move(Ledgers, $"{Ledgers}.away");
        Directory.CreateDirectory(Ledgers);
        Assert.That(Collect(), Is.Null);
        bool? isTaken = null;
        Cloud.ChangeTournamentEnergy(-1, it => isTaken = it);
        AwaitAnswer(() => isTaken != null);
        Directory.Delete(Ledgers);
        File.Move($"{Ledgers}.away", Ledgers);
        Visit();

        Assert.That((isTaken, User.MoneyData.Ruby, Record.tournamentEnergy, Record.Claimable), Is.EqualTo(((bool?)false, gems, energy, owed)));
        ExpectReport("can't be written");
    }

    void Visit()
    {
        var isOpen = false;
        using (Cloud.WatchTournament(isRead => Cloud.TournamentInit(isTaken => isOpen = isRead && isTaken)))
            AwaitAnswer(() => isOpen);
        Player.Step(2);
    }

    IReadOnlyList<BaseItem>? Collect()
    {
        (IReadOnlyList<BaseItem>? Rewards, bool HasCome) answer = default;
        Cloud.ClaimReward(it => answer = (it, true));
        AwaitAnswer(() => answer.HasCome);
        return answer.Rewards;
    }
}
