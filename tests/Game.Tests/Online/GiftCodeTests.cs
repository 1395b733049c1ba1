namespace Lampway.Tests;

/// <summary>Tests that a player who types a gift code gets its gift exactly once, whatever goes wrong in between.</summary>
public class GiftCodeTests : CareerTest
{
    const string Lit = "LAMP-LIT";
    const int Gems = 50;

    protected override ContentFiles Files => Startup.Files.With((GiftCode.File, $"""
        code,last_day,uses,gifts
        {Lit},9999-12-31,2,0_{Gems}_Ruby
        OLD-NEWS,2020-02-29,2,0_{Gems}_Ruby
        FIRST-COME,9999-12-31,1,0_{Gems}_Ruby
        JOIN-US,9999-12-31,2,{(int)HeroType.Lucius}_1_Hero
        NEW-DAY,9999-12-31,2,0_1_ResetNewDay
        ONE-RUNE,9999-12-31,2,0_1_Rune
        PICK-ONE,9999-12-31,2,{(int)SpecialItemType.SelectedRune5StarLevel10}_1_CustomItem@0_{Gems}_Ruby
        """));

    static LocalBackend Server => LocalBackend.Current;

    static Dictionary<string, string> Uses => Backend.Get<LocalDatabase>().Below(LocalGiftCodes.Uses);

    string Notice => Player.Find<NotifyPopupScene>().lbText.text;

    [SetUp]
    public void Begin()
    {
        Continue("mid", Files);
        SignIn();
    }

    [TestCase("lampway")]
    [TestCase("lampway.premium")]
    public void A_code_works_once_however_it_is_typed(string edition)
    {
        LockScene.Instance.applicationId = edition;
        var gems = User.MoneyData.Ruby;

        Redeem(" lamp\u2013lit ");
        Assert.That((Front, User.MoneyData.Ruby - gems), Is.EqualTo((SceneNameConstants.REWARD_GIFT_POPUP, Gems)));
        Assert.That(WorldMapSettingScene.CallbackType, Is.EqualTo(PopupCallbackType.ReloadWorldMap));

        World.Settings.Set(PlayerPrefsConstants.GRANTED_GIFT_CODES, "");   // a new profile doesn't know which codes were used
        Redeem(Lit);
        Assert.That((Notice, User.MoneyData.Ruby - gems), Is.EqualTo((World.Translate("giftcode_server_message/16"), Gems)));
    }

    [TestCase("abc", "reward/gift_code_lenght_invalid")]
    [TestCase("abcdefghijklmnopqrstuvwxyz-123456", "reward/gift_code_lenght_invalid")]
    [TestCase("LAMP/LIT", "giftcode_server_message/12")]
    [TestCase("OLD-NEWS", "giftcode_server_message/14")]
    [TestCase("FIRST-COME", "giftcode_server_message/13")]
    public void A_code_that_brings_nothing_says_why(string code, string words)
    {
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { [$"{LocalGiftCodes.Uses}/FIRST-COME/somebody"] = "granted" });
        var gems = User.MoneyData.Ruby;

        Redeem(code);

        Assert.That(Notice, Is.EqualTo(World.Translate(words)));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));
        Assert.That(Uses, Has.Count.EqualTo(1));
    }

    [TestCase(false, true, .1f, SceneNameConstants.NOTIFY_POPUP)]
    [TestCase(true, false, .1f, SceneNameConstants.GIFTCODE)]
    [TestCase(true, true, 12, SceneNameConstants.GIFTCODE)]
    public void Without_an_answer_the_code_can_be_sent_again(bool isOnline, bool answers, float seconds, string front)
    {
        var gems = User.MoneyData.Ruby;
        Server.IsOnline = isOnline;
        Server.Answers = answers;
        Server.AnswerSeconds = seconds;
        Redeem(Lit);
        Assert.That(Front, Is.EqualTo(front), "Only a player who is offline should be told so");
        Player.Step(5);
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems), "An answer that comes too late should wait for the next try");

        Server.IsOnline = true;
        Server.Answers = true;
        Server.AnswerSeconds = .1f;
        Press("redeem");
        AwaitAnswer(() => Front == SceneNameConstants.REWARD_GIFT_POPUP);

        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(Gems));
    }

    [TestCase("2020-02-29 23:58", true)]
    [TestCase("2020-03-01 00:00", false)]
    public void A_code_works_to_the_end_of_its_last_day(string serverTime, bool works)
    {
        var clock = Backend.Get<LocalTimeAndRegion>();
        clock.OffsetSeconds += (DateTime.Parse(serverTime) - clock.Now).TotalSeconds;

        Redeem("OLD-NEWS");
        Assert.That(Front, works ? Is.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP) : Is.Not.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP));
    }

    [TestCase(false)]
    [TestCase(true, Description = "on another machine, once he has been back on this one")]
    public void A_code_whose_receipt_the_server_missed_pays_once(bool isElsewhere)
    {
        var gems = User.MoneyData.Ruby;
        Redeem(Lit);
        Backend.Get<LocalDatabase>().Set($"{LocalGiftCodes.Uses}/{Lit}/{Auth.Instance.GetUserId()}", LocalGiftCodes.Open);
        if (isElsewhere)
        {
            StartFromDisk(Files);
            World.Settings.Set(PlayerPrefsConstants.GRANTED_GIFT_CODES, "");
        }

        Redeem("lamp\u2013lit");
        Assert.That((User.MoneyData.Ruby - gems, Uses.Values.Single()), Is.EqualTo((Gems, LocalGiftCodes.Granted)));
        Assert.That(Notice, Is.EqualTo(World.Translate("giftcode_server_message/16")));
    }

    /// <summary>After every change on the disk, the game is started from that state, as after a power cut.</summary>
    [Test]
    public void Whenever_the_game_is_cut_off_the_code_has_brought_its_gift_once()
    {
        var gems = User.MoneyData.Ruby;
        List<Dictionary<string, byte[]>> disks = [];
        Type(Lit);
        Player.Screen.Tap("redeem");
        for (var tick = 0; tick < 60; tick++)
        {
            Tick();
            AwaitDisk();
            var files = Directory.GetFiles(Folder).Where(file => !file.EndsWith(".lock") && !file.Contains("analytics"));
            var disk = files.ToDictionary(file => file, File.ReadAllBytes);
            if (disks.Count == 0 || disk.Any(file => !file.Value.SequenceEqual(disks[^1].GetValueOrDefault(file.Key) ?? [])))
                disks.Add(disk);
        }
        Assert.That(disks, Has.Count.GreaterThan(3), "The disk should change when the code is noted, when the gift is granted, and when the server knows");

        foreach (var disk in disks)
        {
            EndGame();
            foreach (var file in Directory.GetFiles(Folder))
                File.Delete(file);
            foreach (var (file, bytes) in disk)
                File.WriteAllBytes(file, bytes);
            StartFromDisk(Files);

            Redeem(Lit);
            Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(Gems));
        }
    }

    [Test]
    public void What_the_player_may_pick_he_picks_before_the_code_is_used_up()
    {
        var gems = User.MoneyData.Ruby;
        var runes = User.Accessories.RuneData.GetNumberRunes();
        Redeem("PICK-ONE");
        Press("close");
        Assert.That((Front, User.MoneyData.Ruby), Is.EqualTo((SceneNameConstants.GIFTCODE, gems)));

        Press("redeem");
        AwaitAnswer(() => Front == SceneNameConstants.SELECT_ITEM_POPUP);
        Press("itemcard[3]");

        Assert.That((User.MoneyData.Ruby - gems, User.Accessories.RuneData.GetNumberRunes() - runes), Is.EqualTo((Gems, 1)));
        Assert.That(Stored(PlayerPrefsConstants.SHOP_DATA), Does.Not.Contain(RewardUtils.GiftCodeSource), "The choice should be forgotten, so that the next code asks again");
    }

    [Test]
    public void A_code_that_would_bring_nothing_now_is_kept_for_later()
    {
        var hero = User.InfoData.GetHeroItem((int)HeroType.Lucius)!;
        Redeem("JOIN-US");
        Assert.That((hero.IsUnlock, Notice), Is.EqualTo((true, World.Translate(LocalizeKey.REWARD_GIFT_CODE_IN_VAIN))));

        hero.Unlock = 0;   // as if the profile were another one
        Press("redeem");
        AwaitAnswer(() => Front == SceneNameConstants.REWARD_GIFT_POPUP);
        Assert.That(hero.IsUnlock);
    }

    [TestCase("NEW-DAY")]
    [TestCase("ONE-RUNE")]
    public void What_only_helps_out_or_finds_a_full_bag_is_given(string code)
    {
        while (!User.Accessories.RuneData.CheckLimitNumber(1))
            User.Accessories.RuneData.AddRune(new RuneItem(RuneType.Damage, star: 0));

        Redeem(code);
        Assert.That(Front, Is.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP));
    }

    /// <summary>Another backend may have codes of several words and any characters.</summary>
    [Test]
    public void A_code_of_several_words_pays_once_too_whatever_the_server_has_missed()
    {
        const string Code = "Bring 100% light";
        List<string?> told = [];
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftCodeFunction, _ => new(new CloudMap { ["0"] = new CloudMap { ["number"] = Gems } }));
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftGrantedFunction, payload =>
        {
            told.Add(payload.Text("code"));
            return new(null, ReplyStatus.Unavailable);
        });
        var gems = User.MoneyData.Ruby;

        Redeem(Code);
        Press("ok");
        Redeem(Code);

        Assert.That((User.MoneyData.Ruby - gems, Notice), Is.EqualTo((Gems, World.Translate("giftcode_server_message/16"))));
        Assert.That(told, Is.EqualTo([Code, Code]));
    }

    [Test]
    public void Nobody_redeems_for_another()
    {
        ReplyStatus? status = null;
        var payload = new CloudMap { ["user_id"] = "somebody", ["code"] = Lit };
        Backend.Get<ICloudFunctions>().Call(FirebaseFunc.GiftCodeFunction, payload, reply => status = reply.Status);
        Player.Step(1);

        Assert.That((status, Uses.Count), Is.EqualTo((ReplyStatus.Unauthenticated, 0)));
    }

    [Test]
    public void The_server_gets_a_code_as_it_was_typed_and_what_it_refuses_without_a_reason_is_cleared_away()
    {
        (string?, string?) sent = default;
        FirebaseRDB.Instance.currUserTournament.userName = "Mira";
        User.UserInfoData.name = "somebody";
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftCodeFunction, payload =>
        {
            sent = (payload.Text("code"), payload.Text("username"));
            return new(null, ReplyStatus.PermissionDenied);
        });
        Redeem(" Lamp\u2013lit ");

        Assert.That(sent, Is.EqualTo(("Lamp\u2013lit", "Mira")));
        Assert.That((Front, Player.Find<GiftCodeScene>().inputField.text), Is.EqualTo((SceneNameConstants.GIFTCODE, "")));
    }

    [Test]
    public void A_code_without_gifts_is_taken_all_the_same()
    {
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftCodeFunction, _ => new([]));
        Redeem(Lit);

        Assert.That((Front, WorldMapSettingScene.CallbackType), Is.EqualTo((SceneNameConstants.REWARD_GIFT_POPUP, PopupCallbackType.None)));
        Look();
    }

    [Test]
    public void Nothing_is_given_that_the_server_could_not_note()
    {
        var gems = User.MoneyData.Ruby;
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftCodeFunction, _ =>
            (new(new CloudMap { ["0"] = new CloudMap { ["number"] = Gems } }), Task.FromException(new IOException())));

        Redeem(Lit);

        Assert.That((Front, User.MoneyData.Ruby), Is.EqualTo((SceneNameConstants.GIFTCODE, gems)));
    }

    [Test]
    public void A_rune_comes_with_its_stars_and_its_level()
    {
        Backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftCodeFunction, _ => new(new CloudMap
        {
            ["any"] = new CloudMap { ["id"] = (int)RuneType.Armor, ["number"] = "1", ["type"] = (int)ItemType.Rune, ["star"] = 4, ["level"] = 7 },
        }));
        Redeem(Lit);

        Assert.That(User.Accessories.RuneData.Runes.Exists(rune => rune is { RuneType: RuneType.Armor, Star: 4, Level: 7 }));
    }

    void Redeem(string code)
    {
        Type(code);
        Press("redeem");
        AwaitAnswer(() => !Scenes.IsShowLoading());
        Settle();
    }

    void Type(string code)
    {
        if (!Scenes.IsSceneActive(SceneNameConstants.GIFTCODE))
            Do(() => Scenes.PopUp(SceneNameConstants.GIFTCODE));
        Player.Screen.Tap("inputField");
        Player.Type(code);
        Player.Press(Key.Enter);
    }
}
