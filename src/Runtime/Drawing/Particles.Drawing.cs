namespace Runtime;

// The drawing. Particles aren't stored, but calculated from their number, the seed and the time, so they cost hardly anything unless they are drawn.
public partial class Particles
{
    /// <summary>How many past positions of the object are noted at most during the longest life of a particle.</summary>
    const int WayPoints = 32;

    /// <summary>Where the object has been, and how many seconds after playing began, oldest first. Used only with <see cref="leftBehind"/>.</summary>
    List<(double Age, Matrix3x2 ToWorld)>? _way;

    public override void Created() => _way = leftBehind ? new(WayPoints + 2) : null;

    protected internal override void Draw(Painter painter)
    {
        if (!IsAliveItself || duration <= 0)
            return;

        var now = Age;
        if (leftBehind)
            NoteWay(now);
        painter.UseWorldPlaces();

        // Particles of bursts have negative numbers.
        var earliest = Math.Max(0, now - life.Y - delay);
        var latest = Math.Min(now, LastBirth) - delay;
        var lastRound = Math.Min(latest / duration, loop ? double.MaxValue : 0);
        for (var round = (long)(earliest / duration); round <= lastRound; round++)
        {
            for (var i = 0; i < burst; i++)
                DrawOne(painter, ~(round * burst + i), delay + round * (double)duration, now);
        }
        for (var i = (long)(earliest * rate); i < latest * rate; i++)
            DrawOne(painter, i, delay + i / (double)rate, now);
    }

    void DrawOne(Painter painter, long number, double born, double now)
    {
        var dice = new Dice(_seed, number);
        var seconds = (float)(now - born);
        var part = seconds / dice.Within(life);
        if (part >= 1)
            return;

        var toWorld = leftBehind ? PlaceAt(born, now) : Node.ToWorld;
        var scale = Math.Max(toWorld.X.Length(), toWorld.Y.Length());
        var start = Vector2.Transform(Heading(dice.Next() * 360) * MathF.Sqrt(dice.Next()) * area / 2, toWorld);
        var launch = Vector2.TransformNormal(Heading(direction + (dice.Next() - .5f) * spread) * dice.Within(speed), toWorld);
        var (way, velocity) = Fly(launch, new Vector2(0, gravity * scale), seconds);

        var turn = float.DegreesToRadians(dice.Within(angle) + dice.Within(spin) * seconds) + (turnsAlong ? MathF.Atan2(velocity.Y, velocity.X) : 0);
        var place = Matrix3x2.CreateRotation(turn) * (dice.Within(size) * Along(sizes, part, 1, float.Lerp) * scale / painter.UnitsPerObjectUnit);
        place.Translation = start + way;
        var tint = Along(colors, part, Color.White, static (from, to, share) => Color.Mix(from, to, share));
        painter.Draw(picture ?? Painter.Blank, place, tint with { A = tint.A * Along(alphas, part, 1, float.Lerp) });
    }

    (Vector2 Way, Vector2 Velocity) Fly(Vector2 launch, Vector2 pull, float seconds)
    {
        const float LeastDrag = .01f;   // with less, dividing by it would only magnify rounding errors
        if (drag < LeastDrag)
            return ((launch + pull * seconds / 2) * seconds, launch + pull * seconds);

        var left = MathF.Exp(-drag * seconds);
        var final = pull / drag;
        return (final * seconds + (launch - final) * (1 - left) / drag, final + (launch - final) * left);
    }

    void NoteWay(double now)
    {
        _way ??= [];
        if (_way.Count > 0 && now - _way[^1].Age <= life.Y / WayPoints)
            return;

        if (_way.Count > WayPoints + 1)
            _way.RemoveAt(0);
        _way.Add((now, Node.ToWorld));
    }

    Matrix3x2 PlaceAt(double age, double now)
    {
        var later = (Age: now, Node.ToWorld);
        for (var i = _way!.Count - 1; i >= 0 && age < later.Age; later = _way[i--])
        {
            var (then, toWorld) = _way[i];
            if (then <= age)
                return toWorld with { Translation = Vector2.Lerp(toWorld.Translation, later.ToWorld.Translation, (float)((age - then) / (later.Age - then))) };
        }
        return later.ToWorld;
    }

    static Vector2 Heading(float degrees) => new(float.CosPi(degrees / 180), float.SinPi(degrees / 180));

    static T Along<T>(List<T> stops, float part, T without, Func<T, T, float, T> mix)
    {
        if (stops.Count == 0)
            return without;

        var place = Math.Max(0, part) * (stops.Count - 1);
        return mix(stops[(int)place], stops[Math.Min((int)place + 1, stops.Count - 1)], place - (int)place);
    }

    /// <summary>Random numbers that are the same for a particle in every frame.</summary>
    struct Dice(uint seed, long number)
    {
        ulong _state = (ulong)seed << 32 ^ (ulong)number;

        /// <summary>A number from 0 to below 1. The odd constants only mix the bits.</summary>
        public float Next()
        {
            var bits = _state += 0x9E3779B97F4A7C15;
            bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
            bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
            return (bits >> 40) / (float)(1 << 24);
        }

        public float Within(Vector2 range) => float.Lerp(range.X, range.Y, Next());
    }
}
