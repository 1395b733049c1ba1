namespace Lampway;

/// <summary>Plays sound effects, once or in a loop. A loop that nobody stops ends after some more effects.</summary>
public class MultipleAudioSourceController
{
    /// <summary>The channel of all sounds that name none, which are all except the background music.</summary>
    const string EffectsChannel = "";

    public Speaker[] audioSources = null!;

    /// <summary>The index of the speaker that a loop would use now. Each sound played here moves it on to the next one.</summary>
    public int activeAudioSource { get; private set; }

    /// <summary>Plays a clip once, without a speaker. But a speaker whose turn it is ends its loop after the current round.</summary>
    public void PlayOneShot(SoundClip? clip)
    {
        TakeTurn().loop = false;

        // Not played by the speaker itself, because the next loop would cut it off.
        World.Current.Sound.Play(clip, EffectsChannel);
    }

    /// <summary>Repeats a clip until it is stopped, or until its speaker's next turn. Not used.</summary>
    /// <returns>The index of the speaker that plays the loop. <see cref="StopLoop"/> needs it.</returns>
    [Kept]
    public int PlayLoop(SoundClip? clip)
    {
        var index = activeAudioSource;
        var speaker = TakeTurn();
        speaker.clip = clip;
        speaker.loop = true;
        speaker.Play();
        return index;
    }

    /// <summary>Stops a loop. Does nothing if its speaker plays something else by now. Not used.</summary>
    [Kept]
    public void StopLoop(SoundClip? clip, int index)
    {
        if (index >= 0 && index < audioSources.Length && audioSources[index] is { loop: true } speaker && speaker.clip == clip)
            speaker.clip = null;
    }

    /// <summary>Makes all sounds except the background music inaudible, until <see cref="UnMute"/> is called.</summary>
    public void Mute() => World.Current.Sound.SetLevel(EffectsChannel, float.NegativeInfinity);

    public void UnMute() => World.Current.Sound.SetLevel(EffectsChannel, 0);

    Speaker TakeTurn()
    {
        var speaker = audioSources[activeAudioSource];
        activeAudioSource = (activeAudioSource + 1) % audioSources.Length;
        return speaker;
    }
}
