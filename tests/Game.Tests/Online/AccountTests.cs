namespace Lampway.Tests;

public class AccountTests : AccountTest
{
    const string Mira = "mira01";

    [Test]
    public void Two_share_a_computer_and_each_finds_his_own_road_again()
    {
        User.SettingData.OnMusic = 0;
        User.SettingData.Language = LanguageType.de;
        SignInAsNew("btnLogin", "  Mira ");
        var mira = Auth.Instance.GetUserId();
        Assert.That(Player.Find<Text>("NameUserlb").text, Is.EqualTo("Mira"));
        WinMaps(5);
        PressAll("btnLogout", "yes");
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);
        Assert.That(Stars, Is.Zero);
        Assert.That(Auth.IsUserLoggedIn, Is.False);
        Assert.That(User.UserInfoData.name, Is.Empty);
        Assert.That(StarsOfBackup(mira), Is.EqualTo(15));
        Assert.That(User.SettingData.OnMusic, Is.Zero);
        Assert.That(World.Language, Is.EqualTo("de"));
        Assert.That(World.Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0), Is.EqualTo(1));

        PressAll("settingButton", "account");
        SignInAsNew("btnLogin", "Tom Ato", "newPlayer");
        WinMaps(2);
        PressAll("btnLogout", "yes");
        Player.StepUntil(() => !Auth.IsUserLoggedIn && Front == Title, atMost: 3);

        PressAll("settingButton", "account", "btnLogin");
        Player.Screen.Tap("accountrow[0]");
        Player.StepUntil(() => Stars == 15, atMost: 3);
        Player.Step(4);
        Assert.That((Front, User.UserInfoData.name, Auth.Instance.GetUserId()), Is.EqualTo((Title, "Mira", mira)));
    }

    [Test]
    public void After_a_sign_out_whoever_plays_next_begins_with_the_prologue()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        PressAll("btnLogout", "yes");
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);

        Press("play");
        Player.StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.GAME_PLAY), atMost: 5);
        Assert.That((StartGameData.IsStory, Auth.IsUserLoggedIn), Is.EqualTo((true, false)));
    }

    [TestCase(.1f)]
    [TestCase(7, Description = "the answer comes when somebody else is playing")]
    public void After_a_sign_out_nobody_is_asked_about_the_last_players_backup(float answerSeconds)
    {
        ComeHomeWith(mapsHere: 1, mapsInBackup: 3);
        LocalBackend.Current.AnswerSeconds = answerSeconds;
        RestoreController.Instance.LookElsewhere();
        LocalBackend.Current.AnswerSeconds = .1f;
        PressAll("btnLogout", "yes");
        Player.StepUntil(() => Front == Title, atMost: 3);

        OpenAccount();
        PressAll("btnLogin", "newPlayer");
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 1);
        Player.Step(1);
        LeaveAll();
        WinMaps(5);
        Player.Step(answerSeconds);
        ComeToQuietMap();
        Player.Step(1);
        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void Who_picks_the_wrong_name_closes_the_question_and_all_is_as_it_was()
    {
        PutBackup(Mira, "Mira", mapsWon: 1);
        WinMaps(3);
        OpenAccount();
        PressAll("btnLogin", "accountrow", $"{SceneNameConstants.BACKUP_COMPARE}/close");
        Player.Step(1);

        Assert.That(Auth.IsUserLoggedIn, Is.False);
        Assert.That(User.UserInfoData.name, Is.Empty);
        Assert.That((Stars, StarsOfBackup(Mira)), Is.EqualTo((9, 3)));
        Assert.That(Player.Sees("btnLogin"));
    }

    [Test]
    public void Who_restores_gets_the_backup_that_he_was_shown_however_long_he_thinks()
    {
        ComeHomeWith(mapsHere: 5, mapsInBackup: 3);
        Press("btnLoad");
        User.AutoSaveToCloud("a battle was won just before");
        Player.Step(15);
        Press("backup/choose");
        Player.StepUntil(() => Stars == 9, atMost: 2);
    }

    [Test]
    public void A_name_that_a_guest_has_typed_is_not_given_to_whom_he_picks_by_mistake()
    {
        PutBackup(Mira, "Mira", mapsWon: 1);
        Do(() => Scenes.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME));
        Player.Screen.Tap("inputField");
        Player.Type("Brother");
        PressAll("ok", "signIn", "accountrow");
        Player.Step(3);

        Assert.That(Backend.Get<LocalDatabase>().Find($"users/{Mira}/username"), Is.EqualTo("Mira"));
    }

    [Test]
    public void What_a_guest_has_achieved_goes_to_nobody_else([Values] bool playsOnWithIt)
    {
        PutBackup(Mira, "Mira", mapsWon: 1);
        WinMaps(3);
        SocialManager.Instance.Achievements.UnlockAchievement("clearance_sale");
        OpenAccount();
        PressAll("btnLogin", "accountrow", playsOnWithIt ? "device/choose" : "backup/choose");
        Player.Step(3);

        Assert.That(Backend.Get<LocalDatabase>().Below("achievements/").ContainsKey($"{Mira}/clearance_sale"), Is.EqualTo(playsOnWithIt));
        Assert.That(Backend.Get<LocalDatabase>().Below("achievements/device/"), Is.Empty);
    }

    [TestCase("Ana", null)]
    [TestCase("   Ana    ", null)]
    [TestCase("Anaïs", "Anaïs")]
    [TestCase("<b>Mira</b>", null)]
    [TestCase("Twenty letters, more", "Twenty letters, more")]
    public void A_name_has_four_letters_or_more_and_no_marks_and_stays(string typed, string? kept)
    {
        SignIn();
        Do(() => Scenes.PopUpOnce(SceneNameConstants.TOURNAMENT_SET_NAME));
        Player.Screen.Tap("inputField");
        Player.Type(typed);
        PressAll("country", "fr", "ok");
        Player.Step(1);

        Assert.That(Player.Sees("inputField"), Is.EqualTo(kept == null));
        Assert.That(Backend.Get<LocalDatabase>().Find($"users/{Auth.Instance.GetUserId()}/username") ?? "", Is.EqualTo(kept ?? ""));
        World.Step(1);
        StartAgain();
        Assert.That(User.UserInfoData.name, Is.EqualTo(kept ?? ""));
        Assert.That(User.UserInfoData.country, kept == null ? Is.Not.EqualTo("fr") : Is.EqualTo("fr"));
    }

    [Test]
    public void Names_from_a_strangers_file_are_cut_to_their_place_and_mark_nothing()
    {
        PutBackup(Mira, $"<color=red>{new string('W', 5000)}\n", mapsWon: 1, time: long.MaxValue, star: int.MaxValue);
        for (var keeper = 0; keeper < 9; keeper++)
            PutBackup($"keeper{keeper}", "<>", mapsWon: 2);
        WinMaps(1);
        OpenAccount();
        Press("btnLogin");
        Player.StepUntil(() => Player.Sees("accountrow"), atMost: 1);

        Assert.That(Player.Find<AccountRow>().nameLb.text, Is.EqualTo("color=redWWWWWWWWWWW"));
        Look();
        Press("accountrow[9]");
        Player.StepUntil(() => Auth.Instance.GetUserId() == "keeper8", atMost: 1);

        LeaveAll();
        User.UserInfoData.name = $"<color=red>{new string('W', 5000)}";
        ComeToQuietMap();
        Assert.That(Player.Find<UserInfoUI>().nameLb.text, Does.StartWith("color=red").And.EndWith("…"));
        Look();
    }

    [Test]
    public void Who_shares_his_name_knows_himself_by_his_backup()
    {
        PutBackup(Mira, "Mira", mapsWon: 5, time: 31 * Day);
        PutBackup("mira02", "Mira", mapsWon: 2, time: 30 * Day);
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { ["accounts/mira03"] = "", ["users/mira03/username"] = "Mira" });
        OpenAccount();
        Press("btnLogin");

        Assert.That(PlayersToChoose().Select(row => $"{row.progress.text} {row.day.text}"), Is.EqualTo(["Maps won: 5 01/02/1970", "Maps won: 2 31/01/1970", "This account has no backup. "]));
        Look();
    }

    [Test]
    public void A_sign_in_that_comes_too_late_leaves_nobody_to_choose()
    {
        PutBackup(Mira, "Mira", mapsWon: 1);
        OpenAccount();
        Press("btnLogin");
        PlayersToChoose();
        Server.AnswerSeconds = Patience.Seconds + 1;
        Press("newPlayer");
        Player.Step(Patience.Seconds + 2);
        Server.AnswerSeconds = .1f;

        Press("btnLogin");
        Assert.That(PlayersToChoose(), Has.Count.EqualTo(1));
    }

    [TestCase("btnSave")]
    [TestCase("btnLogout")]
    public void Nobody_is_asked_which_backup_shall_stay(string button)
    {
        ComeHomeWith(mapsHere: 1, mapsInBackup: 3);

        PressAll(button, "yes");
        Player.Step(2);

        Assert.That(Backend.Get<LocalBackups>().All().Result.Select(it => FirebaseRDB.SummaryOf(it.Data)!.Maps), Is.EqualTo([1, 3]));
    }

    [TestCase(5, 3, true, false)]
    [TestCase(5, 3, false, true)]
    [TestCase(5, 5, false, false, Description = "it is the same progress")]
    [TestCase(0, 3, false, false)]
    public void Who_signs_in_is_asked_if_his_backup_comes_from_elsewhere_and_he_has_something_to_lose(int mapsHere, int mapsInBackup, bool isKnown, bool isAsked)
    {
        PutBackup(Mira, "Mira", mapsInBackup);
        WinMaps(mapsHere);
        OpenAccount();
        if (isKnown)
            HoldBackup(Mira);

        PressAll("btnLogin", "accountrow");
        Player.Step(3);

        Assert.That(Front, isAsked ? Is.EqualTo(SceneNameConstants.BACKUP_COMPARE) : Is.Not.EqualTo(SceneNameConstants.BACKUP_COMPARE));
        Assert.That(Stars, Is.EqualTo(mapsHere == 0 ? 9 : 15));
    }

    /// <summary>The player has played on two machines, and neither continued from the other's backup.</summary>
    [Test]
    public void Whose_progress_has_parted_chooses_once_and_finds_the_rest_among_his_backups()
    {
        PutBackup(Mira, "Mira", mapsWon: 5, time: 1);
        PutBackup(Mira, "Mira", mapsWon: 4, time: 2);
        OpenAccount();
        PressAll("btnLogin", "accountrow", "backup/choose");
        Player.StepUntil(() => Stars == 15, atMost: 2);
        Player.StepUntil(() => Player.Sees("play"), atMost: 6);

        OpenAccount();
        PressAll("btnLogout", "yes");
        Player.StepUntil(() => !Auth.IsUserLoggedIn && Front == Title, atMost: 3);
        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Stars == 15, atMost: 2);
        Assert.That(Backend.Get<LocalBackups>().All().Result.Select(it => FirebaseRDB.SummaryOf(it.Data)!.Maps), Has.Member(4));
    }

    [Test]
    public void Who_has_paid_before_his_first_victory_is_asked_too()
    {
        PutBackup(Mira, "Mira", mapsWon: 3);
        User.ShopData.AddNumberBuyIAP(1, revenue: 1);
        OpenAccount();
        PressAll("btnLogin", "accountrow", "device/choose");
        Player.Step(1);
        Assert.That(Stars, Is.Zero);
    }

    /// <summary>Offers that appeared and a mine that was finished overnight don't count as played. An evening at a feast does.</summary>
    [TestCase(0, true, false)]
    [TestCase(0, false, false, Description = "it comes while he is on the map")]
    [TestCase(1, true, true)]
    public void Who_plays_by_turns_on_two_machines_is_only_asked_if_he_has_played_on_both(int snowflakes, bool isAtStart, bool isAsked)
    {
        PutBackup(Mira, "Mira", mapsWon: 3);
        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 2);
        Player.Step(4);
        User.SettingData.OnMusic = 0;
        PutBackup(Mira, "Mira", mapsWon: 5, time: Day, past: KnownBackups.Last!.Value.Id);
        User.ShopData.StarterPackData.FirstOpened = true;
        User.CrystalMine.SetLevel(2);
        User.EventData.ChristmasEventData.Currency += snowflakes;
        RestoreController.Instance.LookElsewhere();
        Player.Step(1);
        LeaveAll();
        if (isAtStart)
            Press("play");

        ComeToQuietMap();
        Player.Step(3);
        Assert.That(Front == SceneNameConstants.BACKUP_COMPARE, Is.EqualTo(isAsked));
        Assert.That((Stars, User.SettingData.OnMusic), Is.EqualTo((isAsked ? 9 : 15, 0)));
    }

    /// <summary>The disk with the backups was asleep, and answers only when the player has already clicked to begin.</summary>
    [Test]
    public void Who_has_played_on_elsewhere_finds_that_however_soon_he_leaves_the_title()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        PutBackup(Mira, "Mira", mapsWon: 5, time: Day, past: KnownBackups.Last!.Value.Id);
        var backups = Backend.Get<LocalBackups>().All().Result;
        Restart();
        foreach (var backup in backups)
            Backend.Get<LocalBackups>().Write(backup).Wait();
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { [$"accounts/{Mira}"] = "", ["signed-in"] = Mira });
        World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        Startup.Start(World);
        Player.Step(.5f);
        Server.AnswerSeconds = 8;
        Player.Step(4);
        Server.AnswerSeconds = .1f;

        Do(Scenes.CloseAllPopUp);
        Press("play");
        Player.StepUntil(() => Scenes.StackScreenBottom() == SceneNameConstants.WORLD_MAP, atMost: 8);
        Assert.That(Stars, Is.EqualTo(15));
    }

    /// <summary>The player signs out on a machine that is behind. That makes another backup of the older progress.</summary>
    [Test]
    public void Nobody_is_asked_about_an_old_progress_beside_the_one_that_goes_on_from_it()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        var past = KnownBackups.Past;
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        PutBackup(Mira, "Mira", mapsWon: 5, time: Day, past: past);
        PressAll("btnLogout", "yes");
        Player.StepUntil(() => !Auth.IsUserLoggedIn && Front == Title, atMost: 3);

        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Stars == 15, atMost: 3);
    }

    [Test]
    public void Who_leaves_the_question_open_hears_no_more_of_it_in_this_run_although_he_plays_on_elsewhere()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        var (first, third) = (BackupIds.Begin("a"), BackupIds.After(BackupIds.After(BackupIds.Begin("a"))));
        PutBackup(Mira, "Mira", mapsWon: 5, time: Day, backup: first);
        LeaveAll();
        ComeToQuietMap();
        Press($"{SceneNameConstants.BACKUP_COMPARE}/close");

        PutBackup(Mira, "Mira", mapsWon: 6, time: 2 * Day, backup: third, past: BackupIds.After(first));
        Player.Step(25);
        Assert.That((Front, Stars), Is.EqualTo((SceneNameConstants.WORLD_MAP, 9)));
    }

    [Test]
    public void A_game_that_is_left_open_catches_up_whenever_he_comes_back_to_its_window()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        LeaveAll();
        foreach (var maps in (int[])[5, 6])
        {
            ComeToQuietMap();
            Player.Step(2);
            World.Suspend(true);
            PutBackup(Mira, "Mira", maps, time: maps * Day, past: KnownBackups.Past);
            World.Suspend(false);
            Player.StepUntil(() => Stars == 3 * maps, atMost: 2);
            Player.Step(2);
        }
    }

    /// <summary>The player has restored an earlier backup, but another machine goes on from the later one.</summary>
    [Test]
    public void Who_goes_back_to_an_earlier_backup_is_asked_before_the_later_one_returns()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        foreach (var gems in (int[])[500, 5])
        {
            User.MoneyData.Ruby = gems;
            FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
            Player.Step(1);
        }
        var past = KnownBackups.Past;
        PressAll("btnLoad", "backup/choose");
        Player.StepUntil(() => User.MoneyData.Ruby == 500, atMost: 3);
        Player.Step(1);
        PutBackup(Mira, "Mira", mapsWon: 5, time: Day, past: past);

        LeaveAll();
        ComeToQuietMap();
        Player.Step(2);
        Assert.That((Front, User.MoneyData.Ruby), Is.EqualTo((SceneNameConstants.BACKUP_COMPARE, 500)));
    }

    [TestCase(true, 12)]
    [TestCase(true, 12, true, Description = "he closes it from the task bar")]
    [TestCase(false, 9, Description = "nobody is held for it")]
    public void What_he_has_done_since_is_backed_up_before_the_window_closes(bool isOnline, int starsInBackup, bool isInBackground = false)
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        Assert.That(SavedGameWatch.LetsGo(), "The window should close at once if nothing has changed since the last backup");
        WinMaps(4);
        Server.IsOnline = isOnline;
        World.Suspend(isInBackground);

        Assert.That(SavedGameWatch.LetsGo(), Is.False);
        Player.StepUntil(() => Host.Requests.Contains("Quit"), atMost: 1.5f);

        Assert.That(SavedGameWatch.LetsGo());
        Assert.That(StarsOfBackup(Mira), Is.EqualTo(starsInBackup));
    }

    /// <summary>The map then asks whether to continue from the backup, which may contain more. Here the player closes that question.</summary>
    [Test]
    public void Whose_saved_game_was_damaged_stays_signed_in_whatever_he_answers()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        SavedGameWatch.NoteDamage("info", isRescued: true);
        WinMaps(2);
        LeaveAll();

        ComeToQuietMap();
        Press($"{SceneNameConstants.BACKUP_COMPARE}/close");
        Player.Step(1);
        Assert.That((Auth.IsUserLoggedIn, Stars, StarsOfBackup(Mira)), Is.EqualTo((true, 6, 9)));
    }

    /// <summary>The player may be killed there, and go on elsewhere. The account's screen stands for all that covers the map.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void What_he_gains_on_the_map_is_soon_backed_up_whatever_covers_it(bool isCovered)
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        LeaveAll();
        ComeToQuietMap();
        if (isCovered)
            OpenAccount();
        Player.Step(11);

        User.MoneyData.Ruby += 77;
        User.MoneyData.AddStackSaveData();
        Player.Step(12);

        Assert.That(FirebaseRDB.SummaryOf(Backend.Get<LocalBackups>().All().Result[0].Data)!.Gems, Is.EqualTo(User.MoneyData.Ruby));
    }

    /// <summary>What is lost here doesn't count as progress, so the backup doesn't differ from the damaged profile.</summary>
    [Test]
    public void A_damaged_game_takes_away_no_backup_that_holds_more()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        User.CrystalMine.SetLevel(7);
        FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
        Player.Step(1);
        User.CrystalMine.SetLevel(1);
        SavedGameWatch.NoteDamage("crystal_mine", isRescued: false);
        RestoreController.Instance.LookElsewhere();
        Player.Step(1);
        for (var backup = 0; backup < 4; backup++)
        {
            User.MoneyData.Ruby++;
            FirebaseRDB.Instance.SaveToCloud(BackUpType.MANUAL, "test");
            Player.Step(1);
        }

        var mines = Backend.Get<LocalBackups>().All().Result.Select(it => BaseUser.Parse(StringCompressor.DecompressString(it.Data))!.CrystalMine.level);
        Assert.That(mines, Has.Member(7));
    }

    [Test]
    public void Who_has_only_spent_his_first_gems_finds_what_he_has_bought_among_his_backups()
    {
        PutBackup(Mira, "Mira", mapsWon: 3);
        WinMaps(0);
        RewardUtils.AddData(new BaseItem((int)HeroType.Daena, 1, ItemType.Hero), isSaveData: true, "test");
        User.MoneyData.Ruby = 0;
        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Stars == 9, atMost: 3);
        Player.Step(1);

        Assert.That(Backend.Get<LocalBackups>().All().Result.Select(it => FirebaseRDB.SummaryOf(it.Data)!.Gems), Has.Member(0));
    }

    [Test]
    public void What_could_not_be_brought_home_waits_for_him_on_the_map()
    {
        ChooseBackupInVain(mapsHere: 2);
        RestoreController.Instance.LookElsewhere();   // the game does this at its start
        Player.Step(1);

        ComeToQuietMap();
        Press("backup/choose");
        Player.StepUntil(() => Stars == 15, atMost: 2);
    }

    [Test]
    public void Who_could_not_be_asked_is_asked_on_the_map_also_before_backups_begin()
    {
        PutBackup(Mira, "Mira", mapsWon: 3);
        WinMaps(2);
        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 1);
        Server.IsOnline = false;
        Player.Step(1);
        Server.IsOnline = true;
        LeaveAll();

        ComeToQuietMap();
        Player.Step(2);
        Do(Player.Find<WorldMapScene>().CheckAndShowRewardPopup);   // the map does this when the player returns to it
        Assert.That(Front, Is.EqualTo(SceneNameConstants.BACKUP_COMPARE));
    }

    /// <summary>A guest has signed in, but no search for the account's backups was answered. On the map, the next answer comes late or not at all.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void What_a_guest_has_done_reaches_no_account_before_he_has_chosen(bool isOnline)
    {
        PutBackup(Mira, "Mira", mapsWon: 3);
        WinMaps(5);
        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 1);
        Server.IsOnline = false;
        Player.Step(1);
        LeaveAll();

        (Server.IsOnline, Server.AnswerSeconds) = (isOnline, 4);
        ComeToQuietMap();
        Player.Step(2);
        User.AutoSaveToCloud("a battle is won");
        Player.Step(1);
        (Server.IsOnline, Server.AnswerSeconds) = (true, .1f);
        RestoreController.Instance.LookElsewhere();   // the map does this every 20 s
        Player.Step(4);
        Do(Player.Find<WorldMapScene>().CheckAndShowRewardPopup);   // the map does this when the player returns to it
        Press($"{SceneNameConstants.BACKUP_COMPARE}/close");
        Player.Step(1);

        Assert.That((Auth.IsUserLoggedIn, Stars, StarsOfBackup(Mira)), Is.EqualTo((false, 15, 9)));
    }

    /// <summary>A guest has chosen the account's progress, but his own couldn't be backed up before that, so it is still here.</summary>
    [Test]
    public void What_a_guest_could_not_leave_behind_stays_out_of_the_account()
    {
        ChooseBackupInVain(mapsHere: 4);

        ComeToQuietMap();
        Player.Step(3);
        Press($"{SceneNameConstants.BACKUP_COMPARE}/close");
        Player.Step(1);
        Assert.That((Auth.IsUserLoggedIn, Stars, StarsOfBackup(Mira)), Is.EqualTo((false, 12, 15)));
    }

    [TestCase("no", true)]
    [TestCase("yes", false)]
    public void Without_a_backup_only_who_will_lose_his_progress_can_sign_out(string answer, bool stays)
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        Press("btnLogout");
        Server.IsOnline = false;

        Press("yes");
        Player.StepUntil(() => Player.Describe().Contains(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_LOSE_PROGRESS)), atMost: 1);
        Press(answer);
        Player.Step(1);

        Assert.That(Auth.IsUserLoggedIn, Is.EqualTo(stays));
        Assert.That((Stars, StarsOfBackup(Mira)), Is.EqualTo((stays ? 9 : 0, 3)));
    }

    [TestCase(0)]
    [TestCase(1.1f, Description = "the backup that was on its way is just being written")]
    public void Who_deletes_his_account_leaves_nothing_here_and_no_backup(float secondsAfterBackup)
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        Press("btnDelete");
        Server.AnswerSeconds = 1;
        User.AutoSaveToCloud("a battle is won");
        Player.Step(secondsAfterBackup);

        Player.Screen.Tap("yes");
        Player.Step(6);

        Assert.That(Auth.IsUserLoggedIn, Is.False);
        Assert.That((Stars, StarsOfBackup(Mira)), Is.EqualTo((0, (int?)null)));
        Assert.That(Backend.Get<LocalDatabase>().Below($"users/{Mira}"), Is.Empty);
    }

    [Test]
    public void A_deletion_that_nobody_answers_leaves_all_as_it_was()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        Server.Answers = false;
        PressAll("btnDelete", "yes");
        Player.Step(Patience.Seconds + 1);
        Server.Answers = true;
        LeaveAll();

        User.AutoSaveToCloud("a battle is won");
        Player.StepUntil(() => StarsOfBackup(Mira) == 9, atMost: 1);
    }

    [TestCase("yes", true)]
    [TestCase("no", false)]
    public void Who_has_deleted_his_account_elsewhere_is_asked_on_the_map_and_loses_nothing(string answer, bool stays)
    {
        ComeHomeToDeletedAccount();
        Press(answer);
        Player.Step(2);
        Assert.That((Auth.IsUserLoggedIn, Stars, StarsOfBackup(Mira)), Is.EqualTo((stays, 9, stays ? 9 : (int?)null)));
    }

    [Test]
    public void Whose_deleted_account_is_out_of_reach_is_asked_again()
    {
        ComeHomeToDeletedAccount();
        Server.IsOnline = false;
        Press("no");
        Player.Step(1);
        Server.IsOnline = true;
        Do(Scenes.CloseAllPopUp);

        Do(Player.Find<WorldMapScene>().CheckAndShowRewardPopup);   // the map does this when the player returns to it
        Press("no");
        Player.Step(2);
        Assert.That((Auth.IsUserLoggedIn, StarsOfBackup(Mira)), Is.EqualTo((false, (int?)null)));
    }

    [Test]
    public void Who_plays_on_when_his_deletion_comes_through_loses_nothing()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        Server.AnswerSeconds = Patience.Seconds + 1;
        PressAll("btnDelete", "yes");
        Player.Step(Patience.Seconds + .2f);
        Server.AnswerSeconds = .1f;
        LeaveAll();
        WinMaps(5);
        Player.StepUntil(() => StarsOfBackup(Mira) == null, atMost: 2);

        User.AutoSaveToCloud("a battle is won");
        Player.Step(15);
        Assert.That((Auth.IsUserLoggedIn, Stars, StarsOfBackup(Mira)), Is.EqualTo((true, 15, 15)));
    }

    [TestCase(null, "btnLogin")]
    [TestCase(null, "btnDelete", "yes")]
    [TestCase("server_message/2", "btnSave", "yes")]
    public void Of_what_the_server_fails_to_do_only_a_backup_is_spoken_of(string? notice, params string[] way)
    {
        if (way[0] == "btnLogin")
            OpenAccount();
        else
            ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        PressAll(way[..^1]);
        Player.Screen.Tap(way[^1]);
        Server.IsOnline = false;
        Player.Step(1.5f);

        Assert.That(World.First<NotifyPopupScene>()?.lbText.text, Is.EqualTo(notice == null ? null : World.Translate(notice)));
        Assert.That(Scenes.IsShowLoading(), Is.False);
    }

    static readonly string[][] Ways =
    [
        ["btnLogin", "accountrow"],
        ["setName", "ok"],
        ["btnSave", "yes"],
        ["btnLoad"],
        ["btnLogout", "yes"],
        ["btnDelete", "yes"],
    ];

    /// <summary>For every step of every way, the server stops replying or disconnects at that moment.</summary>
    static IEnumerable<TestCaseData> Cuts() =>
        from way in Ways
        from step in Enumerable.Range(0, way.Length)
        from isSilent in new[] { true, false }
        select new TestCaseData(way, step, isSilent) { TestName = $"{{m}}({way[0]}, {way[step]}, {(isSilent ? "silent" : "gone")})" };

    [TestCaseSource(nameof(Cuts))]
    public void Wherever_the_answer_is_cut_off_every_screen_can_be_left_and_the_profile_is_whole(string[] way, int step, bool isSilent)
    {
        if (way[0] == "btnLogin")
        {
            PutBackup(Mira, "Mira", mapsWon: 1);
            WinMaps(3);
            OpenAccount();
        }
        else
        {
            ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        }
        var before = ProfileSummary.Of(User);

        PressAll(way[..step]);
        Server.Answers = !isSilent;
        Player.Screen.Tap(way[step]);
        Server.IsOnline = isSilent;
        Player.Step(32);   // the time after which a sign-in gives up
        Assert.That(Scenes.IsShowLoading(), Is.False);
        LeaveAll();

        Assert.That(ProfileSummary.Of(User), Is.EqualTo(before));
        Assert.That(StarsOfBackup(Mira), Is.EqualTo(3));
        Assert.That(User.Daily.BackupRestore.number_backup, Is.Zero);
    }

    [Test]
    public void The_map_asks_a_new_account_for_its_name_before_the_guide_begins()
    {
        SignIn();
        WinMaps(0);
        User.TutorialData.AddFullGroupGamePlayTutorial();
        User.InfoData.GetHeroItem((int)HeroType.Daena)!.Unlock = 1;
        Do(() => Scenes.GoHome());
        Player.Step(1);
        Assert.That((Front, TutorialManager.Instance.IsRunning), Is.EqualTo((SceneNameConstants.TOURNAMENT_SET_NAME, false)));

        Do(() => Player.Press(Key.Escape));
        Player.StepUntil(() => TutorialManager.Instance.IsRunning, atMost: 2);
    }

    [Test]
    public void Who_has_begun_offline_gets_his_own_flag_when_he_signs_in()
    {
        Backend.Get<LocalTimeAndRegion>().Country = "VN";
        Player.Step(1);
        User.UserInfoData.country = "us";
        SignIn();
        FirebaseRDB.Instance.GetUserData();
        Player.Step(1);

        Assert.That((User.UserInfoData.country, Backend.Get<LocalDatabase>().Find($"users/{Auth.Instance.GetUserId()}/country")), Is.EqualTo(("vn", "vn")));
    }

    [Test]
    public void The_map_asks_nobody_who_he_is_nor_for_a_name_whose_account_is_known([Values] bool isSignedIn)
    {
        if (isSignedIn)
        {
            SignIn();
            Backend.Get<LocalDatabase>().Set($"users/{Auth.Instance.GetUserId()}/country", "de");
        }
        User.UserInfoData.token_id = "known";
        WinMaps(5);

        ComeToQuietMap();
        Player.Step(2);
        Assert.That((Auth.IsUserLoggedIn, Front), Is.EqualTo((isSignedIn, SceneNameConstants.WORLD_MAP)));
    }

    [Test]
    public void The_id_is_copied_and_only_a_test_build_looks_into_other_accounts([Values] bool isTest)
    {
        LockScene.Instance.IsTest = isTest;
        ComeHomeWith(mapsHere: 2, mapsInBackup: 1);
        PutBackup("other1", "Tom", mapsWon: 4);

        Press("copy");
        Assert.That(Host.Requests, Does.Contain($"CopyText UID: {Mira}"));
        Assert.That(Player.Sees("btnLock"), Is.EqualTo(isTest));
        Assert.That(Player.Sees("loadById"), Is.EqualTo(isTest));
        if (!isTest)
            return;

        PressAll("loadById", "inputField");
        Player.Type("UID: other1");
        Press("load");
        Player.StepUntil(() => Stars == 12, atMost: 2);
        Press("btnLock");
        Player.StepUntil(() => Player.Find<Text>("btnLock").text == "UnLock", atMost: 2);
    }

    /// <summary>The server is told about a new language only if the player has a name, because otherwise nobody knows them.</summary>
    [TestCase("Mira", "de", "de")]
    [TestCase("Mira", "xyz", null)]
    [TestCase("", "de", null)]
    public void Others_learn_which_language_a_player_speaks_if_they_know_him(string name, string language, string? told)
    {
        SignIn();
        User.UserInfoData.name = name;
        User.UserInfoData.country = "fr";
        User.UserInfoData.language = "en";

        PlayerService.Instance.UpdateUserInfoFromLanguage(language);
        Player.Step(.5f);

        Assert.That(Backend.Get<LocalDatabase>().Find($"users/{Auth.Instance.GetUserId()}/language"), Is.EqualTo(told));
    }

    List<AccountRow> PlayersToChoose()
    {
        Player.StepUntil(() => Player.Sees("accountrow"), atMost: 1);
        List<AccountRow> rows = [];
        Player.Find<SelectAccountScene>().Node.GetAll(rows);
        return rows;
    }

    void SignIn()
    {
        Auth.Instance.SignInGoogle();
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 1);
        Settle();
    }

    /// <summary>Signs in as Mira and opens her account. If she has won more maps here than in her backup, the profile continues from that.</summary>
    void ComeHomeWith(int mapsHere, int mapsInBackup)
    {
        PutBackup(Mira, "Mira", mapsInBackup);
        if (mapsHere > mapsInBackup)
            HoldBackup(Mira);
        Auth.Instance.SignInGoogle();
        Press("accountrow");
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 1);
        WinMaps(mapsHere);
        OpenAccount();
        Player.Step(.5f);
    }

    /// <summary>Comes to the map, which asks whether to keep the account. A battle here was won and backed up after it was deleted elsewhere.</summary>
    void ComeHomeToDeletedAccount()
    {
        ComeHomeWith(mapsHere: 3, mapsInBackup: 1);
        Backend.Get<LocalBackups>().Write(new(LocalBackups.Format, Mira, Day, Data: "", [])).Wait();
        User.AutoSaveToCloud("a battle is won");
        Player.StepUntil(() => StarsOfBackup(Mira) == 9, atMost: 1);
        RestoreController.Instance.LookElsewhere();
        Player.Step(1);
        LeaveAll();

        ComeToQuietMap();
        Player.StepUntil(() => Player.Describe().Contains(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_ASK_DELETED)), atMost: 2);
    }

    /// <summary>Signs in to an account with 5 maps won, and chooses its progress. The server is out of reach just then, so nothing is replaced.</summary>
    void ChooseBackupInVain(int mapsHere)
    {
        PutBackup(Mira, "Mira", mapsWon: 5);
        WinMaps(mapsHere);
        OpenAccount();
        PressAll("btnLogin", "accountrow");
        Player.StepUntil(() => Front == SceneNameConstants.BACKUP_COMPARE, atMost: 3);
        Server.IsOnline = false;
        Press("backup/choose");
        Player.Step(1);
        Server.IsOnline = true;
        LeaveAll();
    }

    void SignInAsNew(string button, string name, params string[] way)
    {
        if (Front != Account)
            OpenAccount();
        PressAll([button, .. way]);
        Player.Screen.Tap("inputField");
        Player.Type(name);
        Press("ok");
        Player.StepUntil(() => Front == Account, atMost: 2);
        Settle();
    }
}
