namespace Runtime;

/// <summary>How scrolled content moves: held by the pointer, sliding on, going to a goal, or springing back from beyond its end.</summary>
sealed class ScrollMotion
{
    const float Friction = 3;               // how quickly sliding content slows down (1/s); a higher rate brakes sooner
    const float FrictionBeyondEnds = 30;    // how quickly content that slides on beyond its end slows down (1/s)
    const float SpringRate = 14;            // how quickly content returns from beyond its end (1/s)
    const float SpeedSmoothingRate = 25;    // how quickly the pointer's earlier speed stops counting (1/s)
    const float SlowestSpeed = 12, FastestSpeed = 5000, NearEnough = .05f;

    /// <summary>How far content can be pulled beyond its end, in screen units.</summary>
    const float MostStretch = 140;

    /// <summary>If the pointer has rested for this long, letting go no longer throws the content.</summary>
    const float RestSeconds = .08f;

    Vector2 _pulledTo, _glideFrom;
    float _restedSeconds, _glideSeconds, _glidedSeconds;

    /// <summary>How far the content is from its initial place at the top left.</summary>
    public Vector2 Shift { get; set; }
    public Vector2 Velocity { get; set; }

    /// <summary>The range of <see cref="Shift"/> from one end of the content to the other.</summary>
    public Rect Limits { get; set; }
    public bool IsHeld { get; private set; }

    /// <summary>The <see cref="Shift"/> to which the content is gliding; null if there is none.</summary>
    public Vector2? Goal { get; private set; }

    public Vector2 Clamp(Vector2 shift) => Vector2.Clamp(shift, Limits.Min, Limits.Max);

    public void Stop()
    {
        Velocity = Vector2.Zero;
        Goal = null;
    }

    public void JumpTo(Vector2 shift)
    {
        Stop();
        Shift = _pulledTo = Clamp(shift);
    }

    public void GlideTo(Vector2 shift, float seconds)
    {
        Velocity = Vector2.Zero;
        Goal = Clamp(shift);
        _glideFrom = Shift;
        _glideSeconds = seconds;
        _glidedSeconds = 0;
    }

    public void Hold()
    {
        Stop();

        // Calculates how far the pointer would have had to pull to stretch it this far.
        var stretch = Shift - Clamp(Shift);
        _pulledTo = Clamp(Shift) + stretch * 2 * MostStretch / Vector2.Max(Vector2.One, new Vector2(MostStretch) - Vector2.Abs(stretch));
        IsHeld = true;
    }

    /// <summary>Follows the pointer, which moved this far in these seconds. Beyond an end, first at half the distance, then less and less.</summary>
    public void Pull(Vector2 by, float seconds)
    {
        _pulledTo += by;
        var beyond = _pulledTo - Clamp(_pulledTo);
        Shift = Clamp(_pulledTo) + beyond * MostStretch / (Vector2.Abs(beyond) + new Vector2(2 * MostStretch));
        if (seconds <= 0)
            return;

        _restedSeconds = by == Vector2.Zero ? _restedSeconds + seconds : 0;
        Velocity = _restedSeconds > RestSeconds ? Vector2.Zero : Vector2.Lerp(by / seconds, Velocity, MathF.Exp(-SpeedSmoothingRate * seconds));
        Velocity = Vector2.Clamp(Velocity, new Vector2(-FastestSpeed), new Vector2(FastestSpeed));
    }

    public void LetGo() => IsHeld = false;

    public void Step(float seconds)
    {
        if (IsHeld)
            return;

        if (Goal is { } goal)
        {
            Glide(Clamp(goal), seconds);
            return;
        }

        Shift += Velocity * seconds;
        var stretch = Shift - Clamp(Shift);
        var friction = new Vector2(stretch.X == 0 ? Friction : FrictionBeyondEnds, stretch.Y == 0 ? Friction : FrictionBeyondEnds);
        Velocity = Velocity.Length() < SlowestSpeed ? Vector2.Zero : Velocity * Vector2.Exp(-friction * seconds);
        stretch = Vector2.Clamp(stretch, new Vector2(-MostStretch), new Vector2(MostStretch));
        Shift = Clamp(Shift) + (stretch.Length() < NearEnough ? Vector2.Zero : stretch * MathF.Exp(-SpringRate * seconds));
    }

    void Glide(Vector2 goal, float seconds)
    {
        _glidedSeconds += seconds;
        var left = 1 - _glidedSeconds / _glideSeconds;
        if (left > 0)
            Shift = Vector2.Lerp(goal, _glideFrom, left * left * left);
        else
            JumpTo(goal);
    }
}
