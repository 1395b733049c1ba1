namespace Lampway.Tests;

public class ResultMusicTests : BattleTest
{
    [TestCase(20, true, "music/ending")]
    [TestCase(20, false, "music/world-map")]
    [TestCase(3, true, "music/world-map")]
    public void Under_the_result_plays_the_world_maps_tune_but_once_the_dragon_is_beaten_that_of_the_ending(int map, bool isVictory, string tune)
    {
        Begin(map, HeroType.Lucius);
        BaseUser.Instance.InfoData.HasSeenEnding = true;
        Controller.UpdateUI(isVictory);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Player.Step(6);
        Assert.That(SoundManager.Instance.bgm.clip!.Name, Is.EqualTo(tune));
    }
}
