namespace Lampway.Tests;

public class RuneSellTests : RuneRoomTest
{
    static double Crystals => User.MoneyData.Topaz;

    [SetUp]
    public void OpenBag()
    {
        Bag.ClearAllRune();
        User.MoneyData.Topaz = 0;
    }

    [Test]
    public void Chosen_runes_are_sold_together_once_and_the_next_sale_begins_empty()
    {
        var poor = Add(star: 1);
        var good = Add(star: 2, level: 3);
        var kept = Add(star: 3);
        var sold = 0;
        EventDispatcher.Instance.RegisterListener(EventID.CrystalSellRune, (_, crystals) => sold += (int)crystals!);
        BeginSale();
        Tap(poor, good, kept, kept);

        var sell = Player.Find<Button>("sellButton");
        sell.Click();
        sell.Click();

        var price = RuneUtils.SellPrice(poor) + RuneUtils.SellPrice(good);
        Assert.That(Crystals, Is.EqualTo(price));
        Assert.That(sold, Is.EqualTo(price), "The crystals that CrystalSellRune reports");
        Assert.That(Bag.Runes, Is.EqualTo([kept]));
        User.LoadData();
        Assert.That((Bag.Runes.Count, Crystals), Is.EqualTo((1, price)), "The sale and its crystals should be saved");
    }

    [TestCase("yes", 0)]
    [TestCase("no", 1)]
    public void A_valuable_rune_is_sold_only_after_a_warning(string answer, int left)
    {
        Tap(BeginSale(Add(star: LockScene.Instance.LimitMaxStarRune - 1)));
        var sale = Player.Find<RuneSellRunesContent>();
        Player.Screen.Tap("sellButton");
        Player.Step(1);
        Assert.That(Bag.Runes, Has.Count.EqualTo(1));

        Player.Screen.Tap(answer);
        Player.Step(1);
        Assert.That(Bag.Runes, Has.Count.EqualTo(left));
        Assert.That(sale.Quantity, left == 0 ? Is.Zero : Is.Positive, "After a no, the rune should still be chosen");
        Assert.That(Player.Sees("runes/sell"), Is.EqualTo(left > 0), "With nothing left to sell, the hero should be shown again");
    }

    [Test]
    public void A_worn_rune_is_taken_off_if_the_player_is_sure_and_then_chosen_even_into_a_full_bag()
    {
        const int Hero = 0;
        var rune = Add(star: 2);
        var plain = Damage();
        Bag.EquipRune(rune, Hero, slotIndex: 0);
        BaseData.Instance.UpdateCacheHero(Hero);
        var armed = Damage();
        Assert.That(armed, Is.GreaterThan(plain));

        Bag.LimitNumber = 1;
        Add(star: 0);
        BeginSale();
        Answer("no");
        Assert.That((Damage(), Player.Find<Button>("sellButton").interactable), Is.EqualTo((armed, false)));
        Answer("yes");
        Assert.That((Damage(), Player.Find<Button>("sellButton").interactable), Is.EqualTo((plain, true)));

        Player.Screen.Tap("sell/back");
        Assert.That((Bag.GetBagRunes().Contains(rune), Player.Sees("menu")), Is.EqualTo((true, false)), "The rune should stay off the hero");

        static float Damage() => BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Hero)![CacheType.Total].MaxAttack;

        void Answer(string answer)
        {
            Tap(rune);
            Player.Step(1);
            Player.Screen.Tap(answer);
            Player.Step(1);
        }
    }

    [Test]
    public void The_worst_fill_half_the_places_lowest_level_first_and_then_fewest_stars_but_nothing_worn()
    {
        var raised = Add(star: 0, level: 1);
        var best = Add(star: LockScene.Instance.LimitMaxStarRune);
        var poor = Add(star: 1);
        var worn = Add(star: 0);
        Bag.SetSetsIndex(1);
        Bag.EquipRune(worn, heroId: 3, slotIndex: 2);
        Bag.SetSetsIndex(0);
        Assert.That(RuneUtils.WorstFirst(), Is.EqualTo([poor, best, raised]));

        BeginSale();
        var sale = Player.Find<RuneSellRunesContent>();
        while (Bag.GetBagRunes().Count < sale.slots.Count)
            Add(star: 0);
        Tap(raised);
        Player.Screen.Tap("autoSelectButton");
        Assert.That(Chosen().IndexOf(raised), Is.Zero);
        Assert.That(Chosen(), Has.Count.EqualTo(6));

        Tap([.. Bag.GetBagRunes().Except(Chosen())]);
        var price = sale.Quantity;
        Tap(worn);
        Player.Step(1);
        Assert.That(Chosen(), Has.Count.EqualTo(sale.slots.Count));
        Assert.That(sale.Quantity, Is.EqualTo(price));
        Assert.That(worn.HasEquip);
        Assert.That(Front, Is.EqualTo(SceneNameConstants.HERO_ROOM), "A worn rune shouldn't be taken off if the sale has no place for it");

        List<RuneItem> Chosen() => [.. sale.slots.Select(slot => slot.cell.Data).OfType<RuneItem>()];
    }

    [Test]
    public void A_filtered_bag_keeps_the_choice_visible_and_adds_nothing_that_it_hides()
    {
        var chosen = Add(star: 1);
        Add(star: 0);
        var shown = Add(star: 2);
        BeginSale();
        Tap(chosen);
        Player.Find<RuneListItem>().Filter(filter => filter.SetSortByStar(shown.Star));
        Player.Screen.Tap("autoSelectButton");

        var slots = Player.Find<RuneSellRunesContent>().slots;
        Assert.That(slots.Select(slot => slot.cell.Data).OfType<RuneItem>(), Is.EqualTo([chosen, shown]));
    }

    static RuneItem Add(int star, int level = 0, RuneType kind = RuneType.Damage)
    {
        var rune = new RuneItem(kind, star, level);
        Bag.AddRune(rune);
        return rune;
    }

    void Tap(params RuneItem[] runes) => Array.ForEach(runes, Player.Find<RuneSellRunesContent>().HandleOnClick);

    RuneItem BeginSale(RuneItem rune)
    {
        BeginSale();
        return rune;
    }

    void BeginSale()
    {
        EnterRuneTab();
        Player.Find<RuneListItem>().OnClickSellBtn();
        Player.Step(1);
    }
}
