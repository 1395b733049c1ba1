namespace Lampway.Tests;

public class WornRunesTests : RuneTest
{
    [TestCase(new[] { 0, 0, 0, 0, 1, 1 }, "Damage 3, Armor 1")]
    [TestCase(new[] { 9, 2, 2, 9, 2, 4 }, "Cooldown 1, Resistance 2")]
    [TestCase(new[] { 3, 3, 3, 3, 3 }, "Health 3")]
    [TestCase(new[] { 0, 1, 2, 3, 4, 5 }, "")]
    public void Two_three_and_four_of_a_kind_make_a_set(int[] worn, string expected)
    {
        var (kinds, levels) = new RuneData().GetRunesBonus(worn.Select(id => new RuneItem { Id = id }));

        Assert.That(string.Join(", ", kinds.Select(kind => $"{kind.RuneType} {levels[kind.Id]}")), Is.EqualTo(expected));
    }

    [Test]
    public void A_hero_wears_what_was_last_put_into_each_slot_of_the_current_set()
    {
        var bag = BaseUser.Instance.Accessories.RuneData;
        RuneItem first = new(RuneType.Armor, star: 9, level: 99), second = new(), third = new();
        Array.ForEach([first, second, third], bag.AddRune);

        bag.EquipRune(first, heroId: 2, slotIndex: 0);
        bag.EquipRune(second, heroId: 2, slotIndex: 4);
        bag.EquipRune(third, heroId: 2, slotIndex: 0);

        Assert.That(bag.GetHeroRunes(2), Is.EqualTo([second, third]));
        Assert.That(bag.GetHeroRunes(0), Is.Empty);
        Assert.That((first.Star, first.Level), Is.EqualTo((LockScene.Instance.LimitMaxStarRune, LockScene.Instance.LimitMaxEnhanceRune)));
        bag.SetSetsIndex(1);
        Assert.That(bag.GetHeroRunes(2), Is.Empty);
    }

    /// <summary>Hero 2 wears Power Runes of two and three stars, hero 0 one of two stars at level 20. Another page of runes has one with one star.</summary>
    [TestCase(RuneType.Damage, 1, 0, null, Description = "as good isn't better")]
    [TestCase(RuneType.Damage, 1, 5, 2)]
    [TestCase(RuneType.Damage, 5, 0, 2)]
    [TestCase(RuneType.Health, 5, 20, null, Description = "nobody wears its kind")]
    public void A_new_rune_beats_the_least_of_its_kind_by_what_it_gives(RuneType kind, int star, int level, int? beatenOf)
    {
        var bag = BaseUser.Instance.Accessories.RuneData;
        foreach (var (hero, slot, worn, page) in new[] { (2, 1, new RuneItem(RuneType.Damage, 2), 0), (2, 0, new(RuneType.Damage, 1), 0), (0, 0, new(RuneType.Damage, 1, 20), 0), (3, 0, new(RuneType.Damage, 0), 1) })
        {
            bag.AddRune(worn);
            bag.SetSetsIndex(page);
            bag.EquipRune(worn, hero, slot);
        }
        bag.SetSetsIndex(0);

        var beaten = bag.GetBeaten(new RuneItem(kind, star, level));

        Assert.That(beaten == null ? (int?)null : bag.GetWearer(beaten), Is.EqualTo(beatenOf));
        Assert.That(beaten?.Star, Is.EqualTo(beatenOf == null ? null : 1));
    }

    [TestCase(RuneType.Armor, 5, 1, 2, Description = "hero 2 wears a lesser one")]
    [TestCase(RuneType.Health, 0, 1, 0, Description = "hero 0 has a place left")]
    [TestCase(RuneType.Health, 5, 0, -1)]
    public void A_drawn_rune_is_for_whoever_it_makes_stronger(RuneType kind, int star, int places, int expected)
    {
        var user = BaseUser.Instance;
        var bag = BaseUser.Instance.Accessories.RuneData;
        user.InfoData.GetHeroItem(2)!.SetUnlock(true);
        user.SettingData.SetTeam(GameMode.CAMPAIGN, [2, 0]);
        foreach (var (hero, worn, count) in new[] { (2, RuneType.Armor, ConfigStatics.RUNE_MAX_NUMBER_EQUIP), (0, RuneType.Damage, ConfigStatics.RUNE_MAX_NUMBER_EQUIP - places) })
        {
            for (var slot = 0; slot < count; slot++)
            {
                var rune = new RuneItem(worn, star: 0);
                bag.AddRune(rune);
                bag.EquipRune(rune, hero, slot);
            }
        }

        Assert.That(bag.GetHeroFor(new RuneItem(kind, star)), Is.EqualTo(expected));
    }

    [TestCase(0, "3")]
    [TestCase(1, "7")]
    [TestCase(2, "8")]
    [TestCase(3, "9")]
    [TestCase(4, "10")]
    [TestCase(7, "3")]
    public void A_saved_set_is_worn_again_but_for_a_rune_that_is_gone(int set, string member)
    {
        const string Rune = """{"2":1.5,"3":40,"4":1,"i":3,"q":1,"t":12,"0":4,"1":12}""";
        const string Worn = """{"2":{"0":[],"1":[{"0":39,"1":0},{"0":40,"1":5}],"i":0,"q":0,"t":0}}""";
        var bag = new RuneData();

        bag.InsertData((RuneData?)RecordJson.Read($$"""{"4":[{{Rune}}],"5":41,"6":{{set}},"{{member}}":{{Worn}}}""", typeof(RuneData)));

        Assert.That(RecordJson.Write(bag.GetHeroRunes(2).Single()), Is.EqualTo(Rune));
        Assert.That(RecordJson.Write(bag), Does.Contain($"\"{member}\":{Worn}").And.Contain("\"5\":41"));
    }

    [TestCase(0)]
    [TestCase(1)]
    public void A_damaged_page_gives_each_rune_to_one_hero_once(int set)
    {
        const string Page = """{"1":{"1":[{"0":40,"1":0},{"0":40,"1":5}]},"2":{"1":[{"0":40,"1":0},{"0":41,"1":1}]}}""";
        var bag = new RuneData();

        bag.InsertData((RuneData?)RecordJson.Read($$"""{"4":[{"3":40,"t":12},{"3":41,"t":12}],"6":{{set}},"3":{{Page}},"7":{{Page}}}""", typeof(RuneData)));

        Assert.That(bag.GetHeroRunes(1).Concat(bag.GetHeroRunes(2)).Select(rune => rune.UId), Is.EqualTo([40, 41]));
    }
}
