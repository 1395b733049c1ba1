namespace Lampway;

/// <summary>Knows the tournament's rules on this device, and who may enter and play.</summary>
public class TournamentService : Singleton<TournamentService>
{
    public TournamentConfig Config { get; private set; } = new();

    public TournamentData Data { get; private set; } = new();

    /// <summary>The best battle of this run of the game.</summary>
    public GamePlayData? GameplayData { get; private set; }

    static FirebaseRDB Server => FirebaseRDB.Instance;

    /// <summary>A session is under way.</summary>
    public static bool CheckCanPlay() => Server.currDataSession.isLiveSession;

    public static bool CheckExistData() => Server.currDataSession.sessionId != "";

    public static int GetCurrentSeason() => Server.currDataSession.sessionCount;

    public void SetConfig(TournamentConfig config) => Config = config;

    /// <summary>Whether the player may enter. If not, he has been told why.</summary>
    public void CheckOpenTournament(Action<bool> callback) => throw new NotImplementedException();

    /// <summary>Makes sure that there is energy for a battle, and sells some if there is none.</summary>
    /// <param name="isShowSelectHero">The player chooses his heroes first; without, he begins the same battle again.</param>
    /// <param name="playCall">Hears <see cref="PopupCallbackType.Play"/>, or why not.</param>
    public void CheckPlayTournament(Action<PopupCallbackType> playCall, bool isShowSelectHero) => throw new NotImplementedException();

    public void SetGameplayData(GamePlayData? data)
    {
        if (data != null && (GameplayData == null || data.Score > GameplayData.Score))
            GameplayData = data;
    }
}
