namespace Lampway.Desktop.Tests;

public sealed class LogFileTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("lampway").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void It_tells_how_this_run_and_the_one_before_went_and_nothing_of_the_player()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        new LogFile(_folder).Finish("forgotten");
        new LogFile(_folder).Finish("first");
        var log = new LogFile(_folder);
        log.Add($"{home}/settings.txt, /media/{Environment.UserName}/stick, keeper@example.org, keeper-019a2b3c4d5e0012ab34.lampway, {Path.Combine(AppContext.BaseDirectory, "content.pack")}");
        log.Finish("second");

        Assert.That(Text(LogFile.OldName), Does.Contain("first").And.Not.Contain("forgotten"));
        Assert.That(Text(LogFile.Name), Does.Contain($"~/settings.txt, /media/~/stick, [hidden], [hidden].lampway, ~{Path.DirectorySeparatorChar}content.pack").And.Contain("second"));
    }

    [Test]
    public void What_fails_in_every_frame_neither_fills_the_disk_nor_hides_the_end()
    {
        var log = new LogFile(_folder);
        for (var frame = 0; frame < 500; frame++)
            log.Finish(new string('ä', 5000));
        log.Finish("the end");

        Assert.That(Directory.GetFiles(_folder).Sum(file => new FileInfo(file).Length), Is.InRange(LogFile.MostBytes, 2 * LogFile.MostBytes));
        Assert.That(Text(LogFile.Name), Does.EndWith("the end\n"));
    }

    [Test]
    public void A_disk_that_refuses_stops_nobody()
    {
        var noFolder = Path.Combine(_folder, "file");
        File.WriteAllText(noFolder, "");

        Assert.That(() => new LogFile(noFolder).Finish("unheard"), Throws.Nothing);
    }

    string Text(string name) => File.ReadAllText(Path.Combine(_folder, name));
}
