namespace Lampway.Tests;

/// <summary>Tests how players open rune chests.</summary>
public class RuneChestSceneTests : ProfileTest
{
    const string Shop = "RunePageScene";

    static List<RuneItem> Bag => User.Accessories.RuneData.Runes;
    static List<RuneItem> Waiting => User.ShopData.OpenRuneReward;

    protected override ContentFiles Files => base.Files.With([($"screens/Shop/{Shop}.xml", "<popup size=\"1000,600\"><runechest name=\"page\" /></popup>")]);

    [SetUp]
    public void EnterShop()
    {
        SyncClock();
        Bag.Clear();
        User.MoneyData.Ruby = 0;
        User.MoneyData.RuneKey = 21;
        SceneManager.Instance.PopUp(Shop);
        Player.Step(1);
        Player.Find<ContentRune>("page").SetData([.. BaseData.Instance.RowsOf<RuneSummomItemData>(LocalDataType.RuneSummon)]);
        Player.Step(.2f);
    }

    [Test]
    public void Two_presses_pay_once_whatever_they_hit()
    {
        Player.Find<Button>("big/open").Click();
        Player.Find<Button>("big/open").Click();
        Player.Find<Button>("small/open").Click();
        Player.Step(1);

        Assert.That(User.MoneyData.RuneKey, Is.EqualTo(11));
        Assert.That((Waiting.Count, Bag.Count), Is.EqualTo((11, 0)));
        Assert.That(User.ShopData.CheckCanFreeOpenRune());
    }

    [Test]
    public void However_fast_he_presses_he_sees_his_runes_before_he_takes_them()
    {
        Player.Screen.Tap("big/open");
        for (var press = 0; press < 60; press++)
        {
            PressBeside();
            Player.Step(.1f);
        }
        Assert.That((Front, Waiting.Count, Player.Sees("claim")), Is.EqualTo((SceneNameConstants.RUNE_CHEST, 11, true)));
        Assert.That(Player.Find<RuneChestScene>(SceneNameConstants.RUNE_CHEST).Shown.Select(card => card.IsTurned), Is.All.True);

        Player.Step(1);
        PressBeside();
        Player.Step(1);
        Assert.That(Front, Is.EqualTo(Shop));
        Assert.That((Waiting.Count, Bag.Count), Is.EqualTo((0, 11)));
    }

    [TestCase(1)]
    [TestCase(5)]
    public void The_back_key_takes_the_runes_at_once(int seconds)
    {
        Player.Screen.Tap("big/open");
        Player.Step(seconds);
        Player.Press(Key.Escape);
        Player.Step(1);

        Assert.That(Front, Is.EqualTo(Shop));
        Assert.That((Waiting.Count, Bag.Count), Is.EqualTo((0, 11)));
    }

    [Test]
    public void Once_the_keys_are_used_up_the_same_button_takes_gems()
    {
        User.MoneyData.Ruby = 2000;
        User.MoneyData.RuneKey = 10;
        Player.Find<ContentRune>("page").ReloadData();
        for (var draw = 0; draw < 2; draw++)
        {
            Player.Screen.Tap("big/open");
            Player.Step(1);
            Player.Press(Key.Escape);
            Player.Step(1);
        }

        Assert.That(User.MoneyData.RuneKey, Is.Zero);
        Assert.That(User.MoneyData.Ruby, Is.LessThan(2000));
        Assert.That(Bag, Has.Count.EqualTo(22));
    }

    [TestCase(false, 0, "You are offline")]
    [TestCase(true, 0, "bag")]
    [TestCase(true, 50, "Not enough gems")]
    public void Nobody_is_sent_for_gems_before_the_chest_could_be_opened(bool isOnline, int room, string lack)
    {
        LocalBackend.Current.IsOnline = isOnline;
        User.Accessories.RuneData.LimitNumber = room;
        User.MoneyData.Ruby = 899;
        User.MoneyData.RuneKey = 0;
        Player.Find<ContentRune>("page").ReloadData();
        Player.Screen.Tap("big/open");
        Player.Step(1);

        var told = World.First<NotifyPopupScene>()?.lbText ?? World.First<RequirePopupScene>()?.lbContent ?? Player.Find<RequireBuyItemScene>().RequireLb;
        Assert.That(told.text, Does.Contain(lack));
    }

    [Test]
    public void A_full_bag_takes_the_rune_for_a_video_too()
    {
        User.Accessories.RuneData.LimitNumber = 0;
        Player.Screen.Tap("video");
        Videos.Watch(Player);
        Player.Press(Key.Escape);
        Player.Step(1);

        Assert.That((Front, Bag.Count), Is.EqualTo((Shop, 1)));
    }

    [Test]
    public void Pressing_on_and_on_where_another_draw_is_offered_gives_nothing_away()
    {
        Player.Screen.Tap("big/open");
        for (var press = 0; press < 60; press++)
        {
            Player.Screen.Tap(40, 40);
            Player.Step(.1f);
        }
        Assert.That((Front, Waiting.Count, Player.Sees("again")), Is.EqualTo((SceneNameConstants.RUNE_CHEST, 11, true)));
        Player.Step(1);
        Player.Screen.Tap(40, 40);
        Player.Step(1);
        Assert.That(Videos.IsOpen, "A press at this place should start a video, or this test proves nothing");
    }

    [TestCase(.1f)]
    [TestCase(1.5f)]
    [TestCase(6f)]
    public void Wherever_the_game_ends_the_runes_are_in_the_bag_when_it_begins_again(float seconds)
    {
        Player.Screen.Tap("big/open");
        Player.Step(seconds);

        Restart();
        StartServices();

        Assert.That(User.MoneyData.RuneKey, Is.EqualTo(11));
        Assert.That((Waiting.Count, Bag.Count), Is.EqualTo((0, 11)));
    }

    [Test]
    public void A_free_rune_comes_back_while_he_looks_at_the_chests()
    {
        foreach (var keysLeft in new[] { 21, 20, 20 })
        {
            Player.Screen.Tap("small/open");
            Player.Step(1);
            Assert.That((User.MoneyData.RuneKey, Waiting.Count), Is.EqualTo((keysLeft, 1)));

            SceneManager.Instance.Close();
            Player.Step(1);
            if (keysLeft == 20)
                Host.Sleep(TimeSpan.FromSeconds(4 * Hour));
            Player.Step(1);
        }
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Only_a_video_that_is_watched_brings_another_draw(bool isWatched)
    {
        Player.Screen.Tap("small/open");
        Player.Step(4);
        PressBeside();
        Player.Step(2);
        var first = Waiting;

        Player.Screen.Tap("again");
        if (isWatched)
            Videos.Watch(Player);
        else
            Videos.CloseEarly(Player);

        Assert.That((Waiting.Count, Bag.Count), Is.EqualTo((1, 0)));
        Assert.That(Waiting, isWatched ? Is.Not.EqualTo(first) : Is.EqualTo(first));
    }

    [Test]
    public void The_best_runes_are_turned_last()
    {
        SceneManager.Instance.PopUp(SceneNameConstants.RUNE_CHEST, new RuneDraw([new(RuneType.Damage, 5), new(RuneType.Armor, 1), new(RuneType.Life, 2)], ""));
        Player.Step(4);
        PressBeside();
        var cards = Player.Find<RuneChestScene>(SceneNameConstants.RUNE_CHEST).Shown.ToList();
        Assert.That(cards.Select(card => card.Data.Star), Is.EqualTo([5, 1, 2]));
        Player.StepUntil(() => cards.Exists(card => card.Data.Star == 1 && card.IsTurned), atMost: 1);
        Assert.That(cards.Count(card => card.IsTurned), Is.EqualTo(1));

        Player.StepUntil(() => cards.Exists(card => card.IsGreat && card.IsTurned), atMost: 2);
        Assert.That(cards.Select(card => card.IsTurned), Is.All.True);
    }

    void PressBeside() => Player.Screen.Tap(40, 400);
}
