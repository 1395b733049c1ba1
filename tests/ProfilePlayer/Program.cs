// Simulates a player's whole career without a window, and saves three profiles of it in the given folder.

using Lampway;
using Lampway.Tests;

if (args is not [var folder])
{
    Console.Error.WriteLine("Usage: ProfilePlayer FOLDER");
    return 2;
}

var host = new BlindHost();
var playing = Directory.CreateTempSubdirectory("career").FullName;
// The career is played in a temporary folder with a fixed seed, so the random draws don't change
// from run to run.
var world = Startup.NewWorld(host, SettingsStore.Open(playing, host), seed: 1);
Startup.StartServices(world);
var career = new Career(host);

// Brings the profile up to date on day 0, before the first one is kept.
career.OpenWorldMap();
Keep("new");
career.PlayUntil(() => BaseUser.Instance.InfoData.CheckUnlockMap(10));
Keep("mid");
career.PlayUntil(() => Career.IsFinished);
Keep("finished");

world.Dispose();
Directory.Delete(playing, recursive: true);
return 0;

void Keep(string name)
{
    // An error reported during play stops the program before a faulty profile is written.
    if (host.Reports.Find(it => it.How == Severity.Error) is { What: { } error })
        throw new InvalidOperationException(error);

    // The copy is made from the file on disk, so the settings must be saved first.
    world.Settings.Save();
    File.Copy(Path.Combine(playing, "settings.txt"), Path.Combine(Directory.CreateDirectory(folder).FullName, $"{name}.txt"), overwrite: true);
    Console.WriteLine($"{name}: day {career.Day}");
}
