namespace Lampway.Desktop.Tests;

/// <summary>The real game, as a player starts and ends it, with a data folder of its own.</summary>
public sealed class StartAndEndTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("lampway").FullName;

    [SetUp]
    public void NeedDisplay() =>
        Assert.That(!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null, "These tests need a display; ./test starts a virtual one");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void A_second_start_touches_nothing_and_says_why()
    {
        using var first = FolderLock.Take(_folder);
        var before = Directory.GetFiles(_folder);
        using var second = Start();
        AwaitLine(second, "first screen");

        second.AskToEnd();

        var (code, errors) = second.End();
        Assert.That(code, Is.EqualTo((int)ExitCode.AlreadyRunning));
        Assert.That(errors, Does.Contain("already running").And.Contain(_folder));
        Assert.That(Directory.GetFiles(_folder), Is.EqualTo(before));
    }

    [Test]
    public void A_game_that_cant_save_asks_before_it_ends_and_holds_nobody_who_insists()
    {
        using var disk = new RefusingDisk(_folder);
        using var game = Start();
        AwaitLine(game, "first screen");

        game.AskToEnd();
        AwaitLine(game, "the player is asked");
        game.AskToEnd();

        Assert.That(game.End().Errors, Does.Contain("Can't write"));
    }

    // With an option: nobody here would close the box in which a player without a console is told of a failure.
    Running Start() => new("dotnet", [typeof(Options).Assembly.Location, "--size", "1280x720"], ("ALSOFT_DRIVERS", "none"), ("LAMPWAY_HOME", _folder));

    static void AwaitLine(Running game, string words)
    {
        string? line;
        do
            line = game.Output.ReadLine();
        while (line?.Contains(words) == false);
        Assert.That(line, Is.Not.Null, $"It ended before it said '{words}': {game.LastWords}");
    }
}
