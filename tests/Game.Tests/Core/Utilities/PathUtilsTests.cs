/*
 * Checks which picture names the path helpers build and which picture GetIcon settles on for an
 * item. The first test compares plain strings. The others go through GetIcon, which may need the
 * skin offers or the images registered in the test beforehand, and which answers with the
 * placeholder when it finds nothing.
 */
namespace Lampway.Tests;

public class PathUtilsTests : DesignTest
{
    const string Placeholder = "SpentsIcons/item_unknown";

    [Test]
    public void Names_that_are_more_than_a_prefix_and_an_id() => Assert.Multiple(() =>
    {
        Assert.That(PathUtils.HeroSplashArt(3, 1), Is.EqualTo("HerosIcons/Hero_3/hero_info_splash_3_1"));
        Assert.That(PathUtils.HeroSkillIcon(3, 2), Is.EqualTo("HerosIcons/Hero_3/hero_skill_icon2_3"));
        // Numbers are not simply copied into names: -1 ends as icon 0, topaz level 5 is dropped,
        // and three stars give a 2, one less than asked. Two stars give an empty name.
        Assert.That(PathUtils.TournamentMapIcon(-1), Is.EqualTo("MapsIcons/tournament_map_icon_0"));
        Assert.That(PathUtils.DailyDungeonTopazIcon(5), Is.EqualTo("MapsIcons/map_icon_"));
        Assert.That(PathUtils.RandomRuneStar(3), Is.EqualTo("DailysIcons/rune_random_2_star"));
        Assert.That(PathUtils.RandomRuneStar(2), Is.Empty);
    });

    /// <summary>
    /// Neither rune shows its id 7 in its name; the star counts instead, and a plain BaseItem has
    /// none, so it gives 0.
    /// </summary>
    static readonly (BaseItem Item, bool IsLarge, string Picture)[] Icons =
    [
        (new BaseItem(0, 1, ItemType.Ruby), false, "EventsIcons/gem"),
        (new BaseItem(0, 1, ItemType.Ruby), true, "SpentsIcons/gem_large"),
        (new RuneItem { Id = 7, Star = 4 }, true, "EventsIcons/rune_4_-1"),
        (new BaseItem(7, 1, ItemType.Rune), true, "EventsIcons/rune_0_-1"),
        (new BaseItem((int)SpecialItemType.RandomRune3Star, 1, ItemType.CustomItem), false, "EventsIcons/rune_2_-1"),
        (new BaseItem(2, 1, ItemType.LuciusSkin), false, "HerosIcons/Hero_0/hero_icon_0_2"),
    ];

    [TestCaseSource(nameof(Icons))]
    public void An_item_has_its_picture((BaseItem Item, bool IsLarge, string Picture) icon)
    {
        Assert.That(PathUtils.GetIcon(icon.Item, icon.IsLarge).Name, Is.EqualTo(icon.Picture));
    }

    [Test]
    public void The_offer_of_a_skin_says_which_picture_it_has()
    {
        // The expected 3 is the first value of the second offer, not the id 0 that is passed in
        // below.
        UseSkinOffers("1,58", "3,57");

        Assert.That(PathUtils.GetIcon(ItemType.LuciusSkin, id: 0, star: 0, isLarge: false).Name, Is.EqualTo("HerosIcons/Hero_0/hero_icon_0_3"));
    }

    [Test]
    public void A_picture_that_is_not_there_gives_the_placeholder_and_only_a_kind_without_any_is_an_error()
    {
        // One image is registered, so index 0 exists and index 1 is just past the end.
        Data.SetImage([World.Content.Load<Picture>("icons/play")!], ImageType.RewardVideo);
        static string IconOf(ItemType type, int id) => PathUtils.GetIcon(type, id, star: 0, isLarge: false).Name;

        Assert.That(IconOf(ItemType.RewardVideo, 0), Is.EqualTo("icons/play"));
        Assert.That(new[] { IconOf(ItemType.RewardVideo, 1), IconOf(ItemType.Power, 99), IconOf(ItemType.Enemy, 3) }, Is.All.EqualTo(Placeholder));
        ExpectReport("Icon not implement: Enemy index: 3");
    }
}
