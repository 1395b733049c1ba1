namespace Lampway.Tests;

/// <summary>Quests as the player finds them on their screens.</summary>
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
        var (gems, crystals) = (Sum(ItemType.Ruby), Sum(ItemType.Topaz));
        (User.MoneyData.Ruby, User.MoneyData.Topaz) = (0, 0);
        Open(Quests, tab: 2);

        var button = Player.Find<StateReceiveButtonUI>("claimBtn").Node;
        var place = Vector2.Transform(button.Get<Box>()!.Area.Centre, button.ToWorld);
        for (var tap = 1; tap <= 11; tap++)
        {
            Player.Screen.Tap(place.X, place.Y);
            Player.Step(.1f);
        }

        Assert.That((User.MoneyData.Ruby, User.MoneyData.Topaz, Front), Is.EqualTo(((double)gems, (double)crystals, Quests)));
        Assert.That((Badge(2), quests.Select(quest => quest.data.CanReceive)), Is.EqualTo((false, Enumerable.Repeat(false, 10))));

        int Sum(ItemType type) => quests.SelectMany(quest => quest.Gifts).Where(gift => gift.ItemType == type).Sum(gift => gift.Quantity);
    }

    [Test]
    public void A_claimed_achievement_shows_its_next_step_at_once()
    {
        ComeToQuietMap();
        var quest = ListOf(QuestType.Achievement).Quests[0];
        Complete(quest);
        Open(Quests, tab: 2);
        Assert.That(FirstRow(), Is.EqualTo(("5/5", quest.Description, true)));

        Player.Screen.Tap("claimBtn");

        Assert.That(FirstRow(), Is.EqualTo(("0/20", quest.Description, false)));
        Reload();
        Assert.That(User.QuestData.QuestMap[quest.id].Level, Is.EqualTo(1), "the claim is saved");
    }

    [Test]
    public void What_is_claimed_quickly_is_shown_one_after_the_other_and_over_no_words()
    {
        ComeToQuietMap();
        Open(Quests, tab: 2);
        foreach (var type in new[] { ItemType.Ruby, ItemType.Topaz })
        {
            Complete(ListOf(QuestType.Achievement).Quests.First(quest => quest.Gifts is [var gift] && gift.ItemType == type));
            Player.Screen.Tap("claimBtn");
        }

        List<string> shown = [];
        var gift = Player.Find<ClaimedGifts>().gift;
        for (var tenth = 0; tenth < 20; tenth++)
        {
            Player.Step(.1f);
            if (!gift.Node.Active || gift.lbQuantity.text == shown.LastOrDefault())
                continue;

            shown.Add(gift.lbQuantity.text);
            var place = gift.Node.Get<Box>()!.WorldArea;
            Assert.That(Player.Find<BaseContentUI>("rows").listItemUI.Cast<QuestItemUI>().Select(row => row.detailsLb.Node.Get<Box>()!.WorldArea),
                Has.None.Matches<Rect>(words => Geometry.Meet(place, words)));
        }
        Assert.That((shown, gift.Node.Active), Is.EqualTo((new[] { "20", "100" }, false)));
    }

    [TestCase(QuestType.Daily, true)]
    [TestCase(QuestType.Daily, false)]
    [TestCase(QuestType.Weekly, true)]
    public void One_press_claims_all_that_wait_and_a_video_brings_the_last_reward_again(QuestType type, bool watches)
    {
        ComeToQuietMap();
        var last = ListOf(type).Quests.Single(quest => quest.CountsAllOthers);
        foreach (var other in ListOf(type).Quests.Where(quest => quest != last))
            Complete(other);
        Open(Quests, tab: (int)type);
        var before = User.MoneyData.Ruby;

        Press("claimBtn");
        Press(watches ? "again" : "ok");
        if (watches)
            Videos.Watch(Player);
        Settle();

        Assert.That((User.MoneyData.Ruby - before, Front), Is.EqualTo((ListOf(type).Quests.Sum(GemsOf) + (watches ? GemsOf(last) : 0d), watches ? SceneNameConstants.REWARD_GIFT_POPUP : Quests)));
        if (watches)
            Press("ok");
        Player.Step(.2f);
        Assert.That(Player.Find<ClaimedGifts>().gift.Node.Active, "what the others brought");

        static int GemsOf(BaseQuest quest) => quest.Gifts.Where(gift => gift.ItemType == ItemType.Ruby).Sum(gift => gift.Quantity);
    }

    /// <summary>Also where no world map begins the new day.</summary>
    [TestCase(Quests, QuestType.Daily, ItemType.Ruby)]
    [TestCase(NewYear, QuestType.NewYearDailyQuest, ItemType.NewYearCurrency)]
    public void At_midnight_the_open_screen_turns_to_the_new_day_and_what_was_not_claimed_is_gone(string scene, QuestType type, ItemType money)
    {
        Celebrate();
        Complete(ListOf(type).Quests[2]);
        Open(scene);
        Assert.That(ListOf(type).Quests[2].data.CanReceive);
        var before = User.MoneyData.BalanceOf(money);

        Sleep(ToMidnight);
        Player.Step(2);

        Assert.That((ListOf(type).Quests[2].data.CanReceive, User.MoneyData.BalanceOf(money)), Is.EqualTo((false, before)));
        Assert.That(ListOf(type).Quests.Select(quest => quest.currentCount), Is.EqualTo(ListOf(type).Quests.Select(quest => quest.questType == QUEST_TYPE.COUNT ? 1 : 0)));
        Assert.That(Player.Find<QuestTabbarButtonUI>().timeRemain[0].text, Does.StartWith("23:59:"));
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
    public void Offline_only_achievements_are_shown_until_the_connection_is_back()
    {
        LocalBackend.Current.IsOnline = false;
        QuestManager.Instance.CalculateQuests();
        Complete(ListOf(QuestType.Daily).Quests[2]);
        Complete(ListOf(QuestType.Achievement).Quests[0]);
        Open(Quests);
        Assert.That((OpenTab, Badge(0), Player.Sees("rows"), Player.Sees("requireInternetGo")), Is.EqualTo((2, false, true, false)));

        Press("tabbarsUI[0]");
        Player.Step(5);
        Assert.That((Player.Sees("rows"), Player.Sees("requireInternetGo")), Is.EqualTo((false, true)));

        LocalBackend.Current.IsOnline = true;
        Player.Step(2);
        Assert.That((Player.Sees("rows"), Player.Sees("requireInternetGo")), Is.EqualTo((true, false)));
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

    /// <summary>Also if he was just reading what it is about.</summary>
    [Test]
    public void When_the_feast_is_over_its_quests_close_say_why_and_pay_no_more([Values] bool isCovered)
    {
        Celebrate();
        Complete(ListOf(QuestType.NewYearAchievementQuest).Quests[0]);
        Open(NewYear, tab: 1);
        Assert.That(Badge(1));
        if (isCovered)
            Press("infoBtn");

        Sleep(9 * Day);
        Player.Step(1);
        if (isCovered)
            Press("close");
        Player.StepUntil(() => Player.Sees("NotifyRequirePopupScene"), atMost: 3);
        ListOf(QuestType.NewYearAchievementQuest).ClaimAll();

        Assert.That((Scenes.IsSceneInAnyStack(NewYear), User.EventData.NewYearEventData.Currency), Is.EqualTo((false, 0)));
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
        FetchRemoteSettings();   // they would bring a schedule of their own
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
