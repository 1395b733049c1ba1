namespace Runtime;

/// <summary>
/// What sounds all the time tires. So a battle sound of which an hour would hold too much is left out now and then. A fight is heard
/// as it is: only whoever fights all evening long misses some of the commonest blows.
/// </summary>
sealed class Freshness(Random dice)
{
    /// <summary>For so long, on average, nobody wants to hear the same take again.</summary>
    const double SecondsATake = 31;

    /// <summary>So much too soon nobody minds, and so much is bearable at most.</summary>
    const float UnnoticedSeconds = 900, MostSeconds = 1900;

    /// <summary>When each will be as good as new.</summary>
    readonly Dictionary<SoundClip, double> _restedAt = [];

    public bool Admits(SoundClip clip, double now) =>
        clip.Kind != SoundKind.Battle || !_restedAt.TryGetValue(clip, out var rested) || rested - now <= dice.Between(UnnoticedSeconds, MostSeconds);

    public void Hear(SoundClip clip, double now)
    {
        if (clip.Kind == SoundKind.Battle)
            _restedAt[clip] = Math.Max(_restedAt.GetValueOrDefault(clip), now) + SecondsATake / clip.Takes.Count;
    }
}
