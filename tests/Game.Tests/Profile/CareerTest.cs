using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

/// <summary>A game on a real disk, with one of the profiles in <c>Careers</c>. Those were played by <see cref="Career"/>, and stand for what players have.</summary>
public abstract class CareerTest : ProfileTest
{
    protected string Folder { get; private set; } = null!;

    protected string SettingsFile => Path.Combine(Folder, "settings.txt");

    protected static RootScene Manager => RootScene.Instance;

    [SetUp]
    public void MakeFolder() => Folder = Directory.CreateTempSubdirectory("career").FullName;

    [TearDown]
    public void RemoveFolder()
    {
        World.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    protected static string FileOf(string career) => Path.Combine(AppContext.BaseDirectory, "Profile", "Careers", $"{career}.txt");

    /// <summary>Starts the game with that profile, on its last day of play, an hour after the noon at which it was left.</summary>
    protected void Continue(string career)
    {
        File.Copy(FileOf(career), SettingsFile, overwrite: true);
        Host.DataFolder = Folder;
        Host.Utc = (long)JObject.Parse(SettingsStore.Open(Folder, Host).Get("daily_data", ""))["4"]! - 11 * Hour;
        StartFromDisk();
    }

    /// <summary>Ends the game, and starts it with nothing but what is on the disk.</summary>
    protected void StartFromDisk(ContentFiles? files = null)
    {
        var utc = Host.Utc;
        World.Dispose();
        World = Startup.NewWorld(Host, SettingsStore.Open(Folder, Host), seed: 1, files);
        Host.Utc = utc;
        StartServices();
        World.Step(1);   // the server tells its time
    }

    /// <summary>Its files can be tampered with from here on.</summary>
    protected void EndGame()
    {
        World.Dispose();
        World = NewWorld(Files);
    }

    protected void SignIn()
    {
        Auth.Instance.SignInAnoymous();
        AwaitAnswer(() => Auth.IsUserLoggedIn);
    }

    protected void BackUp()
    {
        bool? isSaved = null;
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test", it => isSaved = it);
        AwaitAnswer(() => isSaved == true);
    }

    /// <summary>The backend answers when the disk has what it was told.</summary>
    protected void AwaitAnswer(Func<bool> hasCome)
    {
        Player.Step(.5f);
        AwaitDisk();
        Player.StepUntil(hasCome, atMost: 1);
    }

    /// <summary>Asks for a restore as the player does, and says whether its callback came.</summary>
    protected bool Restore(string answer = "yes")
    {
        var isRestored = false;
        RestoreController.Instance.Restore(() => isRestored = true);
        Settle();
        Player.Screen.Tap(answer);
        Settle();
        Player.StepUntil(() => !Manager.IsShowLoading(), atMost: Patience.Seconds + 1);
        Settle();
        return isRestored;
    }

    /// <summary>Every member of the profile, one a line, so that a difference names its place.</summary>
    protected static string[] Members(string? cloudText = null) =>
        [.. JObject.Parse(cloudText ?? User.GetDataCloud()).Descendants().OfType<JValue>().Select(value => $"{value.Path} = {value}").Order()];
}
