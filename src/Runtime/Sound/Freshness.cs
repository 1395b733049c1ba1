namespace Runtime;

/// <summary>
/// Leaves out a battle sound now and then if it is heard too often over a long time. Single fights sound as they are: only players who fight all evening miss
/// some of the commonest blows.
/// </summary>
sealed class Freshness(Random dice)
{
    /// <summary>The seconds after which, on average, players don't mind hearing the same take again.</summary>
    const double SecondsATake = 31;

    /// <summary>How many seconds of rest a sound may lack: up to the first it always plays, above the second never, in between by chance.</summary>
    const float UnnoticedSeconds = 900, MostSeconds = 1900;

    /// <summary>When each sound will have rested enough. Each time it is heard, this moves further ahead.</summary>
    readonly Dictionary<SoundClip, double> _restedAt = [];

    public bool Admits(SoundClip clip, double now) =>
        clip.Kind != SoundKind.Battle || !_restedAt.TryGetValue(clip, out var rested) || rested - now <= dice.Between(UnnoticedSeconds, MostSeconds);

    public void Hear(SoundClip clip, double now)
    {
        if (clip.Kind == SoundKind.Battle)
            _restedAt[clip] = Math.Max(_restedAt.GetValueOrDefault(clip), now) + SecondsATake / clip.Takes.Count;
    }
}
