using static Lampway.SlotType;

namespace Lampway.Tests;

public class HeroRecordTests : ProfileTest
{
    static Info Info => User.InfoData;

    [Test]
    public void A_new_player_owns_the_first_hero_and_the_summoned_one_is_trained_but_in_no_list()
    {
        Assert.That(Info.Heroes.Where(hero => hero.IsUnlock).Select(hero => hero.Id), Is.EqualTo([0]));
        Assert.That(SkillLevels(0).Concat(SkillLevels(1)), Is.EqualTo([1, 0, 0, 0, 1, 1, 1, 1]));

        Load(("info", "{'he':[{'i':0,'un':0,'le':4},{'i':1,'un':1,'le':9},{'i':3,'un':1,'le':5}]}"));

        Assert.That(Info.GetNumberHero(), Is.EqualTo(Info.Heroes.Count - 1));
        Assert.That(Info.GetNumberUnlockedHero(), Is.EqualTo(1));
        Assert.That(Info.GetNumberHeroMinimumLevel(4), Is.EqualTo(1));
        Assert.That(Info.GetListHeroNotUnlock(5).Select(hero => hero.Id).Take(2), Is.EqualTo([4, 6]));
        Assert.That(Info.CheckUnlockHeroes([new(3, 1, ItemType.Hero)]));
        Assert.That(Info.CheckUnlockHeroes([new(3, 1, ItemType.Rune), new(4, 1, ItemType.Hero)]), Is.False);
    }

    [TestCase(1, 1, 0, 0, 0)]
    [TestCase(1, 5, 3, 1, 4)]
    [TestCase(1, 2, 3, 0, 1, Description = "more spent than earned")]
    [TestCase(1, 30, 0, 9, 9, Description = "beyond the highest level")]
    [TestCase(1, 5, 99, 0, 4, Description = "a skill beyond its highest level")]
    [TestCase(0, 5, 0, -1, 0, Description = "not owned")]
    public void A_level_gives_a_skill_point_and_a_reset_gives_back_all_but_the_first(int owned, int level, int passive, int points, int afterReset)
    {
        LockScene.Instance.LimitMaxLevelHero = 10;
        Load(("info", $"{{'he':[{{'i':2,'un':{owned},'le':{level},'pa':[{{'i':2,'level':{passive}}}]}}]}}"));
        var hero = Info.GetHeroItem(2)!;
        Assert.That(hero.GetPointSkill(), Is.EqualTo(points));
        Assert.That(SkillLevels(2), Is.All.InRange(0, LockScene.Instance.LimitMaxSkillHero), "Levels that no table knows should be corrected");

        hero.ResetAllLevelSkill();

        Assert.That(hero.GetPointSkill(), Is.EqualTo(afterReset));
        Assert.That(SkillLevels(2), Is.EqualTo([1, 0, 0, 0]));
    }

    [Test]
    public void A_hero_wears_only_an_outfit_that_he_owns()
    {
        Load(("assetsory_data", "{'01':{'3':{'00':[]}}}"));
        var hero = Info.GetHeroItem(3)!;
        Assert.That((hero.SetSkinSelect(2), hero.GetSkinSelectedId()), Is.EqualTo((false, 0)));

        hero.UpdateBuySkin(2);
        hero.UpdateBuySkin(2);

        Assert.That((hero.SetSkinSelect(2), hero.GetSkinSelectedId()), Is.EqualTo((true, 2)));
        Assert.That(Info.GetHeroItem(4)!.CheckSkinOwner(2), Is.False);
        Assert.That(User.Accessories.HeroSkin[3].List, Is.EqualTo([0, 2]));
    }

    [Test]
    public void An_outfit_is_offered_until_it_is_owned()
    {
        var offers = BaseData.Instance.GetAllLocalData<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN)!.FindAll(offer => !offer.isLock);

        User.Accessories.AddHeroSkin((int)RewardUtils.GetHeroType(offers[0].ItemSkinType), offers[0].SkinId);

        Assert.That(Info.GetListSkinNotUnlock().Select(item => (item.Id, item.Quantity, item.ItemType)), Is.EqualTo(offers.Skip(1).Select(offer => (0, 1, offer.ItemSkinType))));
        Assert.That(Info.CheckSkinUnlocked(ItemType.Ruby), Is.False);
    }

    [TestCase(GameMode.CAMPAIGN, -1)]
    [TestCase(GameMode.HERO_TRIAL, 4)]
    [TestCase(GameMode.HALLOWEEN, 4)]
    [TestCase(GameMode.CHRISTMAS, 4)]
    [TestCase(GameMode.NEWYEAR, 4)]
    public void A_hero_has_one_slot_in_a_team_and_must_be_owned_unless_the_mode_lends_him(GameMode mode, int inLastSlot)
    {
        var setting = User.SettingData;
        setting.SetSlotHeroId(mode, SLOT0, 4);
        setting.SetSlotHeroId(mode, SLOT1, 0);
        setting.SetSlotHeroId(mode, SLOT2, 4);

        Assert.That(Enum.GetValues<SlotType>().Select(slot => setting.GetSlotHeroId(mode, slot)), Is.EqualTo([-1, 0, inLastSlot]));
        Assert.That(setting.GetAllSlotHeroId(mode), Is.EqualTo([0, 4]));
        Assert.That(setting.GetAllSlotHeroId(GameMode.TOURNAMENT), Is.Empty);
    }

    static IEnumerable<int> SkillLevels(int heroId) => Enumerable.Range(0, 4).Select(slot => Info.GetHeroItem(heroId)!.GetSkill(slot).level);
}
