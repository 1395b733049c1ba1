namespace Lampway.Tests;

/// <summary>Base of tests that change the backend's settings and files.</summary>
public abstract class OnlineTest : GameTest
{
    protected static LocalBackend Server => LocalBackend.Current;

    [TearDown]
    public void RemoveDataFolder()
    {
        if (Host.DataFolder == null)
            return;

        World.Dispose();
        Directory.Delete(Host.DataFolder, recursive: true);
    }

    /// <summary>Gives the game a temporary data folder. Must be called before the backend is first used.</summary>
    protected string UseDataFolder() => Host.DataFolder ??= Directory.CreateTempSubdirectory("lampway").FullName;

    /// <summary>Writes a file into the game's temporary data folder. Must be called before the backend is first used.</summary>
    protected void WriteDataFile(string name, string text) => File.WriteAllText(Path.Combine(UseDataFolder(), name), text);
}
