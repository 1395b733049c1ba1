using System.Text;

namespace Lampway.Desktop.Tests;

/// <summary>Starts and ends the real game as a player does, with its own data folder.</summary>
public sealed class StartAndEndTests : IDisposable
{
    static readonly string Game = typeof(Options).Assembly.Location;

    readonly string _folder = Directory.CreateTempSubdirectory("lampway").FullName;

    /// <summary>The data folder as a relative path, which players may use too. The game must turn it into a full one.</summary>
    string FolderFromHere => Path.GetRelativePath(".", _folder);

    [SetUp]
    public void NeedDisplay() =>
        Assert.That(!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null, "These tests need a display; ./test starts a virtual one");

    public void Dispose()
    {
        Directory.Delete(_folder, recursive: true);
        File.Delete($"{_folder}.lock");   // left behind by a game that was killed
    }

    [Test]
    public void A_second_start_touches_nothing_says_why_and_ends_by_itself()
    {
        using var first = FolderLock.Take(_folder);
        var before = Directory.GetFiles(_folder);
        using var second = Start("dotnet", Game, "--size", "1280x720");

        var (code, errors) = second.End();
        Assert.That(code, Is.EqualTo((int)ExitCode.AlreadyRunning));
        Assert.That(errors, Does.Match($"^.* already running .*{_folder}.*\n$"));
        Assert.That(second.Output.ReadToEnd(), Is.Empty, "The log belongs in its file, not on the terminal");
        Assert.That(Directory.GetFiles(_folder), Is.EqualTo(before));
    }

    [Test]
    public void A_game_that_cant_save_ends_without_a_question_when_the_system_asks_it_to()
    {
        using var disk = new RefusingDisk(_folder);
        using var game = Start();
        AwaitLine(game, "first screen");

        game.AskToEnd();

        var (code, errors) = game.End();
        Assert.That((ExitCode)code, Is.EqualTo(ExitCode.Fine));
        Assert.That(errors, Does.Match("Error: .* may be lost"));
    }

    [Test, Platform("Linux")]
    public void A_game_whose_terminal_is_closed_ends_in_good_order()
    {
        using var terminal = Start("env", "--default-signal=HUP", "script", "--quiet", "--command", $"dotnet '{Game}' --size 1280x720 --test-build", "/dev/null");
        AwaitLine(terminal, "first screen");

        terminal.Kill();

        Assert.That(SpinWait.SpinUntil(IsFolderFree, Hung.After), "The game goes on after its terminal was closed");
        Assert.That(File.ReadAllText(Path.Combine(_folder, LogFile.Name)), Does.Contain("in good order"));
    }

    [Test]
    public void Damage_to_the_games_own_files_is_told_at_the_start()
    {
        var program = CopyProgram();
        var pack = Path.Combine(program, PackedContent.FileName);
        var files = Startup.Files.List("", "").Concat(Startup.Files.List(ContentFiles.Built, ""))
            .Where(path => Path.GetExtension(path) is not (".webp" or ".jpg" or ".ogg"));   // the game can start without pictures and sounds
        PackedContent.Write(pack, [.. files.Select(path => (path, Startup.Files.OnDisk(path)!)), ("not needed yet", Game)]);
        using (var file = File.OpenWrite(pack))
        {
            file.Seek(-1, SeekOrigin.End);
            file.WriteByte(0xFF);
        }

        using var game = Start("dotnet", Path.Combine(program, Path.GetFileName(Game)), "--size", "1280x720");

        Assert.That(game.End().Errors, Does.Contain("not needed yet is damaged"));
    }

    [Test]
    public void A_saved_game_that_cant_be_read_is_named_and_no_other_begun()
    {
        var file = Path.Combine(_folder, "settings.txt");
        File.CreateSymbolicLink(file, file);

        using var game = Start();

        var (code, errors) = game.End();
        Assert.That(code, Is.EqualTo((int)ExitCode.Failed), errors);
        Assert.That(errors, Does.StartWith($"{file} can't be read"));
        Assert.That(Directory.GetFiles(_folder, "settings*"), Is.EqualTo(new[] { file }));
    }

    [Test, Platform("Linux")]
    public void On_a_Linux_that_is_too_old_a_box_says_so_in_the_players_language()
    {
        var program = CopyProgram();
        var library = Directory.GetFiles(program, "libSDL2-2.0.so.0", SearchOption.AllDirectories).Single();
        File.WriteAllText(library, File.ReadAllText(library, Encoding.Latin1).Replace("GLIBC_2.", "GLIBC_9."), Encoding.Latin1);
        var box = Path.Combine(program, "zenity");
        var said = Path.Combine(_folder, "said");
        File.WriteAllText(box, $"#!/bin/sh\necho \"$@\" >'{said}'");
        using (var change = new Running("chmod", ["+x", box]))
            change.End();

        using var game = new Running("dotnet", [Path.Combine(program, Path.GetFileName(Game))], ("LAMPWAY_HOME", _folder), ("LC_ALL", "de_DE.UTF-8"),
            ("PATH", $"{program}:{Environment.GetEnvironmentVariable("PATH")}"), ("LD_LIBRARY_PATH", Path.GetDirectoryName(library)));

        Assert.That(game.End().Code, Is.EqualTo((int)ExitCode.Failed));
        Assert.That(File.ReadAllText(said), Does.Contain(TextTable.Of(Startup.Files, "de")!.Find("failure/system")));
    }

    string CopyProgram()
    {
        var program = Path.Combine(_folder, "program");
        using var copy = new Running("cp", ["-a", AppContext.BaseDirectory, program]);
        copy.End();
        return program;
    }

    Running Start(string program, params string[] arguments) => new(program, arguments, ("ALSOFT_DRIVERS", "none"), ("LAMPWAY_HOME", FolderFromHere));

    // Only a test build writes its log to the terminal, where these tests wait for certain lines. Without any option, a failure would open a message
    // box that nobody here could close.
    Running Start() => Start("dotnet", Game, "--size", "1280x720", "--test-build");

    bool IsFolderFree()
    {
        using var free = FolderLock.Take(_folder);
        return free != null;
    }

    static void AwaitLine(Running game, string words)
    {
        string? line;
        do
            line = game.Output.ReadLine();
        while (line?.Contains(words) == false);
        Assert.That(line, Is.Not.Null, $"The game ended before it said '{words}': {game.LastWords}");
    }
}
