namespace Lampway.Tests;

public class RuneChestTests : CalendarTest
{
    const int Draws = 100_000;

    static ShopData Shop => User.ShopData;
    static Money Wallet => User.MoneyData;
    static List<RuneItem> Bag => User.Accessories.RuneData.Runes;

    static RuneSummomItemData Small => Chest(0);
    static RuneSummomItemData Big => Chest(1);

    [SetUp]
    public void Begin()
    {
        SyncClock();
        Bag.Clear();
        Wallet.Ruby = 2000;
        Wallet.RuneKey = 11;
        Wallet.AddStackSaveData();
    }

    [Test]
    public void A_hundred_thousand_small_chests_hold_what_the_player_is_told()
    {
        SceneManager.Instance.PopUp(SceneNameConstants.RUNE_DROP_INFO_SCENE);
        Player.Step(1);
        var told = Small.Rates.Select(_ => 0.0).ToArray();
        List<RuneRateUI> rates = [];
        Player.Find<RuneDropRateScene>(SceneNameConstants.RUNE_DROP_INFO_SCENE).rates.GetAll(rates);
        foreach (var (rate, star) in rates.Zip(Enumerable.Range(1, rates.Count)))
            told[star] = double.Parse(rate.chance.text.TrimEnd('%'));

        var drawn = Enumerable.Range(0, Draws).CountBy(_ => RuneUtils.SummonRune(1)[0].Star).ToDictionary();

        Assert.That(told.Sum(), Is.EqualTo(100));
        foreach (var (star, percent) in told.Index())
        {
            var chanceOfError = 4 * Math.Sqrt(percent * (100 - percent) / Draws);
            Assert.That(100.0 * drawn.GetValueOrDefault(star) / Draws, Is.EqualTo(percent).Within(chanceOfError), $"{star + 1} stars");
        }
    }

    [TestCase(0, true, 1, null, Description = "free")]
    [TestCase(0, false, 1, ItemType.RuneKey)]
    [TestCase(1, true, 11, ItemType.RuneKey, Description = "the big one is never free")]
    [TestCase(1, false, 11, ItemType.Ruby, Description = "the keys don't suffice")]
    public void It_takes_what_is_cheapest_for_the_player_and_the_runes_are_safe_at_once(int chest, bool isFirst, int runes, ItemType? spent)
    {
        if (!isFirst)
        {
            Shop.SetTimeFreeOpenRune(Now + 4 * Hour);
            Wallet.RuneKey = Big.ItemChange.Quantity - 1;
        }
        var hadKeys = Wallet.RuneKey;
        var hadGems = Wallet.Ruby;

        Assert.That(RuneChest.Open(Chest(chest), RuneChest.PriceOf(Chest(chest)))!.Runes, Has.Count.EqualTo(runes));

        StartAgain();
        Assert.That(hadKeys - Wallet.RuneKey, Is.EqualTo(PriceIn(ItemType.RuneKey)));
        Assert.That(hadGems - Wallet.Ruby, Is.EqualTo(PriceIn(ItemType.Ruby)));
        Assert.That(Bag, Has.Count.EqualTo(runes));

        int PriceIn(ItemType kind) => kind != spent ? 0 : (kind == ItemType.Ruby ? Chest(chest).SummonSpent : Chest(chest).ItemChange).Quantity;
    }

    [Test]
    public void Nothing_is_drawn_for_a_price_that_has_gone_or_a_gift_that_was_taken()
    {
        var free = RuneChest.PriceOf(Small);
        var keys = RuneChest.PriceOf(Big);
        RuneChest.Open(Small, free);
        Wallet.RuneKey = 9;

        Assert.That(RuneChest.Open(Small, free), Is.Null);
        Assert.That(RuneChest.Open(Big, keys), Is.Null);
        Assert.That((Wallet.RuneKey, Wallet.Ruby), Is.EqualTo((9, 2000)));
        Assert.That(Bag, Has.Count.EqualTo(1));
    }

    [Test]
    public void The_next_chest_puts_what_was_left_lying_into_the_bag_and_a_full_bag_costs_nothing()
    {
        RuneChest.Open(Small, RuneChest.PriceOf(Small));
        User.Accessories.RuneData.LimitNumber = 11;

        Assert.That(RuneChest.Open(Big, RuneChest.PriceOf(Big)), Is.Null);
        Player.Step(1);
        Assert.That(Bag, Has.Count.EqualTo(1));
        Assert.That(Wallet.RuneKey, Is.EqualTo(11));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.REQUIRE_BUY_ITEM_POPUP));
    }

    [Test]
    public void An_exchange_gives_as_many_others_and_none_for_runes_that_are_in_the_bag()
    {
        var first = RuneChest.Open(Big, RuneChest.PriceOf(Big))!;
        var second = RuneChest.Exchange(first)!;
        RuneChest.Claim(first);
        Assert.That(Bag, Is.Empty);
        RuneChest.Claim(second);
        RuneChest.Claim(second);

        Assert.That(Bag.Select(Describe), Is.EquivalentTo(second.Runes.Select(Describe)));
        Assert.That(second.Runes[0].Star + 1, Is.EqualTo(RuneChest.BonusStars));
        Assert.That(RuneChest.Exchange(second), Is.Null);
        Assert.That(Wallet.RuneKey, Is.EqualTo(1));
    }

    [Test]
    public void Every_draw_is_told_once()
    {
        List<(EventID, int)> told = [];
        foreach (var id in new[] { EventID.SummonRune, EventID.OpenGoldenRune })
            EventDispatcher.Instance.RegisterListener(id, (_, runes) => told.Add((id, ((List<RuneItem>)runes!).Count)));

        RuneChest.Open(Small, RuneChest.PriceOf(Small));
        RuneChest.Exchange(RuneChest.Open(Big, RuneChest.PriceOf(Big))!);

        Assert.That(told, Is.EqualTo([(EventID.SummonRune, 1), (EventID.SummonRune, 11), (EventID.OpenGoldenRune, 11), (EventID.SummonRune, 11), (EventID.OpenGoldenRune, 11)]));
    }

    static (RuneType, int) Describe(RuneItem rune) => (rune.RuneType, rune.Star);

    static RuneSummomItemData Chest(int row) => BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, row)!;
}
