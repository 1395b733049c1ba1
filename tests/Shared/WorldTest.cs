namespace Tests;

/// <summary>Base of all tests with a world. Each test gets its own, without a window, and fails if an unexpected error is reported.</summary>
public abstract class WorldTest
{
    protected const float Frame = 1 / 60f;

    protected World World { get; set; } = null!;
    protected BlindHost Host { get; private set; } = null!;

    /// <summary>The files that the test's first world has. None, unless a derived class overrides this.</summary>
    protected virtual ContentFiles Files => ContentFiles.None(GetType().Assembly);

    [SetUp]
    public void BeginWorld()
    {
        Host = new BlindHost();
        World = NewWorld(Files);
    }

    [TearDown]
    public void EndWorld()
    {
        World.Dispose();
        Assert.That(Host.Reports.Where(it => it.How == Severity.Error).Select(it => $"{it.What}\n{it.Error}"), Is.Empty, "Errors were reported");
    }

    protected virtual World NewWorld(ContentFiles files) => new(Host, files, SettingsStore.InMemory(), seed: 1);

    /// <summary>Starts a new world that also has these files.</summary>
    protected void UseFiles(params (string Path, string Text)[] files)
    {
        World.Dispose();
        World = NewWorld(Files.With(files));
    }

    protected void Tick(int times = 1)
    {
        for (var i = 0; i < times; i++)
            World.Tick(Frame);
    }

    /// <summary>Waits until everything is written to the disk.</summary>
    protected void AwaitDisk() => Assert.That(SpinWait.SpinUntil(() => !World.Settings.IsWriting && !World.Disk.IsBusy && !World.FarDisk.IsBusy, Hung.After), "The disk doesn't answer");

    /// <summary>Fails unless exactly one report contains all these words. Removes it, so that it doesn't fail the test.</summary>
    protected void ExpectReport(params string[] words)
    {
        var found = Host.Reports.FindAll(it => words.All(it.What.Contains));
        Assert.That(found, Has.Count.EqualTo(1), $"Expected one report with '{string.Join("', '", words)}' among:\n{string.Join('\n', Host.Reports.Select(it => it.What))}");
        Host.Reports.Remove(found[0]);
    }

    /// <summary>Returns how many bytes an action allocates, after two runs that fill caches.</summary>
    protected static long GarbageOf(Action action)
    {
        action();
        action();
        return Allocated(action);
    }

    /// <summary>
    /// Returns the fewest bytes that an action allocates in any round, for battles in which a pool still grows now and then. If no round is free of
    /// garbage, more follow: on a busy machine, code is optimised late, and only then stops allocating some objects.
    /// </summary>
    protected static long LeastGarbageOf(Action round, int rounds)
    {
        const int Patience = 5;
        var least = long.MaxValue;
        for (var i = 0; i < rounds || (least > 0 && i < rounds * Patience); i++)
            least = Math.Min(least, Allocated(round));
        return least;
    }

    static long Allocated(Action action)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
