namespace Lampway;

// The player's way through the tournament's seasons.
public partial class FirebaseRDB
{
    public CurrSessionModel currDataSession { get; } = new();

    public Leaderboard groupRDB { get; } = new();
    public Leaderboard sessionRDB { get; } = new();
    public Leaderboard grandRDB { get; } = new();
    public Leaderboard allGrandRDB { get; } = new();

    /// <summary>Keeps the session and the player's record as the server has them, and tells of each change, the first time when both are there.</summary>
    public IDisposable WatchTournament(Action changed) => throw new NotImplementedException();

    /// <summary>Enrols the player in the running session, gives him the day's energy, and reckons what the last seasons owe him. False if the server doesn't take it.</summary>
    public void TournamentInit(Action<bool> callback) => throw new NotImplementedException();

    /// <summary>Pays what waits for the player: gems and crystals. Null if nothing does; an empty list if the server doesn't answer, and then all still waits.</summary>
    public void ClaimReward(Action<IReadOnlyList<BaseItem>?> callback) => throw new NotImplementedException();

    /// <summary>Sends a battle's result. One that the server doesn't take is kept and sent with the next <see cref="TournamentInit"/>.</summary>
    public void AddResultTournamentRDB(TournamentModel result, Action<bool> isPosted) => throw new NotImplementedException();

    /// <summary>All boards show the player's name and flag as they are now.</summary>
    public void UpdateInfoAllResult(Action<bool>? callback = null) => throw new NotImplementedException();

    /// <summary>Takes or gives energy for the tournament's battles. If the server refuses, nothing has changed.</summary>
    public void ChangeTournamentEnergy(int change, Action<bool> isWritten) => throw new NotImplementedException();
}
