using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Tests the two scenes at the end of the prologue.</summary>
public class ClosingScenesTests : FirstStepsTest
{
    const float Whole = 20;

    static bool IsBattleGivenBack => CameraController.Instance.IsActive && UIManager.Instance.mainGraphicRaycaster!.enabled
        && HeroSpawner.Instance.Node.Get<Group>() is not { alpha: < 1 } && EffectSpawner.Instance.Node.Get<Group>() is not { alpha: < 1 };

    [TestCase(.1f)]
    [TestCase(4.2f)]
    [TestCase(11)]
    [TestCase(Whole)]
    public void Skipped_at_any_moment_or_seen_whole_they_give_the_battle_back_and_lead_to_the_world_map(float seconds)
    {
        Open();
        FollowUntil(() => World.First<GaleComes>() != null);
        Watch<GaleComes>(seconds);
        Assert.That(IsBattleGivenBack);
        Assert.That(World.First<Latecomer>()?.Node.ActiveInTree, Is.True, "Gale should stay to speak");

        FollowUntil(() => World.First<RoadBegins>() != null);
        Assert.That(World.First<Latecomer>(), Is.Null);
        Assert.That(SoldierSpawner.Instance.Node.Get<Group>()?.alpha, Is.Zero, "The soldiers should be hidden, so that none stands in front of the heroes");
        Watch<RoadBegins>(seconds);
        Player.StepUntil(() =>
        {
            var isBattleSeen = World.First<GameController>() != null;
            Assert.That(isBattleSeen, Is.EqualTo(World.First<RoadBegins>() != null), "The old battle should be gone as soon as the scene ends");
            return !isBattleSeen;
        }, atMost: 10);
        Assert.That(SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.WORLD_MAP));
        Assert.That(HasLearned(GROUP_0));
    }

    void Watch<TScene>(float seconds) where TScene : StagedScene
    {
        Player.Step(.1f);
        Assert.That(IsBattleGivenBack, Is.False);
        for (var left = seconds; left > 0 && World.First<TScene>() != null; left -= .1f)
            Player.Step(.1f);
        if (World.First<TScene>() != null)
            Player.Screen.Tap("skip");
        Player.Step(.05f);
    }
}
