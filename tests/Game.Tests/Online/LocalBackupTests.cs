using System.Diagnostics;

namespace Lampway.Tests;

/// <summary>Tests backups in a folder such as one on a memory stick, and who may read them.</summary>
public class LocalBackupTests : CareerTest
{
    static FirebaseRDB Cloud => FirebaseRDB.Instance;
    static string Id => Auth.Instance.GetUserId();

    string Stick => Path.Combine(Folder, "stick");
    string BackupFolder => Path.Combine(Stick, "Lampway");

    [SetUp]
    public void BeginSignedIn()
    {
        Directory.CreateDirectory(Stick);
        File.WriteAllText(Path.Combine(Folder, "backend.json"), """{ "backupFolder": "stick/Lampway" }""");
        Continue("mid");
        SignIn();
    }

    /// <summary>Another machine has continued with the same account.</summary>
    [Test]
    public void What_others_have_backed_up_stays_beside_it_and_is_brought_home_whenever_he_likes()
    {
        Save(BackUpType.AUTO);
        var gems = User.MoneyData.Ruby;
        foreach (var more in (int[])[120, 350])
        {
            User.MoneyData.Ruby = gems + more;
            Backup = StringCompressor.CompressString(User.GetDataCloud());
        }
        User.MoneyData.Ruby = gems;

        StartFromDisk();
        foreach (var type in (BackUpType[])[BackUpType.AUTO, BackUpType.MANUAL, BackUpType.AUTO])
            Assert.That(Save(type), Is.True);
        Assert.That(GemsInBackups(), Is.EquivalentTo([gems, gems, gems + 350, gems + 120]), "The player's own last backup but one should be kept, too");

        User.MoneyData.Ruby = gems + 7;   // this is in no backup yet
        foreach (var wanted in (double[])[gems + 120, gems + 350, gems + 7])
        {
            RestoreController.Instance.Restore(null);
            AwaitAnswer(() => Player.Sees("backup/choose"));
            for (var leafed = 0; Player.Find<RequirePopupBackupScene>().backup.gems.text != $"{wanted}"; leafed++)
            {
                Assert.That(leafed, Is.LessThan(9));
                Press("next");
            }
            Press("backup/choose");
            AwaitAnswer(() => User.MoneyData.Ruby == wanted);
            Player.Step(1);
        }
    }

    /// <summary>A program that synchronises folders may remove a backup before it brings the next one, or bring only half of that.</summary>
    [TestCase(null)]
    [TestCase("")]
    [TestCase("half of what was written")]
    public void If_the_last_one_is_gone_or_damaged_the_one_before_it_counts_until_it_is_whole(string? left)
    {
        var gems = User.MoneyData.Ruby;
        foreach (var more in (int[])[1, 2, 3])
        {
            User.MoneyData.Ruby = gems + more;
            Save(BackUpType.MANUAL);
        }
        var last = Directory.GetFiles(BackupFolder).Single(file => File.ReadAllText(file).Contains(Backup!.Replace("+", "\\u002B")));
        var text = File.ReadAllText(last);
        File.Delete(last);
        if (left != null)
            File.WriteAllText(last, left);
        Assert.That(GemsInBackups(), Is.EqualTo([gems + 2]));

        File.WriteAllText(last, text);
        Assert.That(GemsInBackups(), Is.EqualTo([gems + 3, gems + 2]));
        Assert.That(Directory.GetFiles(BackupFolder), Has.Length.EqualTo(2));
    }

    /// <summary>If the storage of a program that synchronises folders is full, it passes on deletions but no new files.</summary>
    [Test]
    public void One_that_is_older_than_a_day_stays()
    {
        var gems = User.MoneyData.Ruby;
        for (var day = 0; day < 3; day++)
        {
            foreach (var hour in (int[])[1, 2, 3])
            {
                User.MoneyData.Ruby = gems + 10 * day + hour;
                Save(BackUpType.AUTO);
                Host.Sleep(TimeSpan.FromHours(1));
            }
            Host.Sleep(TimeSpan.FromDays(1.5));
        }

        Assert.That(GemsInBackups(), Is.EqualTo([gems + 23, gems + 22, gems + 13]));
    }

    /// <summary>A machine that wasn't used knows only its own last backup, which was deleted long ago. The others must still recognise it.</summary>
    [Test]
    public void A_machine_that_stood_still_is_known_after_any_number_of_backups()
    {
        var stand = KnownBackups.NewId();
        KnownBackups.Add(stand, deeds: "");
        for (var backup = 0; backup < 1000; backup++)
        {
            KnownBackups.Add(KnownBackups.NewId(), deeds: "");
            KnownBackups.Tidy([]);
        }

        Assert.That((new BackupIds(KnownBackups.Past).Hold(stand), KnownBackups.Past.Length), Is.EqualTo((true, 1)));
    }

    [Test]
    public void A_progress_of_which_something_was_lost_takes_no_backup_away()
    {
        Save(BackUpType.AUTO);
        var whole = Backup;
        SavedGameWatch.NoteDamage("info", isRescued: false);
        for (User.MoneyData.Ruby = 1; User.MoneyData.Ruby < 4; User.MoneyData.Ruby++)
            Save(BackUpType.AUTO);

        Assert.That(Backend.Get<LocalBackups>().All().Result[1].Data, Is.EqualTo(whole));
    }

    /// <summary>Older versions recognised a backup by its data, and wrote a single file that all machines shared.</summary>
    [Test]
    public void The_one_file_of_older_versions_is_gone_on_from_and_left_alone()
    {
        var data = StringCompressor.CompressString(User.GetDataCloud());
        var file = Path.Combine(Directory.CreateDirectory(BackupFolder).FullName, $"keeper-{Id}.lampway");
        File.WriteAllText(file, $$"""{"Lampway":1,"Account":"{{Id}}","Time":{{long.MaxValue / 2 - 1}},"Data":"{{data}}","Record":{},"Past":null}""");
        Assert.That(Backup, Is.EqualTo(data));

        KnownBackups.Add(Backend.Get<LocalBackups>().All().Result.Single().Id!, deeds: "");
        User.MoneyData.Ruby++;
        for (var backup = 0; backup < 30; backup++)
            Save(BackUpType.AUTO);

        Assert.That(Backup, Is.Not.EqualTo(data));
        Assert.That(Directory.GetFiles(BackupFolder), Has.Length.EqualTo(3).And.Contain(file));
    }

    /// <summary>One machine, whose clock is a day ahead, has deleted the account. Another one doesn't know that yet.</summary>
    [Test]
    public void Who_has_deleted_his_account_is_found_again_only_where_he_has_played_on()
    {
        Save(BackUpType.AUTO);
        var backups = Backend.Get<LocalBackups>();
        backups.Write(new(LocalBackups.Format, Id, (long)World.Clock.Utc + Day, Data: "", [])).Wait();
        Assert.That(Backup, Is.Empty);
        Assert.That(Directory.GetFiles(BackupFolder), Has.Length.EqualTo(1));

        Save(BackUpType.AUTO);
        Assert.That(Backup, Is.Not.Empty);
    }

    [Test]
    public void Without_its_stick_a_backup_fails_and_makes_no_folder_in_its_name()
    {
        Directory.Delete(Stick);

        Assert.That((Save(BackUpType.MANUAL), Directory.Exists(Stick)), Is.EqualTo(((bool?)false, false)));
        Tick();
        ExpectReport("backup can't be written");
    }

    [Test]
    public void Of_several_copies_the_latest_counts_and_what_is_no_backup_is_left_alone()
    {
        Save(BackUpType.MANUAL);
        var first = Directory.GetFiles(BackupFolder).Single();
        File.Copy(first, Path.Combine(BackupFolder, "Mira (copy of May).lampway"));
        string[] strange = ["", "{", "[1]", "null", """{"Lampway":1,"Account":"../../settings","Time":1,"Data":"x","Record":{}}""", """{"Lampway":2,"Account":"newer"}"""];
        foreach (var (number, text) in strange.Index())
            File.WriteAllText(Path.Combine(BackupFolder, $"{number}.lampway"), text);

        Player.Step(5);
        User.MoneyData.Ruby += 5;
        Save(BackUpType.MANUAL);

        Assert.That(GemsInBackups(), Is.EqualTo([User.MoneyData.Ruby, User.MoneyData.Ruby - 5]));
        Assert.That(strange.Index().Select(it => File.ReadAllText(Path.Combine(BackupFolder, $"{it.Index}.lampway"))), Is.EqualTo(strange));
        Assert.That(Path.Combine(BackupFolder, "Mira (copy of May).lampway"), Does.Exist);
    }

    [Test, Platform("Linux")]
    public void A_pipe_among_the_backups_holds_nobody()
    {
        Save(BackUpType.MANUAL);
        Process.Start("mkfifo", [Path.Combine(BackupFolder, "pipe.lampway")]).WaitForExit();   // reading a pipe waits until somebody writes to it

        Assert.That(GemsInBackups(), Is.EqualTo([User.MoneyData.Ruby]));
    }

    [TestCase("users/another")]
    [TestCase("users-backup/another")]
    [TestCase("users-log")]
    [TestCase("accounts")]
    [TestCase("")]
    public void No_account_sees_or_changes_another_ones_record(string path)
    {
        var database = Backend.Get<IRealtimeDatabase>();
        var read = default(Reply<DataSnapshot>?);
        var isWritten = default(bool?);
        Backend.Get<LocalBackups>().Write(new(LocalBackups.Format, "another", 1, "packed", [])).Wait();
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { ["users/another/username"] = "Tom", ["users-log/1/uid"] = "another" });

        database.Read(path, it => read = it);
        database.Update(new Dictionary<string, string?> { [$"users/{Id}/username"] = "Mira", [$"{path}/username"] = "Mira" }, it => isWritten = it);
        AwaitAnswer(() => read != null && isWritten != null);

        Assert.That(read!.Value.Status, Is.EqualTo(ReplyStatus.PermissionDenied));
        if (path != "users-log")   // everybody may write there
            Assert.That((isWritten, Backend.Get<LocalDatabase>().Find($"users/{Id}/username")), Is.EqualTo(((bool?)false, (string?)null)));
    }

    [Test]
    public void A_watcher_hears_of_each_change_until_it_leaves()
    {
        List<string?> heard = [];
        var watcher = Backend.Get<IRealtimeDatabase>().Watch($"users/{Id}", it => heard.Add(it.Text("rank")));
        foreach (var rank in (string[])["2", "3", "4"])
        {
            Backend.Get<LocalDatabase>().Set($"users/{Id}/rank", rank);
            Player.Step(.2f);
            if (rank == "3")
                watcher.Dispose();
        }

        Assert.That(heard, Is.EqualTo(new[] { "2", "3" }));
        Assert.That(Cloud.currUserTournament.rank, Is.EqualTo(4));
    }

    /// <summary>Returns the gems in all backups that count, the latest first.</summary>
    static List<double> GemsInBackups() => [.. Backend.Get<LocalBackups>().All().Result.Select(it => FirebaseRDB.SummaryOf(it.Data)!.Gems)];

    /// <summary>Makes a backup. False if that failed; null if there was no reply.</summary>
    bool? Save(BackUpType type)
    {
        bool? isSaved = null;
        Cloud.SaveToCloud(type, "test", it => isSaved = it);
        for (var tries = 0; tries < 10; tries++)
        {
            Player.Step(.1f);
            AwaitDisk();
        }
        return isSaved;
    }
}
