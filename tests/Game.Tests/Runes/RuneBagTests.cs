namespace Lampway.Tests;

public class RuneBagTests : ProfileTest
{
    const int Hero = 2;

    static RuneData Bag => User.Accessories.RuneData;

    [Test]
    public void A_rune_enters_the_bag_new_within_its_limits_and_with_a_number_that_no_other_had()
    {
        LockScene.Instance.LimitMaxStarRune = 3;
        LockScene.Instance.LimitMaxEnhanceRune = 8;
        var first = Add();
        Bag.RemoveRune(first);
        var rune = new RuneItem(RuneType.Armor, star: 9, level: 99) { EnhanceRatioBonus = 2 };

        Bag.AddRune(rune);

        Assert.That((first.UId, rune.UId), Is.EqualTo((0, 1)));
        Assert.That((rune.Star, rune.Level), Is.EqualTo((3, 8)));
        Assert.That(rune.EnhanceRatioBonus, Is.Zero);
        Assert.That(rune.IsShowNewRune);
        Assert.That(Bag.GetRunes(), Is.EqualTo([rune]));
    }

    [Test]
    public void Failed_tries_add_up_until_one_succeeds_and_the_level_has_a_top()
    {
        LockScene.Instance.LimitMaxEnhanceRune = 1;
        var rune = Add();
        var states = Array.ConvertAll([false, false, true, true], isSuccess =>
        {
            rune.Enhance(isSuccess);
            return (rune.Level, rune.EnhanceRatioBonus);
        });

        Assert.That(states, Is.EqualTo([(0, .5f), (0, 1f), (1, 0f), (1, 0f)]));
    }

    [TestCase(0, 10)]
    [TestCase(15, 15)]
    [TestCase(99, 20)]
    public void A_stored_bag_has_a_size_within_the_limits_and_both_free_sets(int stored, int places)
    {
        LockScene.Instance.InitialInventory = 10;
        LockScene.Instance.LimitMaxInventory = 20;
        Load(("assetsory_data", $"{{'0':{{'2':{stored},'11':[3]}}}}"));
        User.RefreshData();

        Assert.That(Bag.LimitNumber, Is.EqualTo(places));
        Assert.That(Bag.CheckMaxLimit(), Is.EqualTo(places == 20));
        Assert.That(Bag.GetSetIndexUnlockCurrent(), Is.EqualTo(3));
        Assert.That(Bag.UnlockSet, Is.EquivalentTo([0, 1, 3]));
    }

    [Test]
    public void What_is_worn_in_the_current_set_is_not_offered_and_takes_no_place()
    {
        var here = Add();
        var there = Add(star: 3);
        var free = Add();
        Bag.LimitNumber = 4;
        Wear(there, set: 2);
        Wear(here, set: 0);

        Assert.That(Bag.GetRunes(), Is.EqualTo([there, free]));
        Assert.That(Bag.GetBagRunes(), Is.EqualTo([free]));
        Assert.That(Bag.CheckLimitNumber(2), Is.False);
        Assert.That(Bag.CheckLimitNumber(3));
        Assert.That(Bag.GetMaxNumberRuneSetCurrent(-1, Hero), Is.EqualTo(1));
        Assert.That(Bag.GetMaxNumberRuneSetCurrent(3, Hero), Is.Zero);
        Assert.That(Bag.GetMaxNumberRunesAllSetAnyHero(3), Is.EqualTo(1));

        Bag.SetSetsIndex(2);
        Assert.That(Bag.GetRunes(), Is.EqualTo([here, free]));
        User.LoadData();
        Assert.That(Bag.GetHeroRunes(Hero).Select(rune => (rune.UId, rune.HasEquip)), Is.EqualTo([(there.UId, true)]), "Changing the set should have saved the bag");
        Bag.ClearAllRune();
        Assert.That(Bag.GetRunes().Concat(Bag.GetHeroRunes(Hero)), Is.Empty);
    }

    [Test]
    public void A_rune_takes_the_place_of_the_one_in_its_slot()
    {
        var runes = Enumerable.Range(0, 7).Select(_ => Add()).ToList();
        Array.ForEach([3, 1, 0], slot => Bag.EquipRune(runes[slot], Hero, slot));

        Bag.EquipRune(runes[6], Hero, 1);

        Assert.That(Bag.GetHeroRunes(Hero), Is.EqualTo([runes[3], runes[0], runes[6]]));
        Assert.That(runes.IndexOf(Bag.GetHeroRune(Hero, 1)!), Is.EqualTo(6));
        Assert.That(Bag.GetRunes().Contains(runes[1]));
        Assert.That(Bag.HeroRunes[Hero].GetSlotEmpty(), Is.EqualTo(2));
        Array.ForEach([2, 4, 5], slot => Bag.EquipRune(runes[slot], Hero, slot));
        Assert.That(Bag.HeroRunes[Hero].GetSlotEmpty(), Is.EqualTo(-1));
    }

    [Test]
    public void A_rune_is_taken_off_in_one_set_but_leaves_all_with_the_bag()
    {
        var rune = Add();
        Array.ForEach([4, 0, 1], set => Wear(rune, set));

        Bag.UnEquipRune(rune, Hero);
        Assert.That(Bag.GetSetsRuneEquip(rune), Is.EqualTo([0, 4]));

        Bag.RemoveRune(rune);
        Bag.SetSetsIndex(4);
        Assert.That(Bag.CheckExistsRuneEquip(Hero, slotIndex: 0), Is.False);
        Assert.That(Bag.GetMaxNumberRunesAllSetAnyHero(-1), Is.Zero);
        Assert.That(Bag.GetNumberRunes(), Is.Zero);
    }

    [Test]
    public void Neither_a_rune_outside_the_bag_nor_a_copy_that_enters_it_counts_as_worn()
    {
        var first = Add();
        Wear(first, set: 0);
        var copy = first.Clone();

        Bag.AddRune(copy);

        Assert.That(Bag.GetSetsRuneEquip(new RuneItem(first)), Is.Null, "A rune outside the bag shouldn't count as worn, although its number is 0, like that of the very first rune");
        Assert.That(Bag.GetBagRunes(), Is.EqualTo([copy]));
    }

    [Test]
    public void Runes_from_before_they_had_numbers_get_one_once_stay_on_their_heroes_and_are_sorted()
    {
        Load(("assetsory_data", "{'0':{'5':10,'6':1,'1':[{'i':1,'0':2,'1':5},{'i':7,'0':2,'1':5}],'0':{'2':{'0':[{'i':9,'0':2,'1':4},{'i':0,'0':3}]}}}}"));

        User.RefreshData();
        User.Accessories.SaveData();
        User.LoadData();
        User.RefreshData();

        Assert.That(Bag.Runes.Select(rune => (rune.Id, rune.UId)), Is.EqualTo([(0, 13L), (7, 11L), (1, 10L), (9, 12L)]));
        Assert.That(Bag.SetsIndex, Is.EqualTo(1));
        Assert.That(Bag.GetHeroRune(Hero, 0)?.Id, Is.EqualTo(9));
        Assert.That(Bag.GetHeroRune(Hero, 1)?.Id, Is.Zero);
    }

    [Test]
    public void Whatever_was_stored_the_bag_holds_only_runes_that_the_tables_know()
    {
        Load(("assetsory_data", "{'0':{'4':[{'i':0,'0':9,'1':99,'3':1},{'i':5,'0':-2,'1':-7,'3':2},{'i':5,'3':2},{'i':77,'3':3},{'i':-1,'3':4}],'6':9}}"));
        User.RefreshData();

        Assert.That(Bag.Runes.Select(rune => (rune.Id, rune.Star, rune.Level)),
            Is.EqualTo([(0, LockScene.Instance.LimitMaxStarRune, LockScene.Instance.LimitMaxEnhanceRune), (5, 0, 0), (5, 0, 0)]));
        Assert.That(Bag.Runes.Select(rune => rune.UId), Is.Unique);
        Assert.That(Bag.SetsIndex, Is.Zero);
    }

    static RuneItem Add(int star = 0)
    {
        var rune = new RuneItem(RuneType.Damage, star);
        Bag.AddRune(rune);
        return rune;
    }

    static void Wear(RuneItem rune, int set)
    {
        Bag.SetSetsIndex(set);
        Bag.EquipRune(rune, Hero, slotIndex: 0);
    }
}
