namespace Lampway.Tests;

/// <summary>Tests the database in which the local backend stores its data.</summary>
public class LocalDatabaseTests : OnlineTest
{
    static LocalDatabase Database => Backend.Get<LocalDatabase>();

    string FilePath => Path.Combine(UseDataFolder(), "database.db");

    [Test]
    public void What_belongs_together_is_there_after_a_restart_and_goes_with_all_that_lies_below()
    {
        UseDataFolder();
        Database.Set(new Dictionary<string, string?> { ["boards/1/a"] = "x", ["boards/1/b"] = "Tom\ud83d", ["boards/10/a"] = "y", ["boards"] = "'); DROP TABLE leaf; --" });
        Database.Set("boards/1", null);
        Restart();

        Assert.That(Database.Below("boards"), Is.EquivalentTo(new Dictionary<string, string> { [""] = "'); DROP TABLE leaf; --", ["/10/a"] = "y" }));
    }

    [Test]
    public void A_disk_that_refuses_is_told_once_and_gets_its_due_with_the_next_change()
    {
        var obstacle = Directory.CreateDirectory($"{FilePath}-journal");   // SQLite writes each change there first, and can't if it is a folder
        Assert.That(() => Database.Set("a", "1").Wait(), Throws.Exception);
        Assert.That(() => Database.Set("b", "1").Wait(), Throws.Exception);
        Tick(2);
        ExpectReport("database.db", "can't be written");

        obstacle.Delete();
        Database.Set("c", "1").Wait();
        Restart();
        Assert.That(Database.Below("").Keys, Is.SupersetOf(new[] { "a", "b", "c" }));
    }

    [Test]
    public void A_file_that_is_no_database_is_kept_aside([Values] bool isThereAtTheStart)
    {
        const string Strange = "a file that is long enough to be taken for a database, but is none at all, as everybody can see who reads it to its end";
        if (isThereAtTheStart)
            File.WriteAllText(FilePath, Strange);
        UseDataFolder();
        _ = Database;
        File.WriteAllText(FilePath, Strange);

        Database.Set("a", "1").Wait();
        Tick();
        if (isThereAtTheStart)
            ExpectReport("database.db", "starts without");

        Assert.That(File.ReadAllText($"{FilePath}.damaged-1"), Is.EqualTo(Strange));
        Restart();
        Assert.That(Database.Find("a"), Is.EqualTo("1"));
    }

    [Test]
    public void Another_database_that_takes_its_place_is_kept_aside_and_not_adopted()
    {
        UseDataFolder();
        Database.Set("signed-in", "tom").Wait();
        File.Copy(FilePath, $"{FilePath}.of-tom");
        Database.Set("signed-in", "mira").Wait();
        File.Move($"{FilePath}.of-tom", FilePath, overwrite: true);
        File.SetLastWriteTimeUtc(FilePath, DateTime.UnixEpoch);

        Database.Set("a", "1").Wait();
        Restart();
        Assert.That((Database.Find("signed-in"), File.Exists($"{FilePath}.found-1")), Is.EqualTo(("mira", true)));
    }

    /// <summary>This happens on a full disk, or if the game is killed while it converts the old file.</summary>
    [Test]
    public void A_database_whose_first_writing_was_cut_off_still_takes_the_old_file_over()
    {
        WriteDataFile("database.json", """{ "purchases/7": "paid gems" }""");
        File.WriteAllText(FilePath, "");
        Assert.That(Database.Find("purchases/7"), Is.EqualTo("paid gems"));
    }

    [Test]
    public void A_database_that_is_deleted_under_the_game_is_written_whole_again([Values] bool changes)
    {
        UseDataFolder();
        Database.Set("a", "1").Wait();
        File.Delete(FilePath);
        if (changes)
            Database.Set("b", "2").Wait();
        Restart();
        Assert.That(Database.Find("a"), Is.EqualTo("1"));
        Assert.That(Database.Find("b"), Is.EqualTo(changes ? "2" : null));
    }

    [Test]
    public void What_the_disk_brings_late_joins_what_was_set_meanwhile()
    {
        UseDataFolder();
        Database.Set(new Dictionary<string, string?> { ["old"] = "1", ["new"] = "1" }).Wait();
        Restart();
        using var gate = new ManualResetEventSlim();
        World.Disk.Do(gate.Wait, "");

        Database.Set("new", "2");
        gate.Set();
        AwaitDisk();

        Assert.That(Database.Find("old"), Is.EqualTo("1"));
        Assert.That(Database.Find("new"), Is.EqualTo("2"));
    }

    [Test]
    public void Of_all_purchases_the_latest_are_kept_and_those_not_yet_granted_also_with_the_clock_set_back()
    {
        for (var purchase = 0; purchase <= LocalDatabase.MostNotes; purchase++)
            Database.Set($"{LocalStore.Purchases}{LocalDatabase.NewKey()}", $"finished {purchase}");
        Host.Utc -= 86400;
        Database.Set($"{LocalStore.Purchases}{LocalDatabase.NewKey()}", "paid gems");
        Database.Set("a", "1");

        Assert.That(Database.Below(LocalStore.Purchases).Values, Has.Count.EqualTo(LocalDatabase.MostNotes + 1).And.Some.EqualTo("paid gems"));
    }

    [Test]
    public void Of_the_notes_on_backups_the_latest_are_kept_whoever_made_them()
    {
        foreach (var player in (string[])["tom", "ann"])
        {
            for (var backup = 0; backup < LocalDatabase.MostNotes; backup++)
            {
                var entry = $"{FirebaseRDB.Descriptions}/{player}/{LocalDatabase.NewKey()}";
                Database.Set(new Dictionary<string, string?> { [$"{entry}/description"] = "", [$"{entry}/create-time"] = "" });
                Tick();
            }
        }

        Assert.That(Database.Below($"{FirebaseRDB.Descriptions}/").Keys, Has.Count.EqualTo(2 * LocalDatabase.MostNotes).And.All.StartsWith("ann/"));
    }

    [Test]
    public void The_database_of_older_versions_moves_over_with_account_and_backup()
    {
        WriteDataFile("database.json", """{ "account/id": "tom1", "account/signed-in": "True", "users-backup/tom1": "packed", "purchases/7": "paid gems" }""");
        _ = Server;
        Tick(2);
        AwaitDisk();
        Tick(2);

        Assert.That(Backend.Get<ISignIn>().CurrentUser?.UserId, Is.EqualTo("tom1"));
        Assert.That(Backend.Get<LocalBackups>().All().Result.Single().Data, Is.EqualTo("packed"));
        Assert.That(Database.Below("").Keys, Is.EquivalentTo(new[] { "accounts/tom1", "signed-in", "purchases/7" }));
    }
}
