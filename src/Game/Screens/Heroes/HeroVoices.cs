namespace Lampway;

/// <summary>The heroes answer when they are chosen.</summary>
public class HeroVoices : Component
{
    /// <summary>By hero.</summary>
    public List<HeroVoice> voice = [];

    /// <summary>Whoever still speaks is cut short, so that it is always the chosen one who is heard.</summary>
    public void Answer(int heroId)
    {
        SoundManager.Instance.voice.Stop();
        SoundManager.Instance.PlayVoiceSound(voice[heroId].Next());
    }
}

/// <summary>What one hero has to say, in turn.</summary>
public class HeroVoice : Component
{
    public List<SoundClip> voices = [];

    int _turn;

    public SoundClip Next() => voices[++_turn % voices.Count];
}
