namespace Lampway;

/// <summary>A ring of speakers for effects. Each request takes the next speaker, even if it is busy, so that a forgotten loop comes to an end.</summary>
public class MultipleAudioSourceController
{
    /// <summary>The channel of all sounds that name none: these speakers, but also voices, buttons and figures.</summary>
    const string EffectsChannel = "";

    public Speaker[] audioSources = null!;

    /// <summary>The index of the speaker that the next request takes.</summary>
    public int activeAudioSource { get; private set; }

    /// <summary>Plays a clip once. Takes a speaker's turn even if there is no clip: a loop on that speaker then ends after its current round.</summary>
    public void PlayOneShot(SoundClip? clip)
    {
        TakeTurn().loop = false;

        // Not played by the speaker itself, because the next loop would cut it off.
        World.Current.Sound.Play(clip, EffectsChannel);
    }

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

    /// <summary>Stops a loop. Does nothing if its speaker plays something else by now.</summary>
    [Kept]
    public void StopLoop(SoundClip? clip, int index)
    {
        if (index >= 0 && index < audioSources.Length && audioSources[index] is { loop: true } speaker && speaker.clip == clip)
            speaker.clip = null;
    }

    /// <summary>Silences all effects, not only those of these speakers.</summary>
    public void Mute() => World.Current.Sound.SetLevel(EffectsChannel, float.NegativeInfinity);

    public void UnMute() => World.Current.Sound.SetLevel(EffectsChannel, 0);

    Speaker TakeTurn()
    {
        var speaker = audioSources[activeAudioSource];
        activeAudioSource = (activeAudioSource + 1) % audioSources.Length;
        return speaker;
    }
}
