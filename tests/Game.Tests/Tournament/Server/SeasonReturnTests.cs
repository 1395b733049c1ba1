namespace Lampway.Tests;

/// <summary>Whoever comes back to the game after his season has ended.</summary>
public class SeasonReturnTests : CareerTest
{
    static FirebaseRDB Cloud => FirebaseRDB.Instance;

    [Test]
    public void A_season_that_ended_while_the_game_was_closed_is_judged_as_any_other()
    {
        Continue("mid");
        SignIn();
        Visit();
        var result = GamePlayUtils.ModelOf(new() { wave = 2 });
        result.elo = 5;
        Cloud.AddResultTournamentRDB(result, _ => { });
        Player.Step(2);

        Host.Utc += 4 * Day;
        StartFromDisk();
        Visit();

        IReadOnlyList<RankModel>? group = null;
        Cloud.groupRDB.GetTop(rows => group = rows);
        AwaitAnswer(() => group != null);
        Assert.That((group!.Count > 20, group[^1].elo, Cloud.currUserTournament.rank), Is.EqualTo((true, 5, (int)RankType.Bronze)), "he is the last, and doesn't go up");
    }

    void Visit()
    {
        var isOpen = false;
        using (Cloud.WatchTournament(isRead => Cloud.TournamentInit(isTaken => isOpen = isRead && isTaken)))
            AwaitAnswer(() => isOpen);
    }
}
