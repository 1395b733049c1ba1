namespace Lampway.Tests;

/// <summary>Tests the prologue's scenes in which the Tally and Lydia arrive.</summary>
public class OpeningScenesTests : BattleTest
{
    static MapTutorial Story => MapTutorial.Instance;

    /// <summary>The scene is skipped after so many seconds. The last number is after its end.</summary>
    [Test]
    public void However_a_scene_ends_heroes_view_and_controls_are_back_and_nothing_of_it_is_left(
        [Values] bool isLydias, [Values(.1f, 2, 5.8f, 9, 12)] float seconds)
    {
        Begin(map: 0, HeroType.Lucius, HeroType.Daena);
        Story.Play(isLydias ? Story.cutsceneLydia : Story.cutsceneStartGame);
        Player.Step(seconds);
        if (Story.IsPlaying)
            Player.Screen.Tap("skip");
        Player.Step(4);

        Assert.That(Story.IsPlaying, Is.False);
        Assert.That(CameraController.Instance.IsActive);
        Assert.That(Player.Sees("counters"));
        Assert.That(World.First<TallyVisit>(), Is.Null);
        Assert.That(World.First<Passing>(), Is.Null);
        Assert.That(World.First<Shot>(), Is.Null);

        var goal = Hero.Position + new Vector3(1, 0, 0);
        Hero.HandleOnSelectPosition(goal);
        Player.Step(3);
        Assert.That(Controller.Heroes.All(hero => hero.IsActive) && Vector3.Distance(Hero.Position, goal) < .1f);

        Player.Screen.Tap("callwave", times: 2);
        Player.Step(.1f);
        Assert.That(Battle.CurrentWave, Is.EqualTo(1));
    }

    [Test]
    public void The_battle_can_be_left_in_the_middle_of_a_scene([Values] bool isLydias)
    {
        Begin(map: 0, HeroType.Lucius, HeroType.Daena);
        Story.Play(isLydias ? Story.cutsceneLydia : Story.cutsceneStartGame);
        Player.Step(2);
        Scenes.GoHome();
        Settle();
        Assert.That((World.First<Shot>(), World.First<BaseHero>()?.IsActive ?? false), Is.EqualTo(((Shot?)null, false)));
    }
}
