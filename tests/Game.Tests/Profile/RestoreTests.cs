using System.Text;
using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

public class RestoreTests : CareerTest
{
    const string Failed = LocalizeKey.SOCIAL_BACKUP_DAMAGED;

    static LocalDatabase Database => Backend.Get<LocalDatabase>();

    string Notice => Player.Find<NotifyPopupScene>().lbText.text;

    [SetUp]
    public void BeginSignedIn()
    {
        Continue("mid");
        SignIn();
        LookElsewhere();
    }

    [TestCase("abc", 3)]
    [TestCase("", 0)]
    [TestCase("Ða 😀", 8)]
    public void A_packed_text_begins_with_its_length_in_bytes(string text, int bytes)
    {
        var packed = StringCompressor.CompressString(text);

        Assert.That(Convert.FromBase64String(packed)[..4], Is.EqualTo(new byte[] { (byte)bytes, 0, 0, 0 }));
        Assert.That(StringCompressor.DecompressString(packed), Is.EqualTo(text));
    }

    static readonly TestCaseData<Func<string, string>, string>[] BadBackups =
    [
        new(_ => "", LocalizeKey.SOCIAL_DATA_EMPTY) { TestName = "{m}(deleted)" },
        new(_ => "no Base64!", Failed) { TestName = "{m}(no Base64)" },
        new(_ => "AAA=", Failed) { TestName = "{m}(two bytes)" },
        new(text => WithLength(text, -1), Failed) { TestName = "{m}(negative length)" },
        new(text => WithLength(text, int.MaxValue), Failed) { TestName = "{m}(huge length)" },
        new(text => WithLength(text + "more", Encoding.UTF8.GetByteCount(text)), Failed) { TestName = "{m}(longer than it says)" },
        new(text => Pack(text)[..400], Failed) { TestName = "{m}(cut short)" },
        new(text => Pack(text).Remove(200, 4).Insert(200, "AAAA"), Failed) { TestName = "{m}(spoiled stream)" },
        new(_ => Pack("""{"i":{},"mo":{},"IsDataLoaded":true}"""), Failed) { TestName = "{m}(no progress)" },
        new(text => Pack(text.Replace("\"mo\":", "\"gone\":")), Failed) { TestName = "{m}(no wallet)" },
        new(text => Pack(text.Replace("\"cm\":{", "\"cm\":{\"l\":\"high\",")), Failed) { TestName = "{m}(one bad section)" },
        new(text => Pack(text.Replace("\"mo\":{", "\"mo\":{},\"gone\":{")), Failed) { TestName = "{m}(one section empty)" },
    ];

    [TestCaseSource(nameof(BadBackups))]
    public void A_bad_backup_changes_nothing_here_or_in_the_cloud_and_says_so(Func<string, string> spoil, string notice)
    {
        var backup = spoil(User.GetDataCloud());
        Backup = backup;
        Earn(7);
        var before = Members();

        Assert.That(Restore(), Is.False);

        Assert.That(Notice, Is.EqualTo(LocalizeUtils.GetText(notice)));
        if (notice == Failed)
            ExpectReport("[CLOUD]", "stays as it was");
        Assert.That(Members(), Is.EqualTo(before));
        Assert.That(Backup, Is.EqualTo(backup));
        StartFromDisk();
        Assert.That(Members(), Is.EqualTo(before));
    }

    [Test]
    public void A_restore_that_fails_halfway_is_taken_back()
    {
        var backup = JObject.Parse(User.GetDataCloud());
        Earn(7);
        User.SettingData.OnMusic = 0;
        User.SettingData.BatterySave = 1;
        var user = User;
        var before = Members();
        BaseData.Instance.SetLocalData([new UpgradeItemData(CSVReader.Read(new TextFile("stars.csv", $"level_0,level_1\n{int.MaxValue},1"))[0])], LocalDataType.TowerUpgradeStar);

        // These stars cause an error only in the last step, after everything has been written.
        backup["i"]!["up"]![0]!["l"] = 2;
        Assert.That(User.SetDataFromCloud(backup.ToString()), Is.False);

        ExpectReport("can't be loaded into the game");
        Assert.That(User, Is.SameAs(user));
        Assert.That(Host.FrameRate, Is.EqualTo(30));
        Assert.That(Members(), Is.EqualTo(before));
        StartFromDisk();
        Assert.That(Members(), Is.EqualTo(before));
        Assert.That(User.SettingData.OnMusic, Is.Zero);
    }

    [Test]
    public void Without_a_backup_or_an_answer_nothing_changes_and_a_late_answer_is_ignored([Values] bool hasBackup)
    {
        if (hasBackup)
        {
            BackUp();
            LocalBackend.Current.AnswerSeconds = Patience.Seconds + 3;
        }
        Earn(7);
        var before = Members();

        Assert.That(Restore(), Is.False);

        Assert.That(Notice, Is.EqualTo(hasBackup ? LocalizeUtils.GetText(LocalizeKey.SOCIAL_BACKUP_OUT_OF_REACH) : "ID cant found"));
        World.Step(5);
        Assert.That(Members(), Is.EqualTo(before));
    }

    [Test]
    public void After_a_restore_that_was_cut_off_the_next_one_works()
    {
        BackUp();
        Earn(7);
        RestoreController.Instance.Restore(null);
        AwaitAnswer(() => Front == SceneNameConstants.BACKUP_COMPARE);
        LocalBackend.Current.IsOnline = false;
        Press("backup/choose");
        Player.Step(3);
        LocalBackend.Current.IsOnline = true;

        Assert.That(Restore());
    }

    [Test]
    public void The_old_profile_cant_be_saved_over_the_restored_one_and_the_device_keeps_what_is_its_own()
    {
        BackUp();
        var gems = User.MoneyData.Ruby;
        var oldWallet = User.MoneyData;
        var restores = 0;
        EventManager.OnRestoreData += () => restores++;
        User.SettingData.Language = LanguageType.de;
        User.TutorialData.ClearData();
        User.TutorialData.AddCompletedGroupId(AnyTutorialConstants.DIALOG_DAENA_10);
        User.TutorialData.AddStackSaveData();
        Earn(7);

        Assert.That(Restore());
        Assert.That((Notice, restores), Is.EqualTo((LocalizeUtils.GetText(LocalizeKey.SOCIAL_RESTORE_FINISH), 1)));
        Assert.That(User.SettingData.Language, Is.EqualTo(LanguageType.de));
        oldWallet.AddStackSaveData();
        StartFromDisk();

        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));
        Assert.That(User.TutorialData.CheckStepComplete(AnyTutorialConstants.DIALOG_DAENA_10));
        Assert.That(User.TutorialData.CheckStepComplete(AnyTutorialConstants.FOCUS_BUTTON_TOURNAMENT), Is.False);
    }

    [TestCase("Mira", "Mira")]
    [TestCase("Tom", null)]
    public void Others_learn_the_name_that_a_restore_brings_back_if_it_is_another(string inBackup, string? told)
    {
        User.UserInfoData.name = inBackup;
        BackUp();
        User.UserInfoData.name = "Tom";

        Assert.That(Restore());

        Assert.That(Database.Find($"users/{Auth.Instance.GetUserId()}/username"), Is.EqualTo(told));
    }

    [Test]
    public void Restores_are_limited_by_the_day_whatever_the_backup_says_and_two_taps_are_one()
    {
        LockScene.Instance.LimitRestore = 2;
        BackUp();
        var backup = Backup!;
        Assert.That(Restore(answer: "device/choose"), Is.False);

        for (var count = 1; count <= 2; count++)
        {
            Backup = backup;
            RestoreController.Instance.Restore(null);
            Restore();
            World.Step(3);
            Assert.That((User.Daily.BackupRestore.number_restore, Manager.GetCurrentScreen()), Is.EqualTo((count, "")));
        }

        RestoreController.Instance.Restore(null);
        Settle();
        Assert.That(Notice, Is.EqualTo(LocalizeUtils.GetText(LocalizeKey.MAX_NUMBER)));
    }

    /// <summary>The backup is from yesterday. Its day ends when it is restored, unless the server hasn't told the time yet.</summary>
    [TestCase(true, 0)]
    [TestCase(false, 3)]
    public void What_was_backed_up_and_restored_counts_until_the_first_midnight_after_a_new_start(bool isTimeKnown, int backups)
    {
        User.Daily.BackupRestore.SetNumberBackUp(3);
        BackUp();
        var backup = Backup;
        Host.Sleep(TimeSpan.FromDays(1));
        File.WriteAllText(Path.Combine(Folder, "backend.json"), isTimeKnown ? "{}" : """{ "answers": false }""");
        StartFromDisk();
        LocalBackend.Current.Answers = true;
        Backup = backup;

        Assert.That(Restore());
        AssertCounted(backups, restores: 1);
        Host.Sleep(TimeSpan.FromDays(1));
        AssertCounted(backups, restores: 1);

        World.Step(1);
        StartFromDisk();
        Host.Sleep(TimeSpan.FromDays(1));
        AssertCounted(backups: 0, restores: 0);

        static void AssertCounted(int backups, int restores)
        {
            SyncClock();
            User.Daily.RefreshData();
            Assert.That(User.Daily.BackupRestore.number_backup, Is.EqualTo(backups));
            Assert.That(User.Daily.BackupRestore.number_restore, Is.EqualTo(restores));
        }
    }

    [TestCase(true, LocalizeKey.REQUIRE_INTERNET)]
    [TestCase(false, LocalizeKey.SOCIAL_NOT_AUTHETICATE)]
    public void A_backup_needs_an_account_and_a_connection(bool isSignedIn, string notice)
    {
        if (!isSignedIn)
            Auth.Instance.LogOutUser();
        Tick(2);
        LocalBackend.Current.IsOnline = false;

        Assert.That(User.Daily.BackupRestore.CheckCanBackup(), Is.False);
        Settle();
        Assert.That(Notice, Is.EqualTo(LocalizeUtils.GetText(notice)));
    }

    [Test]
    public void Backups_come_by_themselves_every_ten_seconds_at_most_and_never_of_a_profile_that_isnt_loaded()
    {
        var gems = User.MoneyData.Ruby;
        void EarnMore()
        {
            Earn(1);
            User.AutoSaveToCloud("test");
        }
        double GemsInCloudAfter(float seconds)
        {
            World.Step(seconds);
            return (double)JObject.Parse(StringCompressor.DecompressString(Backup!))["mo"]!["g"]! - gems;
        }

        EarnMore();
        Assert.That(GemsInCloudAfter(3), Is.EqualTo(1));
        EarnMore();
        Assert.That(GemsInCloudAfter(7.5f), Is.EqualTo(1));
        EarnMore();
        Assert.That(GemsInCloudAfter(1), Is.EqualTo(3));

        bool? isSaved = null;
        BaseUser.ResetData();
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test", it => isSaved = it);
        Assert.That(isSaved, Is.False);
    }

    [TestCase(BackUpType.AUTO, null)]
    [TestCase(BackUpType.MANUAL, false)]
    public void Without_an_account_no_backup_is_made_and_only_who_has_asked_for_it_hears_so(BackUpType type, bool? answer)
    {
        Auth.Instance.LogOutUser();
        Tick(2);

        bool? isSaved = null;
        FirebaseRDB.Instance.SaveToCloud(type, "test", it => isSaved = it);
        Assert.That(isSaved, Is.EqualTo(answer));
    }

    [Test]
    public void A_profile_without_map_3_isnt_backed_up_and_takes_the_next_ones_turn()
    {
        var third = User.InfoData.GetMap(ConfigStatics.REQUIRED_MAP_TO_BACK_UP)!;
        var star = third.Star;
        third.Star = 0;
        User.AutoSaveToCloud("too soon");
        third.Star = star;
        User.AutoSaveToCloud("at once");
        World.Step(1);
        Assert.That(Backup, Is.Null);
    }

    /// <summary>Even if this device hasn't read the record yet, the name in it must stay.</summary>
    [Test]
    public void Others_learn_with_each_backup_what_the_player_owns([Values] bool isRecordRead)
    {
        var record = $"users/{Auth.Instance.GetUserId()}";
        Database.Set($"{record}/username", "Mira");
        World.Step(.5f);
        if (!isRecordRead)
        {
            StartFromDisk();
            LookElsewhere();
        }
        Earn(7);
        User.AutoSaveToCloud("test");
        AwaitAnswer(() => Backup != null);
        World.Step(1);

        Assert.That((Database.Find($"{record}/gem"), Database.Find($"{record}/username")), Is.EqualTo((isRecordRead ? $"{User.MoneyData.Ruby}" : null, "Mira")));
    }

    [Test]
    public void Backups_dont_make_the_database_grow_for_ever()
    {
        for (var backup = 0; backup < 2 * LocalDatabase.MostNotes; backup++)
        {
            FirebaseRDB.Instance.SaveToCloud(BackUpType.AUTO, $"backup {backup}.");
            World.Step(.2f);
        }
        AwaitDisk();

        var database = Ledger;
        Assert.That(database.Split("backup ").Length - 1, Is.EqualTo(LocalDatabase.MostNotes));
        Assert.That(database, Does.Contain($"backup {2 * LocalDatabase.MostNotes - 1}."));
    }

    [Test]
    public void The_backup_after_a_victory_holds_what_the_quests_have_counted()
    {
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
        StartGameData.ChooseHeroes([(int)HeroType.Lucius]);
        Do(() => GamePlayUtils.PlayGame(canShowLoading: false));
        Player.StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.GAME_PLAY), atMost: 5);
        var before = Quests(User);

        GameController.Instance.UpdateUI(isVictory: true);
        AwaitAnswer(() => Backup != null);

        Assert.That(Quests(BaseUser.Parse(StringCompressor.DecompressString(Backup!))!), Is.EqualTo(Quests(User)).And.Not.EqualTo(before));

        static string Quests(BaseUser user) => RecordJson.Write(user.DailyQuestUserData) + RecordJson.Write(user.WeeklyQuestUserData);
    }

    [Test]
    public void A_backup_brings_no_command_along()
    {
        var backup = JObject.Parse(User.GetDataCloud());
        backup["sh"]!["012"] = JArray.Parse($"[{{'i':0,'q':1,'t':{(int)ItemType.ClearData}}}]");

        Assert.That(User.SetDataFromCloud(backup.ToString()));

        ExpectReport("ClearData", "only a gift code");
        Assert.That(User.MoneyData.Star, Is.Positive);
    }

    /// <summary>The player has a newer version on another machine. One section of the backup stands for what this version will know after its update.</summary>
    [Test]
    public void A_section_that_only_a_newer_version_knows_is_in_the_next_backup_and_is_read_after_the_update()
    {
        var backup = JObject.Parse(User.GetDataCloud());
        backup["pets"] = JObject.Parse("{'cat':1}");
        Assert.That(User.SetDataFromCloud(backup.ToString()));
        StartFromDisk();
        Assert.That($"{JObject.Parse(User.GetDataCloud())["pets"]}", Does.Contain("cat"));

        World.Settings.Set(PlayerPrefsConstants.SECTION_KEYS, """{"boats":"boat_data"}""");   // the newer version has run here, too
        World.Settings.Set("boat_data", """{"raft":1}""");
        World.Settings.Set(PlayerPrefsConstants.OTHER_SECTIONS, """{"pets":{"cat":1},"cm":{"l":4}}""");
        StartFromDisk();
        User.CrystalMine.SetLevel(5);
        StartFromDisk();

        Assert.That(User.CrystalMine.level, Is.EqualTo(5));
        Assert.That($"{JObject.Parse(User.GetDataCloud())["pets"]}{JObject.Parse(User.GetDataCloud())["boats"]}", Does.Contain("cat").And.Contain("raft"));
    }

    /// <summary>Replaces one value of each kind by the wrong value, one after the other.</summary>
    [Test]
    public void Whatever_a_member_holds_a_restore_fails_cleanly_or_gives_a_profile_that_plays([Values("null", "-2147483648", "2147483647", "-9223372036854775808", "[null]", "{}")] string value)
    {
        var sound = JObject.Parse(User.GetDataCloud());
        var places = sound.Descendants().Where(token => token is not JProperty).DistinctBy(ShapeOf).Select(token => token.Path).ToList();

        foreach (var place in places)
        {
            var backup = sound.DeepClone();
            backup.SelectToken(place)!.Replace(JToken.Parse(value));
            var before = User.GetDataCloud();

            Assert.That(() =>
            {
                if (User.SetDataFromCloud(backup.ToString()))
                    Play();
                else
                    Assert.That(User.GetDataCloud(), Is.EqualTo(before));
            }, Throws.Nothing, place);
            Assert.That(Host.Reports.Where(it => it.What.Contains("can't be played") || it.What.Contains("failed in")).Select(it => $"{it.Error}"), Is.Empty, place);
            Host.Reports.Clear();
        }

        static string ShapeOf(JToken token) => string.Join('/', token.AncestorsAndSelf().OfType<JProperty>()
            .Select(member => member.Value is JObject { Count: > 0 } entry && (entry.ContainsKey("t") || entry.ContainsKey("PromotionId")) ? "*" : member.Name)) + token.Type;
    }

    /// <summary>Searches for other backups, as the game does at each start and sign-in. It makes no automatic backup before that is answered.</summary>
    void LookElsewhere()
    {
        var isAnswered = false;
        RestoreController.Instance.LookElsewhere(() => isAnswered = true);
        AwaitAnswer(() => isAnswered);
    }

    static string Pack(string text) => StringCompressor.CompressString(text);

    static string WithLength(string text, int length) => Convert.ToBase64String([.. BitConverter.GetBytes(length), .. Convert.FromBase64String(Pack(text))[4..]]);

    static void Earn(int gems) => RewardUtils.AddData(new BaseItem(0, gems, ItemType.Ruby), isSaveData: true, "test");

    static void Play()
    {
        Career.CatchUp();
        QuestManager.Instance.ReadQuestData();
        _ = (User.InfoData.CheckCanUpgrade(), User.ShopData.GetCountNotifyBadge(), User.OfflineEventData.GetNumberCanReceive(), User.CrystalMine.GetSecondsToFullMineStorage());
        _ = (User.InfoData.Heroes.Sum(hero => hero.UpdatePointSkill()), User.Accessories.RuneData.GetRunes(), User.InfoData.GetListSkinNotUnlock());
    }
}
