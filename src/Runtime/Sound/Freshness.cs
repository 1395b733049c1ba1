namespace Runtime;

/// <summary>What sounds all the time tires. So a battle sound that was heard a lot lately is left out now and then, and soon most times.</summary>
sealed class Freshness(Random dice)
{
    /// <summary>For so long, on average, nobody wants to hear the same take again.</summary>
    const double SecondsATake = 29;

    /// <summary>So much too soon nobody minds, and so much is bearable at most.</summary>
    const float UnnoticedSeconds = 90, MostSeconds = 180;

    /// <summary>When each will be as good as new.</summary>
    readonly Dictionary<SoundClip, double> _restedAt = [];

    public bool Admits(SoundClip clip, double now)
    {
        if (clip.Kind != SoundKind.Battle)
            return true;

        var rested = Math.Max(_restedAt.GetValueOrDefault(clip), now);
        if (rested - now > dice.Between(UnnoticedSeconds, MostSeconds))
            return false;

        _restedAt[clip] = rested + SecondsATake / clip.Takes.Count;
        return true;
    }
}
