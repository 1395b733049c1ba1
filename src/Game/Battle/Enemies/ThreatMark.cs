namespace Lampway;

/// <summary>
/// A mark on the ground where an enemy's skill is about to hit. It fills from the middle and is full when the hit comes.
/// If the cast is interrupted, it fades away at once.
/// </summary>
public class ThreatMark : BaseEffect
{
    /// <summary>How much larger a mark's radius is than its hit's, in world units. Hits also reach units whose feet are just outside.</summary>
    public const float HalfBody = .25f;

    const float AppearSeconds = .08f, FadeSeconds = .15f;

    /// <summary>The opacity of ordinary enemies' large marks. Where many overlap, a boss's marks must stand out.</summary>
    const float PaleAlpha = .75f;

    /// <summary>The radius of a mark, in world units, from which on the mark is paler. A boss's marks never are.</summary>
    const float PaleFrom = .7f;

    static readonly PerWorld<List<ThreatMark>> Present = new(() => []);

    public Group look = null!;
    public Node rim = null!, fill = null!;

    UnitRef _caster;
    string? _clip;
    Func<BaseUnit?>? _whom;
    float _clipSeconds, _settledAt, _seconds, _passed, _begun, _fullAlpha = 1;

    /// <summary>The radius of the mark, in world units. Larger than that of the hit by <see cref="HalfBody"/>.</summary>
    public float Radius { get; private set; }

    public float SecondsLeft => Math.Max(_seconds - _passed, 0);

    bool IsCasting => _clip != null && _passed < _clipSeconds;

    /// <summary>Marks the place where an enemy's skill will hit.</summary>
    /// <param name="clip">The caster's clip. If it is broken off before <c>clipSeconds</c>, the hit doesn't come, and the mark disappears.</param>
    /// <param name="clipSeconds">Seconds from the start of the clip until the cast can no longer be interrupted.</param>
    /// <param name="radius">The radius of the hit.</param>
    /// <param name="secondsAfter">Seconds from <c>clipSeconds</c> until the hit.</param>
    /// <param name="id">The id of the mark, if it isn't the usual one.</param>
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

    /// <summary>Makes the mark follow a victim or the caster for that many seconds, longer if the caster is slowed. Without one, it fades.</summary>
    public void Follow(Func<BaseUnit?> whom, float seconds)
    {
        _whom = whom;
        _settledAt = seconds;
    }

    /// <summary>Shows the mark until a hit, that many seconds from now. Nothing interrupts the mark, unless <see cref="Put"/> made it.</summary>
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
            _seconds = 0;   // the cast was interrupted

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

    /// <summary>True if a marked hit is still to come within the margin of that place. Ignores marks younger than <c>seconds</c>.</summary>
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
