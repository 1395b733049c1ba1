using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>A sound that the window should be playing now. It begins when its id is first listed, and is cut off when the id is gone.</summary>
/// <param name="From">The second of the take at which the sound begins.</param>
/// <param name="Fullness">A further volume factor, for the instruments that join in while the music is full.</param>
public readonly record struct Heard(long Id, SoundTake Take, float Gain, bool Loops, double From = 0, float Fullness = 0);

/// <summary>Decides what is heard in a world, and how loud. Runs on real time, with or without a sound device.</summary>
public sealed class Sound(World world)
{
    readonly List<Playback> _playbacks = [];
    readonly Stack<Playback> _spare = new(64);
    readonly Dictionary<string, float> _channelGains = [];
    readonly Dictionary<SoundClip, int> _lastTakes = [];
    readonly Dictionary<SoundClip, double> _placesLeft = [];
    readonly Ducking _ducking = new();
    readonly Freshness _freshness = new(world.Looks);
    long _lastId;

    /// <summary>True to turn music and battle sounds down, as the game usually does while a popup is open.</summary>
    public bool IsPopupOpen { get; set; }

    /// <summary>How loud the instruments are that join a tune's calm part: from 0, silent, to 1. A tune follows changes within seconds.</summary>
    public float Fullness { get; set; }

    /// <summary>Counts sounds that are enough feedback for a press. If one of them begins, the pressed button makes no click.</summary>
    internal int Replies { get; private set; }

    ReadOnlySpan<Playback> Playbacks => CollectionsMarshal.AsSpan(_playbacks);

    double Now => world.Clock.RealNow;

    /// <summary>Converts decibels to a volume factor.</summary>
    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    /// <summary>Plays a sound once, without a speaker.</summary>
    public void Play(SoundClip? clip, string channel = "")
    {
        if (clip != null)
            Begin(clip, null, isOwnClip: false, channel);
    }

    /// <summary>Sets the volume of all sounds on a channel, in decibels; 0 is as authored.</summary>
    public void SetLevel(string channel, float decibels) => _channelGains[channel] = Gain(decibels);

    /// <summary>Replaces the list's content with all sounds to play now, oldest first. Those that have ended stay listed a moment longer.</summary>
    public void Listen(List<Heard> into)
    {
        into.Clear();
        foreach (var playback in Playbacks)
        {
            if (playback.Begins <= Now)
                into.Add(new Heard(playback.Id, playback.Take, playback.Gain * playback.Forward * _ducking.GainOf(playback.Kind), playback.Loops, playback.From, playback.Fullness));
        }
    }

    internal float GainOf(string channel) => _channelGains.TryGetValue(channel, out var gain) ? gain : 1;

    internal void Begin(SoundClip clip, Speaker? speaker, bool isOwnClip, string channel = "", double? from = null)
    {
        // Otherwise the short sounds that begin while the player is away would be heard together when they return.
        if (world.IsSuspended && clip.Kind is not (SoundKind.Air or SoundKind.Tune or SoundKind.Stinger))
            return;
        if (!Crowd.Admits(clip, Playbacks, Now) || !_freshness.Admits(clip, Now))
            return;
        if (from == null && clip.Kind == SoundKind.Tune && FadingAway(clip, speaker) is { } left)
        {
            MakeWayFor(SoundKind.Tune);
            left.ComeBack();
            return;
        }

        var playback = _spare.TryPop(out var spare) ? spare : new Playback(this);
        playback.Speaker = speaker;
        playback.IsOwnClip = isOwnClip;
        playback.Channel = channel;
        playback.Share = Crowd.ShareOf(clip, Playbacks);

        var waits = clip.Kind == SoundKind.Stinger && IsHeard(SoundKind.Tune, alsoFading: false);
        var fadesIn = clip.Kind == SoundKind.Air || (clip.Kind == SoundKind.Tune && (IsHeard(SoundKind.Tune) || IsHeard(SoundKind.Stinger, alsoFading: false)));
        MakeWayFor(clip.Kind);
        playback.Begin(++_lastId, clip, DrawTake(clip), Now + (waits ? Ducking.HushSeconds : 0), from ?? PlaceToGoOn(clip), fadesIn);
        _playbacks.Add(playback);
        if (playback.Gain > 0)
            _freshness.Hear(clip, Now);
        if (clip.Kind is SoundKind.Interface or SoundKind.Alert or SoundKind.Alarm)
            Replies++;
    }

    internal bool IsPlaying(Speaker speaker)
    {
        foreach (var playback in Playbacks)
        {
            if (playback.Speaker == speaker && playback.IsPlaying)
                return true;
        }
        return false;
    }

    internal void Stop(Speaker speaker, bool ownClipOnly)
    {
        foreach (var playback in Playbacks)
        {
            if (playback.Speaker == speaker && (playback.IsOwnClip || !ownClipOnly))
                Stop(playback);
        }
    }

    internal void Step()
    {
        if (world.IsSuspended)
        {
            foreach (var playback in Playbacks)
                playback.Wait(world.Clock.RealDelta);
            return;
        }

        var kept = 0;
        for (var i = 0; i < _playbacks.Count; i++)
        {
            var playback = _playbacks[i];
            if (playback.Speaker is { IsActive: false })
                Stop(playback);   // switched off while being created, the speaker got no call to Deactivated

            if (playback.Step(world.Clock))
            {
                _playbacks[kept++] = playback;
            }
            else
            {
                playback.Speaker = null;
                _spare.Push(playback);
            }
        }
        _playbacks.RemoveRange(kept, _playbacks.Count - kept);
        _ducking.Step(world.Clock.RealDelta, Playbacks, IsPopupOpen);
    }

    bool IsHeard(SoundKind kind, bool alsoFading = true)
    {
        foreach (var playback in Playbacks)
        {
            if (playback.Kind == kind && (alsoFading || playback.GoesOn(Now)) && playback.Gain * _ducking.GainOf(kind) > 0)
                return true;
        }
        return false;
    }

    /// <summary>A random take, but not the last one again if there are others.</summary>
    SoundTake DrawTake(SoundClip clip)
    {
        var take = world.Looks.Other(_lastTakes.GetValueOrDefault(clip, -1), clip.Takes.Count);
        _lastTakes[clip] = take;
        return clip.Takes[take];
    }

    /// <summary>The second at which a sound begins. A stopped tune goes on at its next cue, if it has any, so that short visits differ.</summary>
    double PlaceToGoOn(SoundClip clip)
    {
        if (!_placesLeft.TryGetValue(clip, out var left))
            return 0;

        foreach (var cue in clip.Cues)
        {
            if (cue > left)
                return cue;
        }
        return 0;
    }

    /// <summary>The playback of this tune by this speaker that is still fading out and can go on; null if there is none.</summary>
    Playback? FadingAway(SoundClip clip, Speaker? speaker)
    {
        foreach (var playback in Playbacks)
        {
            if (playback.Clip == clip && playback.Speaker == speaker && playback.CanComeBack)
                return playback;
        }
        return null;
    }

    /// <summary>Stops what the next sound replaces: a tune replaces tunes and stingers, a stinger replaces stingers.</summary>
    void MakeWayFor(SoundKind next)
    {
        foreach (var other in Playbacks)
        {
            if ((next, other.Kind) is (SoundKind.Tune, SoundKind.Tune or SoundKind.Stinger) or (SoundKind.Stinger, SoundKind.Stinger))
                Stop(other);
        }
    }

    void Stop(Playback playback)
    {
        if (!playback.IsPlaying)
            return;

        // Music and ambience that a stinger has silenced mustn't get louder again while they fade out.
        if (playback.Kind is SoundKind.Tune or SoundKind.Air)
            playback.Share *= _ducking.LeftByStinger;
        if (playback.Clip.Cues.Count > 0)
            _placesLeft[playback.Clip] = playback.PlaceAt(Now);
        playback.Stop(Now);
    }
}
