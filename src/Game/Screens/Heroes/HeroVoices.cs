namespace Lampway;

/// <summary>Plays a hero's voice when the hero is chosen.</summary>
public class HeroVoices : Component
{
    /// <summary>The heroes' voices, by hero id.</summary>
    public List<HeroVoice> voice = [];

    /// <summary>Plays the next line of this hero. Stops any other voice, so that the chosen hero is heard.</summary>
    public void Answer(int heroId)
    {
        SoundManager.Instance.voice.Stop();
        SoundManager.Instance.PlayVoiceSound(voice[heroId].Next());
    }
}

/// <summary>One hero's lines, which are played in turn.</summary>
public class HeroVoice : Component
{
    public List<SoundClip> voices = [];

    int _turn;

    public SoundClip Next() => voices[++_turn % voices.Count];
}
