namespace Lampway.Balance;

/// <summary>The next time at which a feast is held.</summary>
/// <param name="Opening">When it opens, counted from <see cref="BlindHost.FirstMoment"/>.</param>
sealed record FeastRun(FeastKind Kind, string Title, TimeSpan Opening, int Days)
{
    /// <summary>The feast is at least this long after <see cref="BlindHost.FirstMoment"/>, so that players can play the campaign before it.</summary>
    static readonly TimeSpan Lead = TimeSpan.FromDays(40);

    public static FeastRun NextOf(FeastKind kind)
    {
        var host = new BlindHost();
        host.Sleep(Lead);
        using var world = Startup.NewWorld(host, SettingsStore.InMemory(), seed: 0);
        Startup.StartServices(world);
        world.Step(1);
        var run = EventService.Instance.GetEventData(kind.Event) ?? throw new InvalidOperationException($"The remote settings don't say when the feast '{kind.Name}' is held");
        return new(kind, kind.Title, Lead + TimeSpan.FromSeconds(run.startTime - host.Utc), (int)TimeSpan.FromSeconds(run.endTime - run.startTime).TotalDays);
    }
}
