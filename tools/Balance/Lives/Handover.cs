namespace Lampway.Balance;

/// <summary>Simulates a player's first days and saves the profile, so that somebody can continue it by hand today.</summary>
static class Handover
{
    const string Way = "learner";
    const int MapsADay = 2;

    /// <param name="folder">Receives the profile. <c>./play</c> uses it if LAMPWAY_HOME names the folder.</param>
    public static void Leave(int days, string folder)
    {
        var profile = SettingsStore.Open(Directory.CreateDirectory(folder).FullName, new BlindHost());
        var life = new Life(Way, seed: 1, MapsADay) { Profile = profile, Birth = DateTimeOffset.UtcNow - BlindHost.FirstMoment - TimeSpan.FromDays(days) };
        for (var day = 0; day < days && life.PlayDay(day, DifficultyType.HELL); day++) { }
        profile.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);   // otherwise the game would open with the prologue
        profile.Save();
    }
}
