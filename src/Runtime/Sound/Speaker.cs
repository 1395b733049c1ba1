namespace Runtime;

/// <summary>Plays sounds while it is active. <see cref="Sound"/> leaves some out, for example if too many are playing.</summary>
public class Speaker : Component
{
    /// <summary>The sound that <see cref="Play"/> plays. Changing it stops the speaker.</summary>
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

    /// <summary>The channel whose volume applies in addition to the speaker's own, see <see cref="Sound.SetLevel"/>.</summary>
    public string channel = "";

    /// <summary>True to repeat the clip. If this is set to false meanwhile, the clip still plays to its end.</summary>
    public bool loop;

    /// <summary>If true, the speaker plays on silently.</summary>
    public bool muted;

    public float volume = 1;

    /// <summary>If true, plays the clip whenever the speaker is activated.</summary>
    public bool playsAtOnce;

    public bool IsPlaying => World.Sound.IsPlaying(this);

    public override void Activated()
    {
        if (playsAtOnce)
            Play();
    }

    public override void Deactivated() => Stop();

    /// <summary>Plays the clip from the start. A tune that was stopped before may go on instead, where it was or with its next section.</summary>
    public void Play()
    {
        World.Sound.Stop(this, ownClipOnly: true);
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: true);
    }

    /// <summary>Plays the clip from that second on. A tune replaces the one that is playing, with a fade.</summary>
    public void PlayFrom(float second)
    {
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: true, from: second);
    }

    /// <summary>Plays a sound in addition to what the speaker is already playing.</summary>
    public void PlayOnce(SoundClip? clip)
    {
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: false);
    }

    /// <summary>Stops all sounds of the speaker. Music, ambience and stingers fade out.</summary>
    public void Stop() => World.Sound.Stop(this, ownClipOnly: false);
}
