namespace Tests;

/// <summary>Gives each test a blind world of its own, and fails it if an error was reported that it didn't expect.</summary>
public abstract class WorldTest
{
    protected const float Frame = 1 / 60f;

    protected World World { get; set; } = null!;
    protected BlindHost Host { get; private set; } = null!;

    /// <summary>The files of the test's first world; none, unless a fixture says otherwise.</summary>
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

    /// <summary>Begins anew, in a world that has these files too.</summary>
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

    /// <summary>All that is being written is on the disk afterwards.</summary>
    protected void AwaitDisk() => Assert.That(SpinWait.SpinUntil(() => !World.Settings.IsWriting && !World.Disk.IsBusy && !World.FarDisk.IsBusy, Hung.After), "The disk doesn't answer");

    /// <summary>Passes if exactly one report holds all these words, and forgets that one.</summary>
    protected void ExpectReport(params string[] words)
    {
        var found = Host.Reports.FindAll(it => words.All(it.What.Contains));
        Assert.That(found, Has.Count.EqualTo(1), $"Expected one report with '{string.Join("', '", words)}' among:\n{string.Join('\n', Host.Reports.Select(it => it.What))}");
        Host.Reports.Remove(found[0]);
    }

    /// <summary>The bytes that the action allocates once it is warm.</summary>
    protected static long GarbageOf(Action action)
    {
        action();
        action();
        return Allocated(action);
    }

    /// <summary>
    /// The fewest bytes that it allocates in any round: for fights, in which a pool still grows now and then. If none of so many is free of
    /// garbage, others follow: on a busy machine, hot code is optimised late, and some objects are spared only then.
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
