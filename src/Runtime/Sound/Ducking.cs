namespace Runtime;

/// <summary>Turns music and battle sounds down while something more important is heard or a popup is open.</summary>
sealed class Ducking
{
    public const float HushSeconds = 0.5f;
    const float MusicDecibels = 4, BattleDecibels = 12, AlarmDecibels = 6;
    const float DownSeconds = 0.05f, BackSeconds = 0.4f, SecondsAfterStinger = 0.6f;

    // How far music is turned down for alerts, alarms, voices and popups: from 0, not at all, to 1, by MusicDecibels.
    float _music;

    // How far ambience, battle sounds, alerts and alarms are turned down while a popup is open: from 0, not at all, to 1, by BattleDecibels.
    float _battle;

    // How far battle sounds and alerts are turned down for an alarm: from 0, not at all, to 1, by AlarmDecibels.
    float _alarm;

    // How far music, ambience, battle sounds, alerts and alarms are turned down for a fanfare: from 0, not at all, to 1, silent.
    float _hush;

    /// <summary>The volume factor that a fanfare leaves to music, ambience, battle sounds, alerts and alarms: from 1, without one, to 0.</summary>
    public float LeftByStinger => 1 - _hush;

    public void Step(float seconds, ReadOnlySpan<Playback> playbacks, bool isPopupOpen)
    {
        bool isAnnouncing = false, isAlarming = false, isStinging = false;
        foreach (var playback in playbacks)
        {
            if (!playback.IsPlaying || playback.Volume == 0)
                continue;

            isAnnouncing |= playback.Kind is SoundKind.Alert or SoundKind.Alarm or SoundKind.Voice;
            isAlarming |= playback.Kind == SoundKind.Alarm;
            isStinging |= playback.Kind == SoundKind.Stinger;
        }
        Slide(ref _music, isAnnouncing || isPopupOpen ? seconds / DownSeconds : -seconds / BackSeconds);
        Slide(ref _battle, isPopupOpen ? seconds / DownSeconds : -seconds / BackSeconds);
        Slide(ref _alarm, isAlarming ? seconds / DownSeconds : -seconds / BackSeconds);
        Slide(ref _hush, isStinging ? seconds / HushSeconds : -seconds / SecondsAfterStinger);
    }

    public float GainOf(SoundKind kind) => kind switch
    {
        SoundKind.Tune => LeftByStinger * Sound.Gain(-MusicDecibels * _music),
        SoundKind.Battle or SoundKind.Alert => LeftByStinger * Sound.Gain(-BattleDecibels * _battle - AlarmDecibels * _alarm),
        SoundKind.Alarm or SoundKind.Air => LeftByStinger * Sound.Gain(-BattleDecibels * _battle),
        _ => 1,
    };

    static void Slide(ref float depth, float by) => depth = Math.Clamp(depth + by, 0, 1);
}
