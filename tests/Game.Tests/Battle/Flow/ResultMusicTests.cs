namespace Lampway.Tests;

public class ResultMusicTests : BattleTest
{
    [TestCase(20, true, "music/ending")]
    [TestCase(20, false, "music/world-map")]
    [TestCase(3, true, "music/world-map")]
    public void Under_the_result_plays_the_world_maps_tune_but_once_the_dragon_is_beaten_that_of_the_ending(int map, bool isVictory, string tune)
    {
        Begin(map, HeroType.Lucius);
        Controller.UpdateUI(isVictory);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Player.Step(6);
        Assert.That(SoundManager.Instance.bgm.clip!.Name, Is.EqualTo(tune));
    }

    [Test]
    public void A_fast_battle_hurries_its_result_but_not_the_fanfare_that_answers_the_call([Values(1, 3)] int speed)
    {
        Begin(map: 3, HeroType.Lucius);
        GamePlayScene.Instance.SetSpeed(speed);
        Controller.UpdateUI(isVictory: true);
        var (ended, fanfare) = (World.Clock.RealNow, SoundManager.Instance.ui[(int)SoundManager.UI_SOUND.VICTORY]);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Assert.That(World.Clock.RealNow - ended, speed == 1 ? Is.GreaterThan(1.9) : Is.LessThan(1.2));

        StepUntil(() => IsHeard(fanfare), atMost: 4);
        Assert.That(World.Clock.RealNow - ended, Is.InRange(1.9, 3.5));
    }

    bool IsHeard(SoundClip clip)
    {
        List<Heard> heard = [];
        World.Sound.Listen(heard);
        return heard.Exists(it => clip.Name.Contains(Path.GetFileNameWithoutExtension(it.Take.File)) || it.Take.File.Contains(clip.Name));
    }
}
