/*
 * Puts a signed-in player with a tournament result into the local database, so that the screens in
 * Scenes have something to show. Begin raises the player to map 10, names him and signs him in;
 * the sign-in's callback, Fight, then writes his player record, his session and his leaderboard
 * row. Both use the same constants, so profile and board agree on name and country.
 */
namespace Lampway;

/// <summary>Starts a tournament to look at: the player is in the middle of their second season and has fought.</summary>
public static class TournamentSample
{
    const string Name = "Mira", Country = "de";
    const int Session = 1, Score = 1950, Wave = 21;
    const double DaysAgo = 2.3;

    /// <summary>The screens that would be empty without a tournament.</summary>
    public static readonly ImmutableArray<string> Scenes = [SceneNameConstants.TOURNAMENT, SceneNameConstants.TOURNAMENT_REWARD];

    public static void Begin()
    {
        UsualPlayer.GrowUpTo(map: 10);
        var player = BaseUser.Instance.UserInfoData;
        player.name = Name;
        player.country = Country;
        LocalBackend.Current.AnswerSeconds = 0;
        // The records wait for the sign-in, because their paths are built from the user id.
        Auth.Instance.SignInGoogle(_ => Fight());
    }

    static void Fight()
    {
        var database = Backend.Get<LocalDatabase>();
        var id = Auth.Instance.GetUserId();
        // Dated back from the local clock by 2 days, 7 hours and 12 minutes, so its age is the
        // same whenever the sample is opened.
        var session = new TournamentSession(Session, Backend.Get<LocalTimeAndRegion>().Now.AddDays(-DaysAgo));
        var row = $"{Leaderboard.GroupResults}/{session.GroupOf(0)}/{id}";
        database.Set(new Dictionary<string, string?>
        {
            [$"{FirebaseRDB.Players}/{id}/username"] = Name,
            [$"{FirebaseRDB.Players}/{id}/country"] = Country,
            [$"{LocalTournament.Folder}/{id}/session"] = $"{session.Number}",
            [$"{LocalTournament.Folder}/{id}/began"] = session.Began.ToString("O"),
        });
        database.Set(new TournamentModel
        {
            uid = id,
            username = Name,
            country = Country,
            elo = Score,
            wave = Wave,
            usedhero = TournamentModel.ConvertUsedHero([(int)HeroType.Lucius, (int)HeroType.Daena], new Dictionary<int, int>()),
        }.DataFirebase(row, best: null));
    }
}
