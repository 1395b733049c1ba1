using System.Collections.ObjectModel;

namespace Lampway.Tests;

/// <summary>Tests what players can do with runes in the hero room.</summary>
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
        var rune = Add(RuneType.Damage);
        var before = Power;
        Tab.HandleOnClickBagRune(rune);
        var equip = Player.Find<Button>("equip");
        equip.Click();
        equip.Click();

        Assert.That(Worn, Is.EqualTo([rune]));
        Assert.That(Power, Is.GreaterThan(before));
        Assert.That(Player.Sees("menu"), Is.False, "The hero should be shown again");

        Player.Step(.5f);
        Player.Screen.Tap("heroContent/slot");
        Player.Screen.Tap("unEquip");
        Assert.That((Worn.Count, Power), Is.EqualTo((0, before)));
    }

    [Test]
    public void A_tap_on_a_free_place_does_nothing_whatever_lies_in_the_bag()
    {
        Tab.HandleOnClickBagRune(Add(RuneType.Damage));
        Player.Screen.Tap("heroContent/slot[4]");
        Assert.That((Worn.Count, Player.Sees("menu")), Is.EqualTo((0, true)));

        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("heroContent/slot[4]");
        Assert.That((Worn.Count, Player.Sees("runeContent")), Is.EqualTo((0, false)));
    }

    [Test]
    public void With_six_runes_on_he_is_asked_which_makes_room_and_told_what_combat_power_that_brings()
    {
        const int Slot = 2;
        for (var slot = 0; slot < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; slot++)
            Assert.That(Runes.PutOn(Add((RuneType)slot, star: 5 - slot), Hero, slot));
        var rune = Add(RuneType.Damage, star: 3);
        var before = Power;
        Tab.HandleOnClickBagRune(rune);
        Assert.That(Player.Sees("equipSlotGo"), Is.False);

        Player.Screen.Tap("equip");
        Assert.That((Worn.Contains(rune), Player.Sees("equipSlotGo")), Is.EqualTo((false, true)));

        Runes.LimitNumber = 1;
        Player.Screen.Tap($"equipSlotGo/slot[{Slot}]");
        Settle();
        Assert.That((Worn.Contains(rune), Front), Is.EqualTo((false, SceneNameConstants.REQUIRE_BUY_ITEM_POPUP)), "The player should be asked to buy a place, because the bag has none for the rune that comes off");

        Player.Screen.Tap("no");
        Settle();
        Assert.That(Sheet.changeTitle.text, Does.Contain(LocalizeUtils.GetHeroName(Hero)), "The question which rune to replace should be over");

        Runes.LimitNumber = 2;
        Player.Screen.Tap("equip");
        var promised = Sheet.slots[Slot].gain.text;
        Player.Screen.Tap($"equipSlotGo/slot[{Slot}]");

        Assert.That(Runes.GetHeroRune(Hero, Slot), Is.EqualTo(rune));
        Assert.That(promised, Does.Contain(RuneWorth.GetText(Power - before)));
        Assert.That(Runes.GetRunes(), Has.Count.EqualTo(1));
    }

    [Test]
    public void A_slot_whose_rune_is_lost_can_be_filled_again()
    {
        for (var slot = 0; slot < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; slot++)
            Runes.PutOn(Add(RuneType.Armor), Hero, slot);
        Runes.Runes.RemoveAt(0);   // as in a damaged profile: the hero still wears a rune that doesn't exist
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
        Assert.That(Front, Is.Not.EqualTo(SceneNameConstants.HERO_ROOM), "The hero isn't offered");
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
        Assert.That(Front, Is.Not.EqualTo(SceneNameConstants.HERO_ROOM), "No message says why");
    }

    [Test]
    public void The_rune_stays_chosen_on_the_way_through_the_sheets_until_any_hero_or_another_page_is()
    {
        var rune = Add(RuneType.Damage);
        Tab.HandleOnClickBagRune(rune);
        Player.Screen.Tap("menu/enhance");
        Assert.That(Player.Sees("menu"), Is.False);
        Player.Screen.Tap("enhance/back");
        Player.Screen.Tap($"hero_{Other}");
        Assert.That(Player.Sees("menu"), Is.False);

        Tab.HandleOnClickBagRune(rune);
        Player.Screen.Tap($"hero_{Other}");
        Assert.That(Player.Sees("menu"), Is.False, "The hero who was tapped is still covered");

        Tab.HandleOnClickBagRune(rune);
        Player.Screen.Tap("equip");
        Assert.That(Runes.GetHeroRunes(Other), Is.EqualTo([rune]));

        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("heroContent/slot");
        Assert.That(Sheet.itemUI.Data, Is.EqualTo(rune), "A worn rune should open from every tab");

        Tab.runeSetController.OnTabbarChanged(1);
        Assert.That(Player.Sees("menu"), Is.False);
    }

    [TestCase(0, 0, false, "enhance compose sell")]
    [TestCase(5, 0, false, "enhance sell")]
    [TestCase(0, 20, true, "compose")]
    public void Work_that_a_rune_no_longer_needs_is_out_of_use_and_so_is_selling_what_he_wears(int star, int level, bool isWorn, string usable)
    {
        var rune = Add(RuneType.Damage, star);
        rune.SetLevel(level);
        if (isWorn)
            Runes.PutOn(rune, Hero, 0);
        Tab.Show(rune);

        Node[] buttons = [Sheet.enhance, Sheet.compose, Sheet.sell];
        Assert.That(buttons.Select(button => button.Active), Is.All.True);
        Assert.That(string.Join(' ', buttons.Where(button => button.Get<Button>()!.interactable).Select(button => button.Name)), Is.EqualTo(usable));
    }

    [TestCase(1, 5, true, Description = "no place")]
    [TestCase(2, 4, true, Description = "no means")]
    [TestCase(2, 5, false)]
    public void What_is_worn_on_other_pages_comes_off_there_free_of_charge_for_who_has_a_place_and_could_pay(int places, int crystals, bool isWorn)
    {
        var rune = Add(RuneType.Damage);
        Runes.PutOn(rune, Hero, 0);
        Runes.ChoosePage(1);
        rune.Kind!.price = [new(CSVReader.Read(new TextFile("dear.csv", "id,unequip\n0,0@5@Topaz"))[0])];
        Runes.LimitNumber = places;
        User.MoneyData.Topaz = crystals;
        Tab.HandleOnClickBagRune(rune);
        Player.Screen.Tap("unEquipOtherSet");

        Assert.That((rune.HasEquip, User.MoneyData.Topaz), Is.EqualTo((isWorn, crystals)));
    }

    [Test]
    public void Any_page_is_for_sale_from_the_first_rune_on_and_paid_for_once_it_counts_for_all_heroes()
    {
        const int Last = 4;
        Runes.PutOn(Add(RuneType.Damage), Hero, 0);
        var strong = Power;
        var price = Math.Abs(RuneData.PriceOfPage(Last)!.Quantity);
        User.MoneyData.Ruby = 2 * price;
        Assert.That(Runes.ChoosePage(Last), Is.False);

        Player.Screen.Tap($"runeSetController/page[{Last}]/unlockGo");
        Settle();
        Player.Screen.Tap("yes");
        Settle();
        User.LoadData();   // as it was saved
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(price));
        Assert.That(Runes.BuyPage(Last), Is.False);
        Assert.That(Runes.SetsIndex, Is.Zero);

        Tab.runeSetController.OnTabbarChanged(Last);
        Assert.That(Worn, Is.Empty);
        Assert.That(Power, Is.LessThan(strong));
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
