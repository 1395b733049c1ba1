using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>The signs of adventures that are about to come.</summary>
public class SideMapTests : CalendarTest
{
    protected override ContentFiles Files => base.Files.With((PathOf(WORLD_MAP), base.Files.Read(PathOf(WORLD_MAP))!
        .Replace("<WorldMapScene ", "<WorldMapScene sideMapBtn=\"#iceCave #oldMine #serpentBay\" ")
        .Replace("<object name=\"flags\" />", """
            <sidemap name="iceCave" x="209" y="303" />
            <sidemap name="oldMine" x="-617" y="272" />
            <sidemap name="serpentBay" x="-470" y="-297" sign="doors/side-map-at-sea" />
            <object name="flags" />
            """)));

    static WorldMapScene Map => (WorldMapScene)Scenes.GetController(WORLD_MAP)!;

    [Test]
    public void Nothing_is_seen_of_them_until_the_map_goes_round_them()
    {
        ComeToQuietMap();
        Assert.That(Player.Sees("iceCave"), Is.False);

        var isOver = false;
        Map.Run(Map.IEScrollSideMap(() => isOver = true));
        foreach (var place in new[] { "iceCave", "oldMine", "serpentBay" })
        {
            Assert.That(Player.Sees($"{place}/sign"), Is.False, place);
            Player.StepUntil(() => Player.Sees($"{place}/sign"), atMost: 6);
        }
        Assert.That(isOver, Is.False);
        Player.StepUntil(() => isOver, atMost: 4);
    }

    [Test]
    public void Once_they_have_been_shown_each_says_that_it_is_still_to_come()
    {
        User.InfoData.SetHadShowAnimationSideMap(true);
        ComeToQuietMap();
        Player.Screen.Tap("oldMine");
        Settle();

        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo("Coming soon"));
    }
}
