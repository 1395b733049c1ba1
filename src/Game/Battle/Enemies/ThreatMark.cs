namespace Lampway;

/// <summary>Where an enemy's skill is about to strike. It fills from its middle and is full when the blow lands; if the cast is prevented, it goes at once.</summary>
public class ThreatMark : BaseEffect
{
    /// <summary>A blow strikes whoever it touches. So its mark is this much wider, and who has his feet out of it is safe.</summary>
    public const float HalfBody = .25f;

    const float AppearSeconds = .08f, FadeSeconds = .15f;

    /// <summary>Common enemies' large marks are this much paler: where many overlap, a boss's own must stand out.</summary>
    const float PaleAlpha = .75f, PaleFrom = .7f;

    static readonly PerWorld<List<ThreatMark>> Present = new(() => []);

    public Group look = null!;
    public Node rim = null!, fill = null!;

    UnitRef _caster;
    string? _clip;
    Func<BaseUnit?>? _whom;
    float _clipSeconds, _settledAt, _seconds, _passed, _begun, _fullAlpha = 1;

    /// <summary>World units.</summary>
    public float Radius { get; private set; }

    public float SecondsLeft => Math.Max(_seconds - _passed, 0);

    bool IsCasting => _clip != null && _passed < _clipSeconds;

    /// <param name="clip">The caster's, which must run on for so many seconds; after that nobody prevents the blow any more.</param>
    /// <param name="radius">Of the blow.</param>
    /// <param name="id">One with a look of its own.</param>
    public static ThreatMark Put(BaseEnemy caster, string clip, float clipSeconds, Vector3 place, float radius, float secondsAfter, int id = EffectIdConstants.THREAT_MARK)
    {
        var mark = EffectSpawner.Take<ThreatMark>(id);
        radius += HalfBody;
        mark._caster = new(caster);
        mark._clip = clip;
        mark._clipSeconds = clipSeconds;
        mark._fullAlpha = caster.IsBoss || radius < PaleFrom ? 1 : PaleAlpha;
        mark.Init(place, radius, clipSeconds + secondsAfter);
        mark._begun = caster.myAnimSkeleton?.Now()?.Time ?? 0;
        return mark;
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _caster = default;
        _clip = null;
        _whom = null;
        _clipSeconds = 0;
        _fullAlpha = 1;
    }

    /// <summary>For so many seconds it goes with whoever the blow is for. If there is nobody any more, nothing will come.</summary>
    public void Follow(Func<BaseUnit?> whom, float seconds)
    {
        _whom = whom;
        _settledAt = seconds;
    }

    /// <summary>One that nothing prevents.</summary>
    public void Init(Vector3 place, float radius, float seconds)
    {
        Radius = radius;
        _seconds = seconds;
        _passed = 0;
        _begun = 0;
        look.alpha = 0;
        rim.Scale = new(radius);
        fill.Scale = Vector2.Zero;
        Init(place);
    }

    public override void Activated() => Present.Value.Add(this);

    public override void Deactivated() => Present.Value.Remove(this);

    public override void Step()
    {
        if (!IsCasting)
            _passed += World.Clock.Delta;
        else if (_caster.Unit?.myAnimSkeleton?.Now() is { } playing && playing.Clip == _clip)
            _passed = playing.Time;
        else
            _seconds = 0;   // it has been prevented

        if (_whom != null && _passed < _settledAt)
        {
            if (_caster.Unit != null && _whom() is { } victim)
                SetPosition(victim.Position);
            else
                _seconds = 0;
        }

        var isOver = SecondsLeft <= 0;
        look.alpha = Math.Clamp(look.alpha + World.Clock.Delta / (isOver ? -FadeSeconds : AppearSeconds), 0, _fullAlpha);
        if (_seconds > 0)
            fill.Scale = new(Radius * Math.Min((_passed - _begun) / (_seconds - _begun), 1));
        if (isOver && look.alpha == 0)
            PushEffect();
    }

    /// <summary>Whether a blow is about to land there, or no farther away than that margin, and has been announced for so many seconds.</summary>
    public static bool Covers(Vector3 place, float margin = 0, float seconds = 0)
    {
        foreach (var mark in Present.Value)
        {
            if (mark.SecondsLeft > 0 && mark._passed - mark._begun >= seconds && MathUtils.IsInCircleRange(place, mark.Node.WorldPosition, mark.Radius + margin))
                return true;
        }
        return false;
    }
}
