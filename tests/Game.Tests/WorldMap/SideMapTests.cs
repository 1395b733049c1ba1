using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>The signs of adventures that are about to come.</summary>
public class SideMapTests : CalendarTest
{
    protected override ContentFiles Files => base.Files.With((PathOf(WORLD_MAP), base.Files.Read(PathOf(WORLD_MAP))!
        .Replace("<WorldMapScene ", "<WorldMapScene sideMapBtn=\"#iceCave #oldMine #serpentBay\" ")
        .Replace("<object name=\"flags\" />", """
            <sidemap name="iceCave" x="209" y="303" />
            <sidemap name="oldMine" x="-611" y="294" />
            <sidemap name="serpentBay" x="-336" y="-417" sign="doors/side-map-at-sea" />
            <object name="flags" />
            """)));

    /// <summary>Something has opened by itself, if only the choice of heroes for the next map.</summary>
    static bool HasGoneOn => Scenes.GetCurrentScreen() != WORLD_MAP;

    void WinAndComeHome(int map)
    {
        SyncClock();
        FinishLessons();
        WinMaps(map);
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, map);
        Scenes.GoHome(new RewardGamePlayData { IsVictory = true, Star = 3, MapId = map, IsMapUnlocked = true });
        Settle();
    }

    [Test]
    public void Halfway_the_map_goes_round_them_before_anything_else_opens()
    {
        WinAndComeHome(10);
        foreach (var place in new[] { "iceCave", "oldMine", "serpentBay" })
        {
            Assert.That(Player.Sees($"{place}/sign"), Is.False, place);
            Player.StepUntil(() => Player.Sees($"{place}/sign"), atMost: 6);
        }
        Assert.That(HasGoneOn, Is.False);
        Player.StepUntil(() => HasGoneOn, atMost: 8);
    }

    [Test]
    public void Before_that_nothing_is_seen_of_them()
    {
        WinAndComeHome(9);
        Player.StepUntil(() => HasGoneOn, atMost: 5);

        Assert.That((Player.Sees("iceCave"), User.InfoData.HadShowAnimationSideMap), Is.EqualTo((false, false)));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Who_is_in_a_hurry_ends_it_and_finds_the_signs_later(bool byTap)
    {
        WinAndComeHome(10);
        Player.StepUntil(() => Player.Sees("curtain"), atMost: 5);
        if (byTap)
            Player.Screen.Tap("curtain");
        else
            Player.Press(Key.Escape);
        Player.StepUntil(() => !Player.Sees("curtain"), atMost: 2);
        Reload();
        Assert.That(User.InfoData.HadShowAnimationSideMap);

        ((WorldMapScene)Scenes.GetController(WORLD_MAP)!).scroll.Place = new(0, 1);
        Player.Step(.1f);
        Player.Screen.Tap("oldMine");
        Settle();
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo("Coming soon"));
    }
}
