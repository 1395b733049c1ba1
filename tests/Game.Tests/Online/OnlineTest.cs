namespace Lampway.Tests;

/// <summary>A game whose backend a test can set, and give files.</summary>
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

    /// <summary>Before the backend is first asked for.</summary>
    protected string UseDataFolder() => Host.DataFolder ??= Directory.CreateTempSubdirectory("lampway").FullName;

    /// <inheritdoc cref="UseDataFolder"/>
    protected void WriteDataFile(string name, string text) => File.WriteAllText(Path.Combine(UseDataFolder(), name), text);
}
