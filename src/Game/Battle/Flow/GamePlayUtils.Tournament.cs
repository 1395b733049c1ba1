namespace Lampway;

// Saves a tournament battle's result, in the profile and on the tournament's server.
public static partial class GamePlayUtils
{
    static TournamentService Tournament => TournamentService.Instance;

    /// <summary>True in a tournament battle whose first wave has begun. If the player leaves it, it ends, and its result counts.</summary>
    static bool IsInEndlessNight => IsOn && GameController.Instance.tournamentModeController is not { Wave: 0, Score: 0 };

    /// <summary>True while a tournament battle is running: from when the player can act until it ends.</summary>
    public static bool IsOn => Mode == GameMode.TOURNAMENT && GameController.IsRunning;

    /// <summary>Ends a tournament battle whose first wave has begun, as if the player had left it. Does nothing in other battles.</summary>
    public static void CutShort()
    {
        if (IsInEndlessNight)
            GameController.Instance.CutShort();
    }

    /// <summary>Saves the result of a tournament battle. Without a point, there is no reward.</summary>
    public static void RecordTournament(GamePlayData run)
    {
        if (Tournament.IsTest)
            return;

        EventDispatcher.Instance.PostEvent(GameController.Instance, EventID.TournamentResult, run);
        if (run.Score > 0)
            Tournament.Data.bestScore = run.BestScore;
        QuestManager.Instance.Save();
        FirebaseRDB.Instance.AddResultTournamentRDB(ModelOf(run), isPosted =>
        {
            if (run.Score > 0)
                run.IsPosted = isPosted;
        });
        User.AutoSaveToCloud("Tournament result");
    }

    /// <summary>Returns a battle's result as the server stores it, with the player's name, league and current session (of three days).</summary>
    public static TournamentModel ModelOf(GamePlayData run)
    {
        var player = FirebaseRDB.Instance.currUserTournament;
        var session = FirebaseRDB.Instance.currDataSession;
        var model = new TournamentModel
        {
            battle = FirebaseRDB.Instance.Battle,
            uid = Auth.Instance.GetUserId(),
            username = player.userName,
            country = User.UserInfoData.country ?? "",
            rank = player.rank,
            group = player.currGroup,
            session = session.sessionId,
            grand = session.grandSessionId,
            wave = run.wave,
            playtime = run.play_time,
            callwaveearly = run.time_call_wave_early,
            monsterkill = run.monster_killed,
            usedhero = TournamentModel.ConvertUsedHero(run.used_heroes, run.used_skin_heroes),
            gem = run.Gem,
        };
        model.CalculateElo(Tournament.Config.score);
        return model;
    }
}
