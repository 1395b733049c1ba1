namespace Lampway.Balance;

/// <summary>Plays one run in each session of the tournament. Keeps the server's data from one evening to the next.</summary>
sealed class TournamentNight : IPastime
{
    const string Name = "Mira", Country = "de", Language = "en";

    Dictionary<string, string?> _server = [];
    DateTime _sessionEnds;

    public bool IsDue => TournamentService.CheckPassMapOpenTournament() && TimeManager.Now > _sessionEnds;

    static FirebaseRDB Server => FirebaseRDB.Instance;

    public void Spend(Life life)
    {
        using var trial = life.Start(out _, _server);
        var player = new Player(trial.World);
        BattlePassService.Instance.Init();
        SignIn(player);
        life.Errands.Note("seasons", () => Visit(player));
        Server.BeginBattle(_ => { });
        player.Step(1);
        life.Errands.Note("tournament", () => life.Fight(trial, new(GameMode.TOURNAMENT, TournamentService.Instance.Config.GetMapId()), DifficultyType.NIGHTMARE));
        player.Step(2);   // until the result is sent
        _sessionEnds = Server.currDataSession.endSession;
        _server = Backend.Get<LocalDatabase>().Below("").ToDictionary(it => it.Key, it => (string?)it.Value);
    }

    static void SignIn(Player player)
    {
        player.Step(1);
        if (Auth.IsUserLoggedIn)
            return;

        Auth.Instance.SignInGoogle();
        player.Step(1);
        PlayerService.Instance.UpdateUserInfo(Name, Country, Language);
        player.Step(1);
    }

    /// <summary>Does what the tournament's screen does: collects the rewards of a session that is over, and joins the next.</summary>
    static void Visit(Player player)
    {
        using (Server.WatchTournament(_ => Server.TournamentInit(_ => { })))
        {
            player.Step(3);
            Server.ClaimReward();
            player.Step(3);
        }
        BattlePassService.Instance.CheckResetData(TournamentService.GetCurrentSeason());
    }
}
