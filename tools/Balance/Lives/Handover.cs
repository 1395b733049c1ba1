namespace Lampway.Balance;

/// <summary>Leaves the profile of a player who has come down the road for some days, so that somebody can play on with it by hand today.</summary>
static class Handover
{
    const string Way = "learner";
    const int MapsADay = 2;

    /// <param name="folder">To be named in LAMPWAY_HOME.</param>
    public static void Leave(int days, string folder)
    {
        var profile = SettingsStore.Open(Directory.CreateDirectory(folder).FullName, new BlindHost());
        var life = new Life(Way, seed: 1, MapsADay) { Profile = profile, Birth = DateTimeOffset.UtcNow - BlindHost.FirstMoment - TimeSpan.FromDays(days) };
        for (var day = 0; day < days && life.PlayDay(day, DifficultyType.HELL); day++) { }
        profile.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);   // or the game would open with the prologue
        profile.Save();
    }
}
