using System.Diagnostics.CodeAnalysis;

namespace Lampway;

/// <summary>Plays music, ambience, voices and effects, if the player's two settings for music and sound allow it.</summary>
public partial class SoundManager : RootService<SoundManager>
{
    public enum UI_SOUND { BACK, BUY, CLICK, CONFIRM, DEFEAT, POPUP_CLOSE, POPUP_OPEN, SKILL_SELECT, STAR, VICTORY, GEM_COUNT, GEM_PICK, PURCHASE, CLAIM, GIFT, TRADE }

    /// <summary>The usual volume of music, in decibels.</summary>
    public const float MAX_VOLUME = 0;

    /// <summary>The volume at which <see cref="FadeOutAudioBGM"/> mutes the music, in decibels. Not used.</summary>
    [Kept] public const float MIN_VLOUME = -40;

    const float FadeStepDecibels = 2;
    const string MusicChannel = "audioTrans";

    /// <summary>The index of the title screen's tune in <see cref="m_menu"/>.</summary>
    public const int TitleTune = 0;

    /// <summary>The index of the world map's tune in <see cref="m_menu"/>.</summary>
    public const int HomeTune = 1;

    public Speaker bgm = null!, environment = null!, voice = null!;
    public MultipleAudioSourceController multipleAudioSourceController = null!;

    /// <summary>The tunes of the title screen and the world map.</summary>
    public SoundClip[] m_menu = null!;

    /// <summary>The sounds of buttons, popups and rewards, in the order of <see cref="UI_SOUND"/>.</summary>
    public SoundClip[] ui = null!;

    // True if the player has switched on music or, for IsSoundOn, all other sounds.
    static partial bool IsMusicOn { get; }
    static partial bool IsSoundOn { get; }

    public override void Created()
    {
        base.Created();
        bgm.channel = MusicChannel;
    }

    /// <summary>Applies the loaded profile's settings for music and sound, and plays the title screen's tune.</summary>
    public void UpdateData()
    {
        SwitchEffects(IsSoundOn);
        PlayMusicMenu(TitleTune, fadeIn: false);
    }

    public void SetCanPlayMusic(bool isCan) => bgm.muted = !isCan;

    public void SetCanPlaySound(bool isCan)
    {
        SwitchEffects(isCan);
        SetStateMusicEnvironment(isMute: !isCan);
    }

    /// <summary>Mutes or unmutes the ambience. Outside a battle, also removes it; otherwise unmuting would bring back the last map's birds.</summary>
    public void SetStateMusicEnvironment(bool isMute)
    {
        environment.muted = isMute;
        if (!SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            environment.clip = null;
    }

    /// <summary>Plays a tune of <see cref="m_menu"/>. If it is already playing, it simply continues. `fadeIn` changes nothing.</summary>
    [SuppressMessage("Style", "IDE0060", Justification = "A tune fades in whenever it replaces one that is heard")]
    public void PlayMusicMenu(int index, bool fadeIn) => PlayMusicMap(m_menu[index]);

    public void PlayMusicMap(SoundClip? clip)
    {
        // The clip must change first. Otherwise the old tune, which has played on silently, would be heard fading out.
        bgm.clip = clip;
        bgm.muted = !IsMusicOn;
        if (!bgm.IsPlaying)
            bgm.Play();
    }

    /// <summary>Plays a tune from this second on, even if it is already playing, because a cutscene is timed to it.</summary>
    public void PlayMusicFrom(SoundClip clip, float second)
    {
        bgm.clip = clip;
        bgm.muted = !IsMusicOn;
        bgm.PlayFrom(second);
    }

    public void PlayEnvironmentSound(SoundClip? clip)
    {
        environment.clip = clip;
        environment.muted = !IsSoundOn;
        environment.Play();
    }

    /// <summary>Silences music and ambience at once. The next tune and the next ambience can be heard again.</summary>
    public void StopBGMMusic()
    {
        bgm.muted = environment.muted = true;
        SetMusicLevel(MAX_VOLUME);
    }

    /// <summary>Stops the music at once, without fading out.</summary>
    public void BreakOffMusic()
    {
        bgm.muted = true;   // otherwise it would fade out
        bgm.clip = null;
    }

    /// <summary>Sets the volume of the background music in decibels, also for tunes that begin later.</summary>
    public void SetMusicLevel(float decibels) => World.Sound.SetLevel(MusicChannel, decibels);

    /// <summary>A routine that turns the music down a little in each tick, and finally mutes it. Not used.</summary>
    [Kept]
    public IEnumerable<Wait> FadeOutAudioBGM()
    {
        for (var decibels = MAX_VOLUME - FadeStepDecibels; decibels >= MIN_VLOUME; decibels -= FadeStepDecibels)
        {
            SetMusicLevel(decibels);
            yield return Wait.NextTick;
        }
        bgm.muted = true;
        SetMusicLevel(MAX_VOLUME);
    }

    /// <summary>Plays an effect. Does nothing in a world without a sound manager, as in some tests.</summary>
    public static void Play(SoundClip? clip)
    {
        if (!IsNull)
            Instance.PlaySound(clip);
    }

    public void PlaySound(SoundClip? clip) => multipleAudioSourceController.PlayOneShot(clip);

    public void PlayRandomSound(IReadOnlyList<SoundClip>? clips) => PlaySound(AnyOf(clips));

    public void PlayUISound(UI_SOUND type) => PlaySound(ui[(int)type]);

    /// <summary>Plays a voice. Does nothing while another voice is speaking.</summary>
    public void PlayVoiceSound(SoundClip? clip)
    {
        if (!voice.IsPlaying && clip != null)
            voice.PlayOnce(clip);
    }

    /// <summary>Repeats a clip until it is stopped, or until some more effects have been played. Not used.</summary>
    /// <returns>The index that <see cref="StopLoopSound"/> needs.</returns>
    [Kept] public int PlayLoopSound(SoundClip? clip) => multipleAudioSourceController.PlayLoop(clip);

    [Kept] public void StopLoopSound(SoundClip? clip, int index) => multipleAudioSourceController.StopLoop(clip, index);

    /// <summary>A random clip; null if there are none. Drawn from <see cref="World.Looks"/>, so that sounds never change how a battle goes.</summary>
    internal static SoundClip? AnyOf(IReadOnlyList<SoundClip>? clips) => clips is { Count: > 0 } ? clips[World.Current.Looks.Next(clips.Count)] : null;

    void SwitchEffects(bool isOn)
    {
        if (isOn)
            multipleAudioSourceController.UnMute();
        else
            multipleAudioSourceController.Mute();
    }
}
