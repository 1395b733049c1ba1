namespace Lampway;

/// <summary>All services of the local backend.</summary>
static class LocalServices
{
    /// <summary>Creates the services one after the other. Each can already use those created before it.</summary>
    public static IEnumerable<object> Of(LocalBackend backend)
    {
        yield return new LocalFunctions(backend);
        yield return new LocalDatabase(World.Current.Host.DataFolder);
        yield return new LocalBackups(backend.BackupFolder);
        yield return new LocalTimeAndRegion(backend);
        yield return new LocalVersionGate(backend);
        yield return new LocalEventCalendar(backend);
        yield return new LocalRemoteSettings(backend);
        yield return new LocalSignIn(backend);
        yield return new LocalTournament(backend);
        yield return new DatabaseLine(backend);
        yield return new LocalAchievements(backend);
        yield return new LocalGiftCodes(backend);
        yield return new LocalAnalytics(backend);
        yield return new LocalAttribution(backend.Get<LocalAnalytics>());
        yield return new LocalSocialNetwork(backend);
        yield return new LocalPlatformPlayer(backend);
        yield return new LocalPushMessaging();
        yield return new LocalStore(backend);
        yield return new LocalAds(backend);
        yield return new LocalOfferwall(backend);
    }
}
