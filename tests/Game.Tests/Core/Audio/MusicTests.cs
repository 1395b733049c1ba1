/*
 * The tests start tunes, ambience and effects through the manager, the settings or whole scenes,
 * let time pass for the fades, and compare which clips are audible and at what gain. The music
 * setting rules the tunes, the sound setting everything else, ambience included. BeginBattleSounds
 * gives several tests the same start, with tune and ambience both past their beginning.
 */
namespace Lampway.Tests;

/// <summary>Tests music, ambience and the player's two sound settings, by what is heard.</summary>
public class MusicTests : AudioTest
{
    const string Menu = "music/menu", WorldMap = "music/world-map", Battle = "music/boss", Air = "ambient/meadow";

    static Setting Switches => BaseUser.Instance.SettingData;

    [Test]
    public void Each_switch_silences_all_of_its_kind_and_nothing_else([Values(0, 1)] int music, [Values(0, 1)] int sound, [Values] bool isLoaded)
    {
        Manager.PlayMusicMenu(SoundManager.TitleTune, fadeIn: false);
        // There are two ways to the same state: the plain fields need UpdateData before the
        // manager follows them, while OnMusic and OnSound take effect by themselves.
        if (isLoaded)
        {
            Switches.music = music;
            Switches.sound = sound;
            Manager.UpdateData();
        }
        else
        {
            Switches.OnMusic = music;
            Switches.OnSound = sound;
        }

        var button = new Node("button").Add<Button>();
        button.sound = Clip("ui/click");
        button.Click();
        new Node("figure").Add<PlaySoundEffectByFrame>().PlaySoundByPath("AssetBundles/Audio/battle/explosion");
        Manager.PlayEnvironmentSound(Clip(Air));
        Manager.PlayVoiceSound(Clip("voices/daena-ready"));
        Manager.PlayUISound(SoundManager.UI_SOUND.STAR);
        Manager.PlayMinionWalk();
        World.Step(0.2);

        string[] effects = ["ui/click", "battle/explosion", Air, "voices/daena-ready", "ui/star", "battle/bones-walk"];
        // The filter ignores its item, so it keeps all six effects or none.
        Assert.That(Audible(), Is.EquivalentTo(effects.Where(_ => sound > 0).Concat(music > 0 ? [Menu] : [])));
        if (music > sound)
            Assert.That(Hear(Menu).Gain, Is.EqualTo(1), "The music shouldn't get quieter for sounds that are switched off");
    }

    [Test]
    public void A_menu_tune_that_is_asked_for_again_goes_on_and_another_takes_its_place()
    {
        Manager.PlayMusicMenu(SoundManager.TitleTune, fadeIn: false);
        var first = Hear(Menu);
        World.Step(1);
        Manager.PlayMusicMenu(SoundManager.TitleTune, fadeIn: true);
        // The second request asks for a fade-in. Had it started the tune again, the gain would
        // have dropped and the two values would differ.
        Assert.That(Hear(Menu), Is.EqualTo(first));
        Assert.That(first.Loops);

        Manager.PlayMusicMenu(1, fadeIn: false);
        World.Step(2);
        Assert.That(Audible(), Is.EqualTo([WorldMap]));
    }

    [Test]
    public void A_profile_that_is_read_anew_begins_with_the_titles_tune_also_unheard([Values(0, 1)] int music)
    {
        SceneManager.Instance.GoHome();
        Settle();
        Switches.OnMusic = music;
        // Read from the source instead of by ear, because with the music off nothing is audible
        // although the tune is still chosen.
        Assert.That(Manager.bgm.clip!.Name, Is.EqualTo(WorldMap));

        RootScene.Instance.Init();
        Assert.That((Manager.bgm.clip!.Name, Manager.bgm.muted), Is.EqualTo((Menu, music == 0)));
    }

    [Test]
    public void The_end_of_a_battle_silences_its_tune_and_air_and_the_next_battle_has_both_again()
    {
        // The second round shows that the silence after a battle, including the muted ambience,
        // does not carry over into the next one.
        for (var battle = 0; battle < 2; battle++)
        {
            BeginBattleSounds();
            Assert.That(Audible(), Is.EquivalentTo([Battle, Air]));

            EventManager.OnFinishGame(isVictory: true);
            World.Step(0.1);
            Manager.PlayUISound(SoundManager.UI_SOUND.VICTORY);
            World.Step(0.1);
            Assert.That(Audible(), Is.EqualTo(["ui/victory"]));

            Manager.SetStateMusicEnvironment(isMute: true);
            Manager.PlayMusicMenu(1, fadeIn: true);
            World.Step(2);
            Assert.That(Audible(), Is.EqualTo([WorldMap]), "The next tune should end the fanfare");
        }
    }

    [Test]
    public void Switching_off_and_on_brings_the_tune_back_and_the_air_only_in_a_battle([Values] bool isInBattle)
    {
        if (isInBattle)
        {
            StartGameData.selectedMapId = 1;
            SceneManager.Instance.Screen(SceneNameConstants.GAME_PLAY);
            Player.StepUntil(() => GameController.IsReady, atMost: 5);
        }
        Settle();
        // Both cases start the same tune and ambience, so the scene is the only reason why the
        // ambience returns in one and not in the other.
        BeginBattleSounds();

        Switches.OnMusic = 0;
        Switches.OnSound = 0;
        Assert.That(Audible(), Is.Empty);

        Switches.OnMusic = 1;
        Switches.OnSound = 1;
        World.Step(2);
        Assert.That(Audible(), Is.EquivalentTo(isInBattle ? [Battle, Air] : new[] { Battle }));
    }

    [Test]
    public void The_fade_takes_only_the_music_down_and_leaves_the_next_tune_at_full_level()
    {
        BeginBattleSounds();
        List<double> decibels = [];
        // The fade takes one step per tick, the first already inside Run, before any Tick. Each
        // step lowers the level by 2 dB: the gain is about .79 after the first and .01, or -40 dB,
        // after the twentieth.
        for (var fade = Manager.Run(Manager.FadeOutAudioBGM()); fade.IsRunning; Tick())
        {
            decibels.Add(Math.Round(20 * Math.Log10(Hear(Battle).Gain)));
            Assert.That(Hear(Air).Gain, Is.EqualTo(1));
        }
        Assert.That(decibels, Is.EqualTo(Enumerable.Range(1, 20).Select(step => -2 * step)));
        Assert.That(Audible(), Is.EqualTo([Air]));

        Manager.PlayMusicMenu(1, fadeIn: false);
        // Without resetting the level that the fade left behind, the next tune would start almost
        // unheard.
        Assert.That(Hear(WorldMap).Gain, Is.EqualTo(1));
    }

    [Test]
    public void Music_steps_back_for_a_film_and_returns_whatever_begins_meanwhile()
    {
        SceneManager.Instance.PopUp(SceneNameConstants.SPONSOR);
        World.Step(1);
        Manager.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
        World.Step(2);
        // The tune began while the popup was open, so its own fade-in must end at the lowered
        // level and not at 1.
        Assert.That(Hear(WorldMap).Gain, Is.InRange(.05f, .2f));

        SceneManager.Instance.Close();
        World.Step(2);
        Assert.That(Hear(WorldMap).Gain, Is.EqualTo(1));
    }

    void BeginBattleSounds()
    {
        Manager.PlayMusicMap(Clip(Battle));
        Manager.PlayEnvironmentSound(Clip(Air));
        // Lets both reach their full level, from which the callers measure.
        World.Step(2);
    }
}
