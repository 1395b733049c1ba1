namespace Lampway.Tests;

public class RuneComposeTests : RuneRoomTest
{
    const int Hero = 2, Price = 70;

    static double Crystals => User.MoneyData.Topaz;

    [SetUp]
    public void SetPrice()
    {
        var prices = CSVReader.ReadAndParseData(new TextFile("test.csv", $"id,compose\n0,\n1,0@9@Topaz\n2,0@{Price}@Topaz"), row => new RunePrice(row));
        BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, (int)RuneType.Damage)!.price = prices;
        Bag.ClearAllRune();
        User.MoneyData.Topaz = 2 * Price;
    }

    [Test]
    public void A_worn_rune_takes_in_the_two_lowest_that_nobody_wears_and_its_hero_feels_it_at_once()
    {
        var chosen = Add(5);
        var elsewhere = Add(0);
        _ = Add(3);
        var first = Add(1);
        var second = Add(0);
        Bag.SetSetsIndex(1);
        Bag.EquipRune(elsewhere, Hero, 0);
        Bag.SetSetsIndex(0);
        Bag.EquipRune(chosen, Hero, 0);
        BaseData.Instance.UpdateCacheHero(Hero);
        var damage = DamageFromRunes;
        chosen.EnhanceRatioBonus = 10;

        Assert.That(Bag.GetListCompose(chosen), Is.EqualTo([chosen, second, first]));
        Assert.That(Bag.ComposeRune(chosen), Is.True);

        Assert.That((chosen.Star, chosen.Level, chosen.EnhanceRatioBonus), Is.EqualTo((2, 0, 0f)));
        Assert.That(Bag.GetHeroRune(Hero, 0), Is.SameAs(chosen));
        Assert.That(Bag.GetNumberRunes(), Is.EqualTo(3));
        Assert.That(Crystals, Is.EqualTo(Price));
        Assert.That(DamageFromRunes, Is.Not.EqualTo(damage).And.Positive);
    }

    [TestCase(2, 1, Price, Description = "one is missing")]
    [TestCase(3, 1, Price - 1)]
    [TestCase(3, 5, 9999, Description = "it has all its stars")]
    public void Nothing_changes_if_anything_is_missing(int runes, int star, int crystals)
    {
        for (var rune = 0; rune < runes; rune++)
            Add(level: 4, star);
        User.MoneyData.Topaz = crystals;

        Assert.That(Bag.ComposeRune(Bag.Runes[0]), Is.False);

        Assert.That((Bag.Runes[0].Star, Bag.Runes[0].Level), Is.EqualTo((star, 4)));
        Assert.That(Bag.GetNumberRunes(), Is.EqualTo(runes));
        Assert.That(Crystals, Is.EqualTo(crystals));
    }

    [Test]
    public void A_press_fuses_and_however_often_he_presses_again_the_new_rune_only_stays_in_view_until_he_leaves()
    {
        foreach (var star in new[] { 0, 0, 0, 1, 1 })
            Add(level: 15, star);
        var chosen = Bag.Runes[0];
        OpenSheet(RuneCallbackType.Compose, chosen);

        Player.Screen.Tap("compose/button");
        var sheet = Player.Find<RuneComposeContent>();
        for (var press = 0; press < 10; press++)
        {
            World.Input.Press(sheet.button.Node.Get<Box>()!.WorldArea.Centre);
            Player.Step(.1f);
            World.Input.Release(World.Input.Primary.Place);
            Player.Step(.1f);
        }

        Assert.That(chosen.Star, Is.EqualTo(1));
        Assert.That(Bag.GetNumberRunes(), Is.EqualTo(3));
        Assert.That(Crystals, Is.EqualTo(2 * Price - 9));
        Assert.That(sheet.Node.ActiveInTree);
        Assert.That(sheet.result.Data!.Star, Is.EqualTo(1));
        Assert.That(sheet.items.Max(item => item.body.Get<Group>()!.alpha), Is.Zero);

        Player.Screen.Tap("compose/back");
        Assert.That(Player.Sees("runes/menu"));
    }

    [Test]
    public void A_double_click_opens_the_sheet_and_fuses_nothing()
    {
        for (var rune = 0; rune < 3; rune++)
            Add(0);
        OpenSheet(RuneCallbackType.Menu, Bag.Runes[0]);
        Player.Step(.5f);

        var button = Player.Find<RuneMenuContent>().compose;
        for (var press = 0; press < 2; press++)
        {
            World.Input.Press(button.Get<Box>()!.WorldArea.Centre);
            Player.Step(.1f);
            World.Input.Release(World.Input.Primary.Place);
            Player.Step(.1f);
        }

        Assert.That((Player.Sees("runes/compose"), Bag.GetNumberRunes()), Is.EqualTo((true, 3)));
    }

    static float DamageFromRunes => BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Hero)![CacheType.Rune].MaxDamage;

    static RuneItem Add(int level, int star = 1)
    {
        var rune = new RuneItem(RuneType.Damage, star, level);
        Bag.AddRune(rune);
        return rune;
    }
}
