using System.Diagnostics.CodeAnalysis;

namespace Lampway;

/// <summary>Plays the game's music, air, voices and effects, as far as the player's two switches allow.</summary>
public partial class SoundManager : RootService<SoundManager>
{
    public enum UI_SOUND { BACK, BUY, CLICK, CONFIRM, DEFEAT, POPUP_CLOSE, POPUP_OPEN, SKILL_SELECT, STAR, VICTORY, GEM_COUNT, GEM_PICK, PURCHASE, CLAIM, GIFT, TRADE }

    /// <summary>Decibels, between which the music fades.</summary>
    public const float MAX_VOLUME = 0;
    [Kept] public const float MIN_VLOUME = -40;

    const float FadeStepDecibels = 2;
    const string MusicChannel = "audioTrans";

    /// <summary>Their places in <see cref="m_menu"/>: the title's tune, and the world map's.</summary>
    public const int TitleTune = 0, HomeTune = 1;

    public Speaker bgm = null!, environment = null!, voice = null!;
    public MultipleAudioSourceController multipleAudioSourceController = null!;

    /// <summary>The tune of the start-up screens, then that of the world map.</summary>
    public SoundClip[] m_menu = null!;

    /// <summary>In the order of <see cref="UI_SOUND"/>.</summary>
    public SoundClip[] ui = null!;

    // As the player has set them.
    static partial bool IsMusicOn { get; }
    static partial bool IsSoundOn { get; }

    public override void Created()
    {
        base.Created();
        bgm.channel = MusicChannel;
    }

    /// <summary>Takes both switches from a profile that was just loaded, which the title follows with its tune.</summary>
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

    /// <summary>Outside a battle the air is also dropped, so that no switch brings the last map's birds back.</summary>
    public void SetStateMusicEnvironment(bool isMute)
    {
        environment.muted = isMute;
        if (!SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            environment.clip = null;
    }

    /// <summary>A tune that already plays goes on.</summary>
    [SuppressMessage("Style", "IDE0060", Justification = "A tune fades in whenever it replaces one that is heard")]
    public void PlayMusicMenu(int index, bool fadeIn) => PlayMusicMap(m_menu[index]);

    public void PlayMusicMap(SoundClip? clip)
    {
        // In this order, or a tune that has played on unheard would be heard fading.
        bgm.clip = clip;
        bgm.muted = !IsMusicOn;
        if (!bgm.IsPlaying)
            bgm.Play();
    }

    /// <summary>From that second on, whatever has been heard of it: a scene is cut to it.</summary>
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

    /// <summary>Music and air are silent at once, until the next of each is asked for.</summary>
    public void StopBGMMusic()
    {
        bgm.muted = environment.muted = true;
        SetMusicLevel(MAX_VOLUME);
    }

    /// <summary>In the middle of a bar, until the next tune is asked for.</summary>
    public void BreakOffMusic()
    {
        bgm.muted = true;   // or it would be heard fading
        bgm.clip = null;
    }

    /// <summary>In decibels, whatever tune plays, begins or slides meanwhile.</summary>
    public void SetMusicLevel(float decibels) => World.Sound.SetLevel(MusicChannel, decibels);

    /// <summary>A routine that turns the music down, a step each frame, and leaves it muted.</summary>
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

    /// <summary>In a world without sounds, as of most tests, nothing happens.</summary>
    public static void Play(SoundClip? clip)
    {
        if (!IsNull)
            Instance.PlaySound(clip);
    }

    public void PlaySound(SoundClip? clip) => multipleAudioSourceController.PlayOneShot(clip);

    public void PlayRandomSound(IReadOnlyList<SoundClip>? clips) => PlaySound(AnyOf(clips));

    public void PlayUISound(UI_SOUND type) => PlaySound(ui[(int)type]);

    /// <summary>Nobody interrupts: while a voice speaks, the request is dropped.</summary>
    public void PlayVoiceSound(SoundClip? clip)
    {
        if (!voice.IsPlaying && clip != null)
            voice.PlayOnce(clip);
    }

    /// <returns>The index that <see cref="StopLoopSound"/> needs.</returns>
    [Kept] public int PlayLoopSound(SoundClip? clip) => multipleAudioSourceController.PlayLoop(clip);

    [Kept] public void StopLoopSound(SoundClip? clip, int index) => multipleAudioSourceController.StopLoop(clip, index);

    /// <summary>One of the clips, if there are any. It is drawn from the world's looks: what is heard never changes a battle.</summary>
    internal static SoundClip? AnyOf(IReadOnlyList<SoundClip>? clips) => clips is { Count: > 0 } ? clips[World.Current.Looks.Next(clips.Count)] : null;

    void SwitchEffects(bool isOn)
    {
        if (isOn)
            multipleAudioSourceController.UnMute();
        else
            multipleAudioSourceController.Mute();
    }
}
