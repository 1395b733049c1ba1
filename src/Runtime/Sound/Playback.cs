namespace Runtime;

/// <summary>One playing of a sound, from its beginning until nothing of it can be heard any more.</summary>
sealed class Playback(Sound sound)
{
    public const float FadeSeconds = 1.5f;
    const float ForwardDecibels = 1;
    const float FillingSeconds = 2.5f, CalmingSeconds = 7;

    /// <summary>A click may begin and end within one slow frame, and a device plays a little late: the window must still find it.</summary>
    const double LingerSeconds = 0.5;

    double _ends;
    float _fade, _lastVolume;
    bool _isStopped;

    public long Id { get; private set; }
    public SoundClip Clip { get; private set; } = null!;
    public SoundTake Take { get; private set; } = null!;

    /// <summary>On the real clock.</summary>
    public double Begins { get; private set; }

    /// <summary>The second of its take with which it began.</summary>
    public double From { get; private set; }

    /// <summary>Neither stopped nor at its end.</summary>
    public bool IsPlaying { get; private set; }

    public Speaker? Speaker;

    /// <summary>It is its speaker's <c>clip</c>, and so may loop.</summary>
    public bool IsOwnClip;

    /// <summary>Counts if it has no speaker.</summary>
    public string Channel = "";

    /// <summary>What the rules took from it for good, as a factor.</summary>
    public float Share;

    /// <summary>See <see cref="Sound.Fullness"/>.</summary>
    public float Fullness { get; private set; }

    /// <summary>The calm core of a tune comes forward when nobody joins in.</summary>
    public float Forward => Take.Fuller == null ? 1 : Sound.Gain(ForwardDecibels * (1 - Fullness));

    public SoundKind Kind => Clip.Kind;

    public bool Loops => IsOwnClip && Speaker!.loop && (IsPlaying || _isStopped);

    /// <summary>Before ducking. The sine keeps two tunes together as loud as one while they change.</summary>
    public float Gain => Share * MathF.Sin(_fade * MathF.PI / 2) * Volume;

    /// <summary>What its speaker and its channel leave of it, as a factor. Once it has stopped it follows them only down: up is meant for the next sound.</summary>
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

    /// <summary>It was stopped and still fades away. What a stinger has silenced stays so.</summary>
    public bool CanComeBack => _isStopped && _fade > 0 && Share == 1;

    public void ComeBack()
    {
        _isStopped = false;
        IsPlaying = true;
    }

    /// <summary>Whether it is playing and does not end at this very moment.</summary>
    public bool GoesOn(double now) => IsPlaying && (Loops || now < _ends - Clock.Slack);

    /// <summary>The second of its take that it has reached.</summary>
    public double PlaceAt(double now) => (Math.Max(0, now - Begins) + From) % Take.Seconds;

    /// <returns>Whether anything is left of it.</returns>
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
