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
        var (poor, good, kept) = (Add(star: 1), Add(star: 2, level: 3), Add(star: 3));
        var sold = 0;
        EventDispatcher.Instance.RegisterListener(EventID.CrystalSellRune, (_, crystals) => sold += (int)crystals!);
        BeginSale();
        Tap(poor, good, kept, kept);

        var sell = Player.Find<Button>("sellButton");
        sell.Click();
        sell.Click();

        var price = RuneUtils.SellPrice(poor) + RuneUtils.SellPrice(good);
        Assert.That((Crystals, sold), Is.EqualTo((price, price)));
        Assert.That(Bag.Runes, Is.EqualTo([kept]));
        User.LoadData();
        Assert.That((Bag.Runes.Count, Crystals), Is.EqualTo((1, price)), "both are saved");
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
        Assert.That(sale.Quantity, left == 0 ? Is.Zero : Is.Positive, "who says no finds it still chosen");
        Assert.That(Player.Sees("runes/sell"), Is.EqualTo(left > 0), "with nothing left to sell, the hero is seen again");
    }

    [Test]
    public void A_worn_rune_is_chosen_only_if_the_player_is_sure_and_its_hero_is_weaker_once_it_is_sold()
    {
        const int Hero = 0;
        var rune = Add(star: 2);
        var plain = Damage();
        Bag.EquipRune(rune, Hero, slotIndex: 0);
        BaseData.Instance.UpdateCacheHero(Hero);
        var armed = Damage();
        Assert.That(armed, Is.GreaterThan(plain));

        BeginSale();
        Answer("no");
        Assert.That(Player.Find<Button>("sellButton").interactable, Is.False);
        Answer("yes");
        Assert.That(Damage(), Is.EqualTo(armed), "it stays on him until it is sold");
        Player.Screen.Tap("sellButton");

        Assert.That((Damage(), Bag.CheckExistsRuneEquip(Hero, slotIndex: 0)), Is.EqualTo((plain, false)));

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
    public void The_worst_are_poor_runes_without_work_and_never_a_worn_or_valuable_one_or_the_best_of_a_kind()
    {
        var (raised, fair, poor, worn) = (Add(star: 0, level: 1), Add(star: 1), Add(star: 0), Add(star: 0));
        Add(star: 2);
        Add(star: 0, level: LockScene.Instance.LimitMaxEnhanceRune);
        Add(star: 1, kind: RuneType.Armor);
        Bag.SetSetsIndex(1);
        Bag.EquipRune(worn, heroId: 3, slotIndex: 2);
        Bag.SetSetsIndex(0);
        Assert.That(RuneUtils.WorstFirst(), Is.EqualTo([poor, fair, raised]));

        Add(star: LockScene.Instance.LimitMaxStarRune);
        Assert.That(RuneUtils.WorstFirst(), Is.EqualTo([poor, fair, raised]), "three stars are too many, even with a better one");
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
