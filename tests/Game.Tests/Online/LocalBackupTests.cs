namespace Lampway.Tests;

/// <summary>Backups on a stick, and who may see them.</summary>
public class LocalBackupTests : CareerTest
{
    static LocalBackend Server => LocalBackend.Current;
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

    [Test]
    public void Only_a_backup_that_this_device_knows_is_replaced_by_itself()
    {
        Assert.That(Save(BackUpType.AUTO), Is.True);
        StartFromDisk();
        Assert.That(Save(BackUpType.AUTO), Is.True, "after a restart");

        // Another machine has played on with the same account, and bought much.
        User.MoneyData.Ruby += 50000;
        var other = StringCompressor.CompressString(User.GetDataCloud());
        User.MoneyData.Ruby -= 50000;
        Backup = other;
        Assert.That(Save(BackUpType.AUTO), Is.False);
        Assert.That(Backup, Is.EqualTo(other));

        FoundBackup.Know(FoundBackup.MarkOf(other));
        Assert.That(Save(BackUpType.MANUAL), Is.True, "he was asked");
        Assert.That(Save(BackUpType.AUTO), Is.True);

        Server.AnswerSeconds = .5f;
        Assert.That(Save(BackUpType.MANUAL, meanwhile: () => Backup = other), Is.False, "it came while this one was on its way");
        Assert.That(Backup, Is.EqualTo(other), "it came while this one was on its way");
        ExpectReport("has yet to see another one");
    }

    [Test]
    public void One_that_is_gone_for_a_moment_is_not_written_over()
    {
        Save(BackUpType.AUTO);
        var file = Directory.GetFiles(BackupFolder).Single();
        File.Move(file, $"{file}.on-its-way");   // as synchronisers do
        Assert.That(Save(BackUpType.AUTO), Is.False);
        Assert.That(Directory.GetFiles(BackupFolder, "*.lampway"), Is.Empty);

        File.Move($"{file}.on-its-way", file);
        Assert.That(Save(BackUpType.AUTO), Is.True);
    }

    [TestCase(null)]
    [TestCase("")]
    [TestCase("half of what was written")]
    [TestCase("""{"Lampway":1,"Account":"another","Time":1,"Data":"x","Record":{}}""")]
    public void Who_agrees_to_replace_a_backup_that_is_gone_or_damaged_has_one_at_once_or_hears_that_it_failed(string? left)
    {
        Save(BackUpType.MANUAL);
        Lose();
        Answer("no");
        Assert.That(Backup, Is.Null);
        Assert.That(RestoreController.Instance.AskAgain(), Is.False, "once a run is enough");

        StartFromDisk();
        Answer("yes");
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate(LocalizeKey.SOCIAL_BACKUP_FINISH)));
        Assert.That(Backup, Is.Not.Null);
        Assert.That(Cloud.StrangeBackup, Is.Null);

        Lose();
        Answer("yes", meanwhile: () => Directory.Move(Stick, $"{Stick}-pulled-out"));
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate("server_message/2")));
        ExpectReport("backup can't be written");
        Assert.That(RestoreController.Instance.AskFirst(), Is.False, "He has answered, and may buy");
        Directory.Move($"{Stick}-pulled-out", Stick);
        Assert.That(Save(BackUpType.AUTO), Is.True, "The next one succeeds by itself");
        Assert.That(Backup, Is.Not.Null);

        void Lose()
        {
            foreach (var file in Directory.GetFiles(BackupFolder))
            {
                File.Delete(file);
                if (left != null)
                    File.WriteAllText(file, left);
            }
        }

        void Answer(string button, Action? meanwhile = null)
        {
            AwaitAnswer(RestoreController.Instance.AskAgain);
            Settle();
            meanwhile?.Invoke();
            Press(button);
            AwaitAnswer(() => !Scenes.IsShowLoading());
            Settle();
        }
    }

    [Test]
    public void What_lies_under_his_name_and_cant_be_read_is_not_written_over()
    {
        var file = Path.Combine(Directory.CreateDirectory(BackupFolder).FullName, $"keeper-{Id}.lampway");
        File.WriteAllText(file, "half of what another machine has written");

        Assert.That(Save(BackUpType.MANUAL), Is.True);

        Assert.That(File.ReadAllText(file), Is.EqualTo("half of what another machine has written"));
        Assert.That(Directory.GetFiles(BackupFolder), Has.Length.EqualTo(2));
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

        Assert.That(Backend.Get<LocalBackups>().All().Result.Select(it => it.Account), Is.EqualTo(new[] { Id }));
        Assert.That(BaseUser.Parse(StringCompressor.DecompressString(Backup!))!.MoneyData.Ruby, Is.EqualTo(User.MoneyData.Ruby));
        Assert.That(strange.Index().Select(it => File.ReadAllText(Path.Combine(BackupFolder, $"{it.Index}.lampway"))), Is.EqualTo(strange));
    }

    /// <summary>A synchroniser that finds two versions keeps both, and an unreadable file may become whole again.</summary>
    [Test]
    public void What_comes_into_the_folder_later_is_shown_though_it_is_older_and_only_until_he_has_chosen()
    {
        Save(BackUpType.MANUAL);
        var own = Directory.GetFiles(BackupFolder).Single();
        var from = Path.Combine(Folder, "from another machine");
        var gems = User.MoneyData.Ruby;
        User.MoneyData.Ruby += 120;
        Backup = StringCompressor.CompressString(User.GetDataCloud());
        File.Move(own, from);
        User.MoneyData.Ruby = gems;
        FoundBackup.Know("");
        Assert.That(Save(BackUpType.AUTO), Is.True);

        File.Copy(from, Path.Combine(BackupFolder, "conflict.lampway"));
        Assert.That(Save(BackUpType.AUTO), Is.False);
        Assert.That(Cloud.StrangeBackup?.Profile?.Gems, Is.EqualTo(gems + 120));

        FoundBackup.Know(Cloud.StrangeBackup!.Mark);
        Assert.That(Save(BackUpType.AUTO), Is.True);
        StartFromDisk();
        World.Settings.Delete(PlayerPrefsConstants.KNOWN_BACKUP);
        FoundBackup.Know(FoundBackup.MarkOf(Backup));
        Assert.That(Save(BackUpType.AUTO), Is.True, "on any machine");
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
        Backend.Get<LocalBackups>().Write("another", 1, "packed", []).Wait();
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { ["users/another/username"] = "Tom", ["users-log/1/uid"] = "another" });

        database.Read(path, it => read = it);
        database.Update(new Dictionary<string, string?> { [$"users/{Id}/username"] = "Mira", [$"{path}/username"] = "Mira" }, it => isWritten = it);
        AwaitAnswer(() => read != null && isWritten != null);

        Assert.That(read!.Value.Status, Is.EqualTo(ReplyStatus.PermissionDenied));
        if (path != "users-log")   // to which everybody may add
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

    /// <summary>Null if nobody was told how it went.</summary>
    bool? Save(BackUpType type, Action? meanwhile = null)
    {
        bool? isSaved = null;
        Cloud.SaveToCloud(type, "test", it => isSaved = it);
        meanwhile?.Invoke();
        for (var tries = 0; tries < 10; tries++)
        {
            Player.Step(.1f);
            AwaitDisk();
        }
        return isSaved;
    }
}
