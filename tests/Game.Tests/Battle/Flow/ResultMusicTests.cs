namespace Lampway.Tests;

public class ResultMusicTests : BattleTest
{
    [Test]
    public void The_fanfare_carries_the_result_and_music_comes_back_at_home([Values] bool isVictory)
    {
        Begin(map: 3, HeroType.Lucius);
        Controller.UpdateUI(isVictory);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Player.Step(6);
        Assert.That(SoundManager.Instance.bgm.muted);

        Press(isVictory ? "continue" : "quit");
        Assert.That((SoundManager.Instance.bgm.muted, SoundManager.Instance.bgm.clip!.Name), Is.EqualTo((false, "music/world-map")));
    }

    [Test]
    public void A_fast_battle_hurries_its_result_but_not_the_fanfare_that_answers_the_call([Values(1, 3)] int speed)
    {
        Begin(map: 3, HeroType.Lucius);
        GamePlayScene.Instance.SetSpeed(speed);
        Controller.UpdateUI(isVictory: true);
        var ended = World.Clock.RealNow;
        var fanfare = SoundManager.Instance.ui[(int)SoundManager.UI_SOUND.VICTORY];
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
