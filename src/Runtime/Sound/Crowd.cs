namespace Runtime;

/// <summary>Leaves out or softens new sounds while others are playing, so that together they don't become noise.</summary>
static class Crowd
{
    const int MostAlike = 3;

    /// <summary>How soon the same click, alert or battle sound may start again: just under three ticks of 1/60 s. Alarms wait longer.</summary>
    const double SecondsApart = 0.05 - 1e-6;
    const double SecondsBetweenAlarms = 0.4;
    const float DecibelsEach = 2, MostDecibels = 12;

    /// <summary>True if the sound may join those that are playing.</summary>
    public static bool Admits(SoundClip clip, ReadOnlySpan<Playback> playbacks, double now)
    {
        int alike = 0, voices = 0;
        var isTooSoon = false;
        var apart = clip.Kind == SoundKind.Alarm ? SecondsBetweenAlarms : SecondsApart;
        foreach (var other in playbacks)
        {
            if (!other.IsPlaying)
                continue;

            voices += other.Kind == SoundKind.Voice ? 1 : 0;
            alike += other.Clip == clip ? 1 : 0;
            isTooSoon |= other.Clip == clip && now - other.Begins < apart;
        }
        return clip.Kind switch
        {
            SoundKind.Interface or SoundKind.Battle => alike < MostAlike && !isTooSoon,
            SoundKind.Alert or SoundKind.Alarm => !isTooSoon,
            SoundKind.Voice => voices == 0,
            _ => true,
        };
    }

    /// <summary>The volume factor with which a sound begins: lower for battle sounds, the more of them are playing.</summary>
    public static float ShareOf(SoundClip clip, ReadOnlySpan<Playback> playbacks)
    {
        if (clip.Kind != SoundKind.Battle)
            return 1;

        var others = 0;
        foreach (var other in playbacks)
            others += other.IsPlaying && other.Kind == SoundKind.Battle ? 1 : 0;
        return Sound.Gain(-Math.Min(others * DecibelsEach, MostDecibels));
    }
}
