namespace Runtime;

/// <summary>Leaves out a battle sound now and then once it has been heard very often, so that players don't tire of it in a long evening.</summary>
sealed class Freshness(Random dice)
{
    /// <summary>How many more seconds of rest a battle sound needs each time it is heard. Divided by the number of its variants (takes).</summary>
    const double SecondsATake = 31;

    /// <summary>Each time a battle sound is heard, it needs more rest. While that is at most this many seconds, it still counts as fresh.</summary>
    const float UnnoticedSeconds = 900;

    /// <summary>Battle sounds needing more seconds of rest than this are left out. Down to <see cref="UnnoticedSeconds"/>, chance decides.</summary>
    const float MostSeconds = 1900;

    /// <summary>When each battle sound will be rested. Each time it is heard, this moves ahead. A sound far from rested may be left out.</summary>
    readonly Dictionary<SoundClip, double> _restedAt = [];

    public bool Admits(SoundClip clip, double now) =>
        clip.Kind != SoundKind.Battle || !_restedAt.TryGetValue(clip, out var rested) || rested - now <= dice.Between(UnnoticedSeconds, MostSeconds);

    public void Hear(SoundClip clip, double now)
    {
        if (clip.Kind == SoundKind.Battle)
            _restedAt[clip] = Math.Max(_restedAt.GetValueOrDefault(clip), now) + SecondsATake / clip.Takes.Count;
    }
}
