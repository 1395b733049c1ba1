using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

/// <summary>A game on a real disk, with one of the profiles in <c>Careers</c>. Those were played by <see cref="Career"/>, and stand for what players have.</summary>
public abstract class CareerTest : ProfileTest
{
    protected string Folder { get; private set; } = null!;

    protected string SettingsFile => Path.Combine(Folder, "settings.txt");

    /// <summary>What the server has on the disk, as the JSON that it takes over where there is no database. Write it only between two games.</summary>
    protected string Ledger
    {
        get
        {
            Dictionary<string, string> texts = [];
            if (File.Exists(Database))
            {
                using var connection = new SqliteConnection($"Data Source={Database};Pooling=False");
                connection.Open();
                using var command = connection.CreateCommand();
                command.CommandText = "SELECT path, text FROM leaf";
                using var rows = command.ExecuteReader();
                while (rows.Read())
                    texts[rows.GetString(0)] = rows.GetString(1);
            }
            return JsonConvert.SerializeObject(texts);
        }
        set
        {
            File.Delete(Database);
            File.WriteAllText(Path.Combine(Folder, "database.json"), value);
        }
    }

    /// <summary>The player's backup, packed. Null if there is none.</summary>
    protected static string? Backup
    {
        get => Backend.Get<LocalBackups>().All().Result.FirstOrDefault(it => it.Account == Auth.Instance.GetUserId())?.Data;
        set
        {
            var backups = Backend.Get<LocalBackups>();
            backups.Write(new(LocalBackups.Format, Auth.Instance.GetUserId(), Time: backups.All().Result.Select(it => it.Time + 1).DefaultIfEmpty().Max(), value!, [])).Wait();
        }
    }

    string Database => Path.Combine(Folder, "database.db");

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
    protected void Continue(string career, ContentFiles? files = null)
    {
        File.Copy(FileOf(career), SettingsFile, overwrite: true);
        Host.DataFolder = Folder;
        Host.Utc = (long)JObject.Parse(SettingsStore.Open(Folder, Host).Get("daily_data", ""))["4"]! - 11 * Hour;
        StartFromDisk(files);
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
        Auth.Instance.SignInGoogle();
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
        for (var tries = 0; !hasCome(); tries++)
        {
            Assert.That(tries, Is.LessThan(150), "No answer comes");
            Player.Step(.1f);
            AwaitDisk();
        }
    }

    /// <summary>Asks for a restore as the player does, and says whether its callback came.</summary>
    protected bool Restore(string answer = "backup/choose")
    {
        var isRestored = false;
        RestoreController.Instance.Restore(() => isRestored = true);
        AwaitServer();
        if (Front == SceneNameConstants.BACKUP_COMPARE)
        {
            Player.Screen.Tap(answer);
            AwaitServer();
        }
        return isRestored;

        void AwaitServer()
        {
            Settle();
            AwaitAnswer(() => !Manager.IsShowLoading());
            Settle();
        }
    }

    /// <summary>Every member of the profile, one a line, so that a difference names its place.</summary>
    protected static string[] Members(string? cloudText = null) =>
        [.. JObject.Parse(cloudText ?? User.GetDataCloud()).Descendants().OfType<JValue>().Select(value => $"{value.Path} = {value}").Order()];
}
