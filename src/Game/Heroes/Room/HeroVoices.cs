namespace Lampway;

/// <summary>The heroes answer when they are chosen.</summary>
public class HeroVoices : Component
{
    /// <summary>Who is left sooner than this was only passed on the way to another.</summary>
    const float PassingSeconds = .6f;

    /// <summary>By hero.</summary>
    public List<HeroVoice> voice = [];

    int _heroId;
    double _passingUntil;

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <summary>
    /// Whoever still speaks is cut short, so that it is always the chosen one who is heard. While the player runs through the heroes
    /// they keep quiet, and only the one with whom he stays answers.
    /// </summary>
    public void Answer(int heroId)
    {
        var isPassing = World.Clock.RealNow < _passingUntil;
        (_heroId, _passingUntil) = (heroId, World.Clock.RealNow + PassingSeconds);
        SoundManager.Instance.voice.Stop();
        InvokeProxy.Iinvoke.Invoke(this, Speak, isPassing ? PassingSeconds : 0);
    }

    void Speak() => SoundManager.Instance.PlayVoiceSound(voice[_heroId].Next());
}

/// <summary>What one hero has to say, in turn.</summary>
public class HeroVoice : Component
{
    public List<SoundClip> voices = [];

    int _turn;

    public SoundClip Next() => voices[_turn++ % voices.Count];
}
