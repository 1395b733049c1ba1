using System.Collections.ObjectModel;

namespace Lampway.Tests;

/// <summary>What a player does with runes in the hero room.</summary>
public class RuneTabTests : GameTest
{
    const int Hero = (int)HeroType.Lucius, Other = (int)HeroType.Daena;

    static BaseUser User => BaseUser.Instance;
    static RuneData Runes => User.Accessories.RuneData;
    static ReadOnlyCollection<RuneItem> Worn => Runes.GetHeroRunes(Hero);
    static int Power => DataUtils.GetCombatPowerHero(Hero);

    RuneSceneContent Tab => Player.Find<RuneSceneContent>();
    RuneMenuContent Sheet => Player.Find<RuneMenuContent>();

    [SetUp]
    public void OpenTab()
    {
        StartServices();
        Runes.ClearAllRune();
        foreach (var hero in new[] { Hero, Other })
            User.InfoData.GetHeroItem(hero)!.SetUnlock(true);
        BaseData.Instance.UpdateCacheHero(-1);
        SceneManager.Instance.PopUp(SceneNameConstants.HERO_ROOM, Hero);
        Settle();
        Player.Screen.Tap("runesTab");
    }

    [Test]
    public void A_rune_of_the_bag_is_put_on_once_however_often_the_button_is_pressed()
    {
        var (rune, before) = (Add(RuneType.Damage), Power);
        Tab.HandleOnClickBagRune(rune);
        var equip = Player.Find<Button>("equip");
        equip.Click();
        equip.Click();

        Assert.That(Worn, Is.EqualTo([rune]));
        Assert.That(Power, Is.GreaterThan(before));
        Assert.That(Player.Sees("menu"), Is.False, "The hero is seen again");

        Player.Step(.5f);
        Player.Screen.Tap("heroContent/slot");
        Player.Screen.Tap("unEquip");
        Assert.That((Worn.Count, Power), Is.EqualTo((0, before)));
    }

    [Test]
    public void A_tap_on_a_free_place_puts_on_what_makes_him_strongest_be_it_for_its_set()
    {
        Runes.PutOn(Add(RuneType.Damage), Hero, 0);
        var (alike, better) = (Add(RuneType.Damage), Add(RuneType.AttackSpeed, star: 2));
        Assert.That(RuneWorth.GetStrength(Hero, [better]), Is.GreaterThan(RuneWorth.GetStrength(Hero, [alike])));

        foreach (var slot in new[] { 4, 2, 3 })
        {
            Player.Screen.Tap($"heroContent/slot[{slot}]");
            Player.Step(.1f);
        }

        Assert.That(Enumerable.Range(0, 6).Select(slot => Runes.GetHeroRune(Hero, slot)), Is.EqualTo([Worn[0], null, better, null, alike, null]));
        Assert.That(Player.Sees("menu"), Is.False);
    }

    [Test]
    public void With_six_runes_on_each_exchange_says_how_strong_it_makes_him_and_the_best_is_chosen()
    {
        foreach (var slot in Enumerable.Range(0, 6))
            Assert.That(Runes.PutOn(Add((RuneType)slot, star: 5 - slot), Hero, slot));
        var (rune, before) = (Add(RuneType.Damage, star: 3), RuneWorth.GetStrength(Hero));
        Runes.LimitNumber = 1;   // what comes off takes the place of what is put on
        Tab.HandleOnClickBagRune(rune);
        var offers = Sheet.slots.ConvertAll(offer => offer.Gain);

        Player.Screen.Tap("exchange");

        Assert.That(RuneWorth.Compare(before, RuneWorth.GetStrength(Hero)), Is.EqualTo(offers.Max()));
        Assert.That(Runes.GetHeroRune(Hero, offers.IndexOf(offers.Max())), Is.EqualTo(rune));
        Assert.That(Runes.GetRunes(), Has.Count.EqualTo(1));
    }

    [Test]
    public void No_hero_is_advised_to_give_five_stars_of_what_he_needs_most_for_one_star_of_anything(
        [Values(RuneType.Damage, RuneType.Health, RuneType.AttackSpeed)] RuneType needed, [Range(0, (int)HeroType.None - 1)] int hero)
    {
        var others = Enumerable.Range(0, (int)RuneType.None).Select(kind => RuneWorth.GetStrength(hero, [new((RuneType)kind, star: 0)]));

        Assert.That(RuneWorth.GetStrength(hero, [new(needed, star: 4)]), Is.GreaterThanOrEqualTo(others.Max()));
    }

    [Test]
    public void A_slot_whose_rune_is_lost_can_be_filled_again()
    {
        for (var slot = 0; slot < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; slot++)
            Runes.PutOn(Add(RuneType.Armor), Hero, slot);
        Runes.Runes.RemoveAt(0);   // as in a damaged profile: he still has its number
        Runes.UpdateCacheHeroRunes();

        var rune = Add(RuneType.Damage);
        Tab.HandleOnClickBagRune(rune);
        Player.Screen.Tap("equip");

        Assert.That(Runes.GetHeroRune(Hero, 0), Is.EqualTo(rune));
    }

    [Test]
    public void A_hero_who_isnt_owned_wears_nothing()
    {
        User.InfoData.GetHeroItem(Hero)!.SetUnlock(false);
        Tab.HandleOnClickBagRune(Add(RuneType.Damage));
        Player.Screen.Tap("equip");
        Settle();

        Assert.That(Worn, Is.Empty);
        Assert.That(Front, Is.Not.EqualTo(SceneNameConstants.HERO_ROOM), "He isn't offered");
    }

    [Test]
    public void What_comes_off_needs_a_place_in_the_bag()
    {
        var rune = Add(RuneType.Damage);
        Runes.PutOn(rune, Hero, 0);
        Add(RuneType.Armor);
        Runes.LimitNumber = 1;
        Tab.Show(rune);
        Player.Screen.Tap("unEquip");
        Settle();

        Assert.That(Worn, Is.EqualTo([rune]));
        Assert.That(Front, Is.Not.EqualTo(SceneNameConstants.HERO_ROOM), "Nothing says why");
    }

    [Test]
    public void The_rune_stays_chosen_on_the_way_through_the_sheets_and_from_hero_to_hero()
    {
        var rune = Add(RuneType.Damage);
        Tab.HandleOnClickBagRune(rune);
        Player.Screen.Tap("menu/enhance");
        Assert.That(Player.Sees("menu"), Is.False);
        Player.Screen.Tap("enhance/back");
        Player.Screen.Tap($"hero_{Other}");
        Player.Screen.Tap("equip");
        Assert.That(Runes.GetHeroRunes(Other), Is.EqualTo([rune]));

        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("heroContent/slot");
        Assert.That(Sheet.itemUI.Data, Is.EqualTo(rune), "A worn rune opens from every tab");

        Player.Screen.Tap($"hero_{Hero}");
        Assert.That(Player.Sees("menu"), Is.False, "It is another hero's");
    }

    [Test]
    public void A_page_is_paid_for_once_and_then_counts_for_all_heroes()
    {
        Runes.PutOn(Add(RuneType.Damage), Hero, 0);
        for (var spare = 0; spare < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; spare++)
            Add(RuneType.Life);   // who couldn't fill another page isn't sold one
        EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
        var (strong, price) = (Power, Math.Abs(RuneData.PriceOfPage(2)!.Quantity));
        User.MoneyData.Ruby = 2 * price;
        Assert.That(Runes.ChoosePage(2), Is.False);

        Player.Find<Button>("runeSetController/page/unlockGo").Click();
        Settle();
        Player.Screen.Tap("yes");
        Settle();
        Assert.That((User.MoneyData.Ruby, Runes.BuyPage(2), Runes.SetsIndex), Is.EqualTo((price, false, 0)));

        Tab.runeSetController.OnTabbarChanged(2);
        Assert.That((Worn.Count, Power), Is.LessThan((1, strong)));
        Tab.runeSetController.OnTabbarChanged(0);
        Assert.That(Power, Is.EqualTo(strong));
    }

    static RuneItem Add(RuneType kind, int star = 0)
    {
        var rune = new RuneItem(kind, star);
        Runes.AddRune(rune);
        return rune;
    }
}
