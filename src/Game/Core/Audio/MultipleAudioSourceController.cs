namespace Lampway;

/// <summary>A ring of speakers for effects. Each request takes the next, busy or not, so even a loop that nobody stops comes to an end.</summary>
public class MultipleAudioSourceController
{
    /// <summary>Where all plays that names no channel: these speakers, but also voices, buttons and figures.</summary>
    const string EffectsChannel = "";

    public Speaker[] audioSources = null!;

    /// <summary>The speaker whose turn it is.</summary>
    public int activeAudioSource { get; private set; }

    /// <summary>Uses a turn, even without a clip: a loop on that speaker finishes its round.</summary>
    public void PlayOneShot(SoundClip? clip)
    {
        TakeTurn().loop = false;

        // Not on the speaker itself, where the next loop would cut it off.
        World.Current.Sound.Play(clip, EffectsChannel);
    }

    /// <returns>The index of the speaker that plays it.</returns>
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

    /// <summary>Does nothing if that speaker has gone on to something else.</summary>
    [Kept]
    public void StopLoop(SoundClip? clip, int index)
    {
        if (index >= 0 && index < audioSources.Length && audioSources[index] is { loop: true } speaker && speaker.clip == clip)
            speaker.clip = null;
    }

    /// <summary>Silences every effect, whoever plays it.</summary>
    public void Mute() => World.Current.Sound.SetLevel(EffectsChannel, float.NegativeInfinity);

    public void UnMute() => World.Current.Sound.SetLevel(EffectsChannel, 0);

    Speaker TakeTurn()
    {
        var speaker = audioSources[activeAudioSource];
        activeAudioSource = (activeAudioSource + 1) % audioSources.Length;
        return speaker;
    }
}
