namespace Lampway.Tests;

public class ShopDataTests : ProfileTest
{
    static ShopData Shop => User.ShopData;

    [Test]
    public void A_membership_has_the_whole_record_saved()
    {
        Load();
        Shop.MemebershipData.currentDay = 1;
        Shop.MemebershipData.AddStackSaveData();

        AutoSaveData.Instance!.CheckAndSaveData();
        Shop.MemebershipData.currentDay = 0;
        Load();

        Assert.That(Shop.MemebershipData.CheckMembershipOpen(), Is.True);
    }

    [Test]
    public void A_purple_tower_is_unlocked_for_its_family_alone([Values] UnlockTowerPurpleType family)
    {
        Shop.SetUnlockTowerPurple(family);

        Assert.That(Enumerable.Range(-1, 6).Where(Shop.CheckUnlockTowerPurple), Is.EqualTo([(int)family]));
    }

    [Test]
    public void A_rune_that_is_picked_replaces_a_pick_of_another_kind()
    {
        var rune = new RuneItem();
        Shop.SetItemSelected("a_0", new BaseItem(7, 1, ItemType.Hero));
        Shop.SetItemSelected("a_0", rune);

        Assert.That(Shop.GetItemSelected("a_0"), Is.SameAs(rune));
    }
}
