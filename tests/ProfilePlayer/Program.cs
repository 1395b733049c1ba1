// Plays with a profile on the disk, without a window.
//   trade FOLDER     buys something in every tick and prints how often it has, until a test kills it
//   careers FOLDER   plays a career from its first start to its end, and leaves three profiles of it there

using Lampway;
using Lampway.Tests;

switch (args)
{
    case ["trade", var folder]:
        Trade(folder);
        return 0;
    case ["careers", var folder]:
        Careers(folder);
        return 0;
    default:
        Console.Error.WriteLine("Usage: ProfilePlayer trade|careers FOLDER");
        return 2;
}

static void Trade(string folder)
{
    // If the test itself dies, nobody is left to kill this.
    _ = Task.Run(() =>
    {
        Console.In.ReadToEnd();
        Environment.Exit(0);
    });

    var host = new BlindHost();
    var world = Startup.NewWorld(host, SettingsStore.Open(folder, host), seed: 1);
    Startup.StartServices(world);
    world.Run(Trader.TradeInEveryTick());
    while (true)
    {
        world.Tick(Trader.TickSeconds);

        // No game time passes while the disk works, so what a kill may cost doesn't depend on this machine's speed.
        while (world.Settings.IsWriting)
            Thread.Sleep(1);
        Console.WriteLine(Trader.Counts()[0]);
    }
}

static void Careers(string folder)
{
    var (host, playing) = (new BlindHost(), Directory.CreateTempSubdirectory("career").FullName);
    var world = Startup.NewWorld(host, SettingsStore.Open(playing, host), seed: 1);
    Startup.StartServices(world);
    var career = new Career(host);

    career.OpenWorldMap();
    Keep("new");
    career.PlayUntil(() => BaseUser.Instance.InfoData.CheckUnlockMap(10));
    Keep("mid");
    career.PlayUntil(() => Career.IsFinished);
    Keep("finished");

    world.Dispose();
    Directory.Delete(playing, recursive: true);

    void Keep(string name)
    {
        if (host.Reports.Find(it => it.How == Severity.Error) is { What: { } error })
            throw new InvalidOperationException(error);

        world.Settings.Save();
        File.Copy(Path.Combine(playing, "settings.txt"), Path.Combine(Directory.CreateDirectory(folder).FullName, $"{name}.txt"), overwrite: true);
        Console.WriteLine($"{name}: day {career.Day}");
    }
}
