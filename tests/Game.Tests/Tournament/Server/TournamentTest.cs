namespace Lampway.Tests;

/// <summary>Base of tests with a signed-in player who may enter the tournament, and a server whose clock the test can set.</summary>
public abstract class TournamentTest : CalendarTest
{
    protected static FirebaseRDB Cloud => FirebaseRDB.Instance;
    protected static CurrSessionModel Session => Cloud.currDataSession;
    protected static UserTournamentModel Record => Cloud.currUserTournament;
    protected static LocalDatabase Database => Backend.Get<LocalDatabase>();

    [SetUp]
    public void SignIn()
    {
        Player.Step(1);
        Auth.Instance.SignInGoogle();
        Player.Step(1);
        PlayerService.Instance.UpdateUserInfo("Mira", "de", "en");
        Player.Step(1);
    }

    /// <summary>Asks the server for the tournament's data, as its screen does. False if the tournament is closed.</summary>
    protected bool Visit()
    {
        var isOpen = false;
        using (Cloud.WatchTournament(isRead => Cloud.TournamentInit(isTaken => isOpen = isRead && isTaken)))
            Player.Step(3);
        return isOpen;
    }

    protected static void PassDays(float days) => Backend.Get<LocalTimeAndRegion>().OffsetSeconds += days * TimeManager.TIME_SECONDS_OF_DAY;

    /// <summary>Fights a battle and sends its result. True if the server has it.</summary>
    protected bool? Fight(int score, int wave = 20)
    {
        Cloud.BeginBattle(_ => { });
        Player.Step(1);
        return Post(score, wave);
    }

    protected bool? Post(int score, int wave = 20)
    {
        bool? isPosted = null;
        Cloud.AddResultTournamentRDB(new()
        {
            battle = Cloud.Battle,
            uid = Auth.Instance.GetUserId(),
            username = Record.userName,
            country = "de",
            group = Record.currGroup,
            session = Session.sessionId,
            grand = Session.grandSessionId,
            elo = score,
            wave = wave,
            playtime = wave * 30,
            usedhero = "1-0,2-0",
        }, it => isPosted = it);
        Player.Step(1);
        return isPosted;
    }

    protected IReadOnlyList<RankModel> Board(Leaderboard board)
    {
        IReadOnlyList<RankModel>? rows = null;
        board.Forget();
        board.GetTop(it => rows = it);
        Player.Step(1);
        return rows!;
    }

    protected RankModel? Own(Leaderboard board)
    {
        RankModel? row = null;
        board.GetDataByUID(it => row = it.Value);
        Player.Step(1);
        return row;
    }

    protected List<BaseItem> Collect()
    {
        var rewards = Cloud.ClaimReward();
        Player.Step(1);
        return rewards;
    }
}
