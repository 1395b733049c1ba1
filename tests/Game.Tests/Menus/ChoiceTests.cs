/*
 * Opens a scene, switches to one of its pages if the case names one, then presses items in turn
 * and checks after each press that the mark is seen under that item alone. The cases name a later
 * item before the first one, so the mark has to move back as well as appear.
 */
using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

public class ChoiceTests : GameTest
{
    /// <param name="mark">The object that only the chosen item shows.</param>
    [TestCase(ENCYCLOPEDIA, "runesCard", "gold", "rune_guide_3", "rune_guide_0")]
    [TestCase(HERO_ROOM, "", "selectedGo", "hero_3", "hero_0")]
    [TestCase(HERO_ROOM, "", "on", "skillsTab", "storyTab")]
    [TestCase(HERO_ROOM, "skillsTab", "check", "skill[2]", "skill[0]")]
    [TestCase(HERO_ROOM, "runesTab", "checkGo", "bagrune[1]", "bagrune[0]")]
    [TestCase(HERO_ROOM, "runesTab", "chosen", "slot[1]", "slot[0]")]
    [TestCase(HERO_ROOM, "outfitsTab", "selectObject", "outfit_1", "outfit_0")]
    public void The_chosen_one_looks_chosen_and_no_other(string scene, string page, string mark, params string[] choices)
    {
        Showroom.Show(World, scene);
        Settle();
        if (page != "")
            Press(page);

        foreach (var choice in choices)
        {
            Press(choice);
            // The filter keeps each listed choice whose mark is seen, so a mark left on the item
            // pressed before fails as surely as a missing one.
            Assert.That(choices.Where(it => Player.Sees($"{it}/{mark}")), Is.EqualTo([choice]));
        }
    }
}
