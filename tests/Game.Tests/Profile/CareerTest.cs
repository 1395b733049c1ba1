using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

/// <summary>Base of tests on a real disk with a profile from <c>Careers</c>, which <see cref="Career"/> has played. They stand for real players' profiles.</summary>
public abstract class CareerTest : ProfileTest
{
    protected string Folder { get; private set; } = null!;

    protected string SettingsFile => Path.Combine(Folder, "settings.txt");

    /// <summary>The server's database as JSON, the format of older versions, which it still reads. Set it only while no game is running.</summary>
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

    /// <summary>The player's latest backup, compressed. Null if there is none.</summary>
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

    /// <summary>Starts the game with one of the profiles, on its last day, an hour after it was saved at noon.</summary>
    protected void Continue(string career, ContentFiles? files = null)
    {
        File.Copy(FileOf(career), SettingsFile, overwrite: true);
        Host.DataFolder = Folder;
        Host.Utc = (long)JObject.Parse(SettingsStore.Open(Folder, Host).Get("daily_data", ""))["4"]! - 11 * Hour;
        StartFromDisk(files);
    }

    /// <summary>Ends the game, and starts it again with only what is on the disk.</summary>
    protected void StartFromDisk(ContentFiles? files = null)
    {
        var utc = Host.Utc;
        World.Dispose();
        World = Startup.NewWorld(Host, SettingsStore.Open(Folder, Host), seed: 1, files);
        Host.Utc = utc;
        StartServices();
        World.Step(1);   // until the server has told the time
    }

    /// <summary>Ends the game, so that a test can change its files.</summary>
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

    /// <summary>Waits for a reply of the backend, which comes only when the data is on the disk.</summary>
    protected void AwaitAnswer(Func<bool> hasCome)
    {
        for (var tries = 0; !hasCome(); tries++)
        {
            Assert.That(tries, Is.LessThan(150), "No answer comes");
            Player.Step(.1f);
            AwaitDisk();
        }
    }

    /// <summary>Restores a backup as the player does. True if the callback was called.</summary>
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

    /// <summary>Returns every value in the profile as a line with its path, so that a difference shows where it is.</summary>
    protected static string[] Members(string? cloudText = null) =>
        [.. JObject.Parse(cloudText ?? User.GetDataCloud()).Descendants().OfType<JValue>().Select(value => $"{value.Path} = {value}").Order()];
}
