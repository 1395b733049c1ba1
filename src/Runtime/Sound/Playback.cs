namespace Runtime;

/// <summary>One playing of a sound, from its start until nothing of it can be heard any more.</summary>
sealed class Playback(Sound sound)
{
    public const float FadeSeconds = 1.5f;
    const float ForwardDecibels = 1;
    const float FillingSeconds = 2.5f, CalmingSeconds = 7;

    /// <summary>How many seconds an ended sound is still passed to the window. A click may begin and end within one slow frame.</summary>
    const double LingerSeconds = 0.5;

    double _ends;
    float _fade, _lastVolume;
    bool _isStopped;

    public long Id { get; private set; }
    public SoundClip Clip { get; private set; } = null!;
    public SoundTake Take { get; private set; } = null!;

    /// <summary>When the sound begins, by <see cref="Clock.RealNow"/>.</summary>
    public double Begins { get; private set; }

    /// <summary>The second of the take at which the sound began.</summary>
    public double From { get; private set; }

    /// <summary>True until the sound is stopped or ends.</summary>
    public bool IsPlaying { get; private set; }

    public Speaker? Speaker;

    /// <summary>True if this is the speaker's own <c>clip</c>, which may loop.</summary>
    public bool IsOwnClip;

    /// <summary>The volume channel of a sound without a speaker. With one, the speaker's channel counts.</summary>
    public string Channel = "";

    /// <summary>A volume factor: lower for a battle sound that began among others, and for music or ambience stopped during a stinger.</summary>
    public float Share;

    /// <summary>The volume factor of the instruments that join in with a tune. Follows <see cref="Sound.Fullness"/> gradually.</summary>
    public float Fullness { get; private set; }

    /// <summary>A volume factor that makes a tune's calm part slightly louder until the other instruments have joined in fully.</summary>
    public float Forward => Take.Fuller == null ? 1 : Sound.Gain(ForwardDecibels * (1 - Fullness));

    public SoundKind Kind => Clip.Kind;

    public bool Loops => IsOwnClip && Speaker!.loop && (IsPlaying || _isStopped);

    /// <summary>The volume before ducking and <see cref="Forward"/>. The sine keeps the total steady while one tune fades into another.</summary>
    public float Gain => Share * MathF.Sin(_fade * MathF.PI / 2) * Volume;

    /// <summary>The volume factor of speaker and channel. After a stop, never more than before it: a rise is meant for the next sound.</summary>
    public float Volume => _isStopped ? Math.Min(_lastVolume, VolumeNow) : VolumeNow;

    float VolumeNow => Speaker == null ? sound.GainOf(Channel) : Speaker.muted ? 0 : Math.Max(0, Speaker.volume) * sound.GainOf(Speaker.channel);

    public void Begin(long id, SoundClip clip, SoundTake take, double begins, double from, bool fadesIn)
    {
        Id = id;
        Clip = clip;
        Take = take;
        Begins = begins;
        From = from;
        _ends = begins + take.Seconds - from;
        _fade = fadesIn ? 0 : 1;
        Fullness = sound.Fullness;
        _isStopped = false;
        IsPlaying = true;
    }

    public void Stop(double now)
    {
        _lastVolume = Volume;
        _isStopped = true;
        IsPlaying = false;
        if (Kind is not (SoundKind.Tune or SoundKind.Air or SoundKind.Stinger) || Volume == 0 || now < Begins)
            _fade = 0;
    }

    /// <summary>True if the sound was stopped but still fades out, and can go on. False if a stinger has turned it down.</summary>
    public bool CanComeBack => _isStopped && _fade > 0 && Share == 1;

    public void ComeBack()
    {
        _isStopped = false;
        IsPlaying = true;
    }

    /// <summary>True if the sound is playing and doesn't end at this very moment.</summary>
    public bool GoesOn(double now) => IsPlaying && (Loops || now < _ends - Clock.Slack);

    /// <summary>The second of the take that the sound has reached.</summary>
    public double PlaceAt(double now) => (Math.Max(0, now - Begins) + From) % Take.Seconds;

    /// <summary>Lets time pass without the sound, because all sounds pause while the player is away from the window.</summary>
    public void Wait(float seconds)
    {
        Begins += seconds;
        _ends += seconds;
    }

    /// <summary>Continues the sound's fades and loops for a tick. Returns false once the sound is over and can be forgotten.</summary>
    public bool Step(Clock clock)
    {
        _fade = Math.Clamp(_fade + (_isStopped ? -1 : 1) * clock.RealDelta / FadeSeconds, 0, 1);
        if (IsPlaying)
            Fullness = Math.Clamp(sound.Fullness, Fullness - clock.RealDelta / CalmingSeconds, Fullness + clock.RealDelta / FillingSeconds);
        while (Loops && _ends <= clock.RealNow)
            _ends += Take.Seconds;
        IsPlaying &= clock.RealNow < _ends;
        return _isStopped ? _fade > 0 : clock.RealNow < _ends + LingerSeconds;
    }
}
