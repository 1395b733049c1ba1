using static Lampway.SpecialItemType;

namespace Lampway.Tests;

public class GiftChoiceTests : ProfileTest
{
    const string Key = "some_offer_0";

    List<string> _answers = [];

    [SetUp]
    public void Begin() => _answers = [];

    [Test]
    public void Two_choices_are_asked_one_after_the_other_and_answered_once_even_after_a_second_tap()
    {
        BaseData.Instance.EventData.heroesSelected = [HeroType.Lydia, HeroType.Gale, HeroType.Elduin];
        User.InfoData.GetHeroItem((int)HeroType.Lydia)!.SetUnlock(true);
        List<BaseItem> gifts = [Custom(SelectedHero), new(0, 5, ItemType.Ruby), Custom(SelectedHero)];

        Check(gifts);
        Check(gifts);
        Assert.That(_answers, Is.EqualTo(["False 0_0"]));
        Tap("itemcard[0]");
        Tap("itemcard[0]");

        Assert.That(_answers, Is.EqualTo(["False 0_0", "True 0_0 4_7 7_7"]));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Empty);
    }

    [Test]
    public void A_pick_is_kept_through_a_restart_but_a_refusal_is_not()
    {
        Check([Custom(SelectedRune5StarLevel10)]);
        Tap("close");
        Check([Custom(SelectedRune5StarLevel10)]);
        Tap("itemcard[3]");
        Restart();
        StartServices();

        Check([Custom(SelectedRune5StarLevel10)]);

        Assert.That(_answers, Is.EqualTo(["False ", "True 3_12_4_10", "True 3_12_4_10"]));
    }

    [Test]
    public void An_outfit_that_is_owned_or_picked_for_the_same_offer_is_not_offered()
    {
        BaseData.Instance.EventData.skinsSelected = [ItemType.LuciusSkinDragon, ItemType.DaenaSkinDragon, ItemType.GaleSkinDragon];
        RewardUtils.AddData(new BaseItem(0, 1, ItemType.LuciusSkinDragon), isSaveData: true, "test");
        User.ShopData.SetItemSelected("some_offer_1", new BaseItem(0, 1, ItemType.DaenaSkinDragon));

        Check([Custom(SelectedSkin)]);
        Tap("itemcard[0]");

        Assert.That(_answers, Is.EqualTo([$"True 0_{(int)ItemType.GaleSkinDragon}"]));
    }

    [Test]
    public void Equal_gifts_are_added_up_in_copies_but_runes_are_not()
    {
        var rune = new RuneItem(RuneType.Armor, star: 1);
        List<BaseItem> gifts = [new(0, 10, ItemType.Ruby), rune, new(0, 5, ItemType.Topaz), new(0, 20, ItemType.Ruby), rune, new(0, int.MaxValue, ItemType.Topaz)];

        Assert.That(RewardUtils.CompactGift(gifts).Select(gift => gift.Quantity), Is.EqualTo([30, 1, int.MaxValue, 1]));
        Assert.That(gifts[0].Quantity, Is.EqualTo(10));
    }

    static BaseItem Custom(SpecialItemType kind) => new((int)kind, 1, ItemType.CustomItem);

    void Check(List<BaseItem> gifts) =>
        RewardUtils.CheckGifts(gifts, (isChosen, items) => _answers.Add($"{isChosen} {string.Join(' ', items.Select(item => item.GetKeyCheckSame()))}"), Key);

    void Tap(string control)
    {
        Settle();
        Player.Screen.Tap(control);
        Settle();
    }
}
