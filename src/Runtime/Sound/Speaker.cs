namespace Runtime;

/// <summary>Plays sounds for as long as it is active. The rules of <see cref="Sound"/> may leave one out.</summary>
public class Speaker : Component
{
    /// <summary>What <see cref="Play"/> plays. Setting another stops the speaker.</summary>
    public SoundClip? clip
    {
        get;
        set
        {
            if (field != value)
                Stop();
            field = value;
        }
    }

    /// <summary>Whose level it follows: see <see cref="Sound.SetLevel"/>.</summary>
    public string channel = "";

    /// <summary>Switching it off lets the present round end.</summary>
    public bool loop;

    /// <summary>It plays on, unheard.</summary>
    public bool muted;

    public float volume = 1;

    /// <summary>It plays its clip whenever it is activated.</summary>
    public bool playsAtOnce;

    public bool IsPlaying => World.Sound.IsPlaying(this);

    public override void Activated()
    {
        if (playsAtOnce)
            Play();
    }

    public override void Deactivated() => Stop();

    /// <summary>Plays its clip anew. Only a tune that was left goes on with its next phrase.</summary>
    public void Play()
    {
        World.Sound.Stop(this, ownClipOnly: true);
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: true);
    }

    /// <summary>Plays its clip from that second on. A tune that is heard already fades over to it.</summary>
    public void PlayFrom(float second)
    {
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: true, from: second);
    }

    /// <summary>Plays a sound over whatever else it plays.</summary>
    public void PlayOnce(SoundClip? clip)
    {
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: false);
    }

    /// <summary>Ends all that it plays. Tunes, air and stingers fade away.</summary>
    public void Stop() => World.Sound.Stop(this, ownClipOnly: false);
}
