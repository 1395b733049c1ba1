namespace Lampway.Tests;

/// <summary>Tests a gift that lets the player choose between several runes.</summary>
public class SelectedRuneTests : GameTest
{
    List<BaseItem>? _chosen;

    [SetUp]
    public void OfferThree()
    {
        StartServices();
        var gift = new BaseItem((int)SpecialItemType.SelectedRune5StarLevel10, 1, ItemType.CustomItem);
        RewardUtils.CheckGifts([gift, gift, gift], (isChosen, items) => _chosen = isChosen ? items : [], "some_offer_0");
        Settle();
    }

    [Test]
    public void He_sees_what_they_give_together_and_may_think_again_before_he_claims_them()
    {
        Tap("itemcard[0]", "itemcard[0]", "itemcard[3]");
        Assert.That(Player.Find<SelectedRuneScene>().groups.listItemUI.Cast<SelectedRuneStatsItemUI>().Select(group => group.nameRuneLb.text), Is.EqualTo(["2× Power Rune", "1× Vitality Rune"]));

        Tap("goOn", "itemcard[0]", "claim");

        Assert.That(_chosen!.Select(rune => rune.Id), Is.EqualTo([0, 0, 0]));
        Assert.That(_chosen, Is.Unique, "Each rune should be an object of its own, or the bag would have the same one three times");
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Empty);
    }

    [Test]
    public void Too_few_cant_be_claimed()
    {
        Tap("itemcard[0]", "together");
        Player.Find<SelectedRuneScene>().claim.Click();
        Settle();
        Assert.That(_chosen, Is.Null);

        Tap("SelectItemPopupScene/close");
        Assert.That(_chosen, Is.Empty);
    }

    void Tap(params string[] controls)
    {
        foreach (var control in controls)
        {
            Player.Screen.Tap(control);
            Settle();
        }
    }
}
