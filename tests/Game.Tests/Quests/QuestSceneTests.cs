namespace Lampway.Tests;

/// <summary>Tests the screens of quests.</summary>
public class QuestSceneTests : CalendarTest
{
    const string Quests = SceneNameConstants.QUEST, NewYear = SceneNameConstants.NEWYEAR_QUEST_SCENE;
    const int ToMidnight = 12 * Hour;

    static int OpenTab => World.Current.First<QuestBoard>()!.tabbar.activeIndex;

    static QuestList ListOf(QuestType type) => QuestManager.Instance.GetQuest(type);

    [Test]
    public void Ten_quests_are_claimed_with_ten_taps_on_one_place()
    {
        ComeToQuietMap();
        var quests = ListOf(QuestType.Achievement).Quests.Where(quest => quest.Gifts is [{ ItemType: ItemType.Ruby or ItemType.Topaz }]).Take(10).ToList();
        quests.ForEach(Complete);
        var gems = Sum(ItemType.Ruby);
        var crystals = Sum(ItemType.Topaz);
        User.MoneyData.Ruby = 0;
        User.MoneyData.Topaz = 0;
        Open(Quests, tab: 2);

        var button = Player.Find<StateReceiveButtonUI>("claimBtn").Node;
        var place = Vector2.Transform(button.Get<Box>()!.Area.Centre, button.ToWorld);
        for (var tap = 1; tap <= 11; tap++)
        {
            Player.Screen.Tap(place.X, place.Y);
            Player.Step(.1f);
        }

        Assert.That((User.MoneyData.Ruby, User.MoneyData.Topaz, Front), Is.EqualTo(((double)gems, (double)crystals, Quests)));
        Assert.That(Badge(2), Is.False);
        Assert.That(quests.Select(quest => quest.data.CanReceive), Is.EqualTo(Enumerable.Repeat(false, 10)));

        int Sum(ItemType type) => quests.SelectMany(quest => quest.Gifts).Where(gift => gift.ItemType == type).Sum(gift => gift.Quantity);
    }

    [Test]
    public void A_claimed_achievement_shows_its_next_step_at_once()
    {
        ComeToQuietMap();
        var quest = ListOf(QuestType.Achievement).Quests[0];
        Complete(quest);
        Open(Quests, tab: 2);
        Assert.That(FirstRow(), Is.EqualTo(("2/2", quest.Description, true)));

        Player.Screen.Tap("claimBtn");

        Assert.That(FirstRow(), Is.EqualTo(("0/4", quest.Description, false)));
        Reload();
        Assert.That(User.QuestData.QuestMap[quest.id].Level, Is.EqualTo(1), "The claim should be saved");
    }

    [TestCase(QuestType.Achievement)]
    [TestCase(QuestType.Daily, Description = "after the question about the video")]
    public void What_is_claimed_rises_as_a_text_and_then_flies_to_the_balances(QuestType type)
    {
        ComeToQuietMap();
        Open(Quests, tab: (int)type);
        var quest = ListOf(type).Quests.First(quest => quest.Gifts is [{ ItemType: ItemType.Ruby }, ..] && quest.CountsAllOthers == (type == QuestType.Daily));
        var gifts = string.Join("  ", quest.Gifts.Select(gift => LocalizeUtils.GetItemName(gift, isShowQuantity: true)));
        Complete(quest);

        Player.Screen.Tap("claimBtn");
        if (type == QuestType.Daily)
            Press("no");
        Player.Step(.2f);
        Assert.That((World.First<HudTextItemUI>()?.lbText.text, Player.Find<ClaimedGifts>().gift.Node.Active), Is.EqualTo((gifts, true)));

        Player.Step(2);
        Assert.That(Player.Find<ClaimedGifts>().gift.Node.Active, Is.False);
    }

    [TestCase(QuestType.Daily, "no", 1)]
    [TestCase(QuestType.Daily, "yes", 2)]
    [TestCase(QuestType.Daily, "yes, but closes it early", 1)]
    [TestCase(QuestType.Daily, "back key", 1)]
    [TestCase(QuestType.Weekly, "yes", 2)]
    public void The_quest_that_counts_all_others_pays_once_he_has_said_whether_a_video_shall_double_it(QuestType type, string answer, int times)
    {
        ComeToQuietMap();
        var last = ListOf(type).Quests.Single(quest => quest.CountsAllOthers);
        var other = ListOf(type).Quests[3];
        Complete(last);
        Complete(other);
        Open(Quests, tab: (int)type);
        var before = User.MoneyData.Ruby;

        var row = Player.Find<QuestItemUI>();
        row.ClaimClick();
        row.ClaimClick();
        Settle();
        Assert.That((User.MoneyData.Ruby, last.data.CanReceive), Is.EqualTo((before, true)), "The reward should come only after the player has answered");

        Sleep(Day);   // the question stays open over midnight
        if (answer == "back key")
            Player.Press(Key.Escape);
        else
            Player.Screen.Tap(answer[..2] == "no" ? "no" : "yes");
        if (answer == "yes")
            Videos.Watch(Player);
        else if (answer.StartsWith("yes"))
            Videos.CloseEarly(Player);
        Player.Step(4);

        Assert.That(User.MoneyData.Ruby - before, Is.EqualTo(times * GemsOf(last)));
        Assert.That(last.data.IsReceived);
        Assert.That(other.data.CanReceive);
        Assert.That(Front, Is.EqualTo(times == 2 ? SceneNameConstants.REWARD_GIFT_POPUP : Quests));

        static int GemsOf(BaseQuest quest) => quest.Gifts.Where(gift => gift.ItemType == ItemType.Ruby).Sum(gift => gift.Quantity);
    }

    [Test]
    public void Without_a_video_nobody_is_asked()
    {
        ComeToQuietMap();
        ((LocalAds)Backend.Get<IAdsService>()).HasVideos = false;
        Complete(ListOf(QuestType.Daily).Quests[0]);
        Open(Quests);
        Press("claimBtn");

        Assert.That((ListOf(QuestType.Daily).Quests[0].data.IsReceived, Front), Is.EqualTo((true, Quests)));
    }

    [Test]
    public void Who_ends_the_game_over_the_question_can_still_claim()
    {
        ComeToQuietMap();
        Complete(ListOf(QuestType.Daily).Quests[0]);
        Open(Quests);
        Press("claimBtn");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME));

        StartAgain();

        Assert.That(ListOf(QuestType.Daily).Quests[0].data.CanReceive);
    }

    /// <summary>This must also hold if the new day has already begun for everything else.</summary>
    [Test]
    public void What_was_earned_by_midnight_can_be_claimed_until_the_player_comes_to_the_map([Values] bool claims)
    {
        ComeToQuietMap();
        var quest = ListOf(QuestType.Daily).Quests[1];   // the quest for coming to the game, which is finished
        Open(Quests);
        var before = User.MoneyData.Topaz;

        Sleep(ToMidnight);
        User.Daily.RefreshData();
        Player.Step(2);
        Assert.That((quest.data.CanReceive, Player.Find<QuestTabbarButtonUI>().timeRemain[0].text), Is.EqualTo((true, LocalizeUtils.GetText(LocalizeKey.TIME_UNLIMITED))));
        if (claims)
            Press("claimBtn");
        ComeBackToMap();

        Assert.That(User.MoneyData.Topaz - before, Is.EqualTo(claims ? quest.Gifts[0].Quantity : 0));
        Assert.That(ListOf(QuestType.Daily).Quests.Select(quest => quest.currentCount), Is.EqualTo(ListOf(QuestType.Daily).Quests.Select(quest => quest.questType == QUEST_TYPE.COUNT ? 1 : 0)));
    }

    [TestCase(Quests, QuestType.Daily, 5, false)]
    [TestCase(Quests, QuestType.Daily, 7, true)]
    [TestCase(Quests, QuestType.Weekly, 59, false)]
    [TestCase(Quests, QuestType.Weekly, 61, true)]
    [TestCase(Quests, QuestType.Achievement, 61, false)]
    [TestCase(NewYear, QuestType.NewYearDailyQuest, 7, true)]
    [TestCase(NewYear, QuestType.NewYearAchievementQuest, 24 * 8 - 1, false)]
    [TestCase(NewYear, QuestType.NewYearAchievementQuest, 24 * 8 + 1, true)]
    public void A_reward_that_will_soon_be_gone_says_how_long_it_waits(string scene, QuestType type, int hours, bool warns)
    {
        Celebrate();
        Sleep(hours * Hour);
        QuestManager.Instance.CalculateQuests();
        Complete(ListOf(type).Quests[2]);
        Open(scene, tab: scene == NewYear ? type - QuestType.NewYearDailyQuest : (int)type);

        Assert.That(Player.Find<QuestItemUI>().timeLb.text, warns ? Does.StartWith("Claim within ") : Is.Empty);
    }

    [Test]
    public void Offline_a_notice_covers_all_but_the_achievements_until_the_connection_is_back()
    {
        LocalBackend.Current.IsOnline = false;
        QuestManager.Instance.CalculateQuests();
        Complete(ListOf(QuestType.Daily).Quests[2]);
        Open(Quests);
        Assert.That(OpenTab, Is.Zero);
        Assert.That(Badge(0));
        Assert.That(Player.Sees("rows"), Is.False);
        Assert.That(Player.Sees("requireInternetGo"));

        Press("tabbarsUI[2]");
        Assert.That(Player.Sees("rows"));
        Assert.That(Player.Sees("requireInternetGo"), Is.False);

        Press("tabbarsUI[0]");
        LocalBackend.Current.IsOnline = true;
        Player.Step(2);
        Assert.That(Player.Sees("rows"));
        Assert.That(Player.Sees("requireInternetGo"), Is.False);
        Assert.That(FirstRow().CanClaim);
    }

    [Test]
    public void It_opens_where_something_can_be_claimed_or_else_where_the_player_left_it()
    {
        ComeToQuietMap();
        foreach (var quest in ListOf(QuestType.Daily).Quests.Where(quest => quest.data.CanReceive))
            quest.Claim();
        foreach (var quest in ListOf(QuestType.Weekly).Quests.Where(quest => quest.data.CanReceive))
            quest.Claim();
        Assert.That(Reopen(), Is.Zero);

        Complete(ListOf(QuestType.Weekly).Quests[1]);
        Assert.That(Reopen(), Is.EqualTo(1));

        Complete(ListOf(QuestType.Daily).Quests[3]);
        Assert.That(Reopen(), Is.Zero);

        Press("tabbarsUI[2]");
        ListOf(QuestType.Daily).Quests[3].Claim();
        ListOf(QuestType.Weekly).Quests[1].Claim();
        Assert.That(Reopen(), Is.EqualTo(2));

        int Reopen()
        {
            Scenes.CloseAllPopUp();
            Open(Quests);
            return OpenTab;
        }
    }

    [TestCase(QuestType.NewYearDailyQuest)]
    [TestCase(QuestType.NewYearAchievementQuest)]
    public void When_the_feast_is_over_its_quests_call_nobody_but_pay(QuestType type)
    {
        Celebrate();
        var quest = ListOf(type).Quests.First(quest => quest.Gifts is [{ ItemType: ItemType.NewYearCurrency }]);
        Complete(quest);
        Assert.That(ListOf(type).CanReceive);

        Sleep(9 * Day);
        Assert.That(ListOf(type).CanReceive, Is.False);
        var gifts = quest.Gifts;
        ListOf(type).Claim(quest);

        Assert.That(User.EventData.NewYearEventData.Currency, Is.EqualTo(gifts[0].Quantity));
    }

    [Test]
    public void What_a_quest_asks_is_never_written_smaller([Values] LanguageType language)
    {
        User.SettingData.Language = language;
        Celebrate();
        Open(Quests);
        var words = Player.Find<QuestItemUI>().detailsLb;
        var room = words.Node.Get<Box>()!.Area.Size;
        foreach (var quest in QuestListKind.All.SelectMany(kind => ListOf(kind.Type).Quests))
        {
            for (var step = -1; step != quest.data.Level; quest.MoveOn())
            {
                step = quest.data.Level;
                words.text = quest.Description;
                Assert.That(words.PreferredHeight(room.X), Is.AtMost(room.Y), words.text);
            }
        }
    }

    static void Complete(BaseQuest quest) => quest.currentCount = quest.Count;

    void Celebrate(int daysLeft = 9)
    {
        SyncClock();
        FetchRemoteSettings();   // loaded first, because they bring their own schedule of feasts
        EventService.Instance.SetData(new() { eventConfig = { [(int)EventType.NewYear] = new() { isLive = true, startTime = Now - Day, endTime = Now + daysLeft * Day } } });
        QuestManager.Instance.CalculateQuests();
    }

    (string Progress, string Words, bool CanClaim) FirstRow()
    {
        var row = Player.Find<QuestItemUI>();
        return (row.processLb.text, row.detailsLb.text, row.claimBtn.btn.interactable);
    }

    bool Badge(int tab) => Player.Find<BadgeUI>($"tabbarsUI[{tab}]").IsShown;

    void Open(string scene, int? tab = null)
    {
        Do(() => Scenes.PopUp(scene));
        if (tab != null)
            Press($"tabbarsUI[{tab}]");
    }
}
