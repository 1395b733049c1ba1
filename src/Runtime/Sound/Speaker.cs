namespace Runtime;

/// <summary>Plays sounds while it is active. Some may be left out by the rules of <see cref="Sound"/>.</summary>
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

    /// <summary>The channel that sets the speaker's volume, see <see cref="Sound.SetLevel"/>.</summary>
    public string channel = "";

    /// <summary>If true, repeats the clip. When switched off, the clip still plays to its end.</summary>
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

    /// <summary>Plays the clip from the start. Only a tune that was stopped before continues, with its next phrase.</summary>
    public void Play()
    {
        World.Sound.Stop(this, ownClipOnly: true);
        if (clip != null && IsActive)
            World.Sound.Begin(clip, this, isOwnClip: true);
    }

    /// <summary>Plays the clip from that second on. If a tune is already playing, fades over to this one.</summary>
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
