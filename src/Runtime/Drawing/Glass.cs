using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// Knows where what stands before a figure must be clear. A frame is drawn from back to front, so whoever was drawn so far
/// is behind what comes next.
/// </summary>
sealed class Glass
{
    /// <summary>How much is seen through it where it is clearest.</summary>
    const float Clearness = .75f;

    // Distances from a figure's middle, in parts of its height: up to the first it is clearest, from the second on solid.
    const float ClearReach = .2f, Reach = .6f;

    // Whoever steps behind something does so within these screen units, and isn't revealed at a stroke.
    const float StepBehind = 8;

    readonly List<Figure> _drawn = [], _hidden = [];

    public void Forget() => _drawn.Clear();

    /// <param name="ground">Where on the screen it stands, or what it flies over.</param>
    public void Add(Vector2 feet, float height, float ground, float opacity)
    {
        var reach = new Vector2(height * Reach);
        _drawn.Add(new Figure(feet, height, ground, opacity, new Rect(feet - reach, feet + reach with { Y = height + reach.Y })));
    }

    /// <summary>Whether it hides anybody, if it covers that much of the screen and stands at that height.</summary>
    public bool Hides(Rect cover, float foot)
    {
        _hidden.Clear();
        foreach (ref readonly var figure in CollectionsMarshal.AsSpan(_drawn))
        {
            if (figure.Ground > foot && !figure.Around.Within(cover).IsEmpty)
                _hidden.Add(figure with { Opacity = figure.Opacity * Math.Min((figure.Ground - foot) / StepBehind, 1) });
        }
        return _hidden.Count > 0;
    }

    /// <summary>Of what was asked about last, at a place on the screen.</summary>
    public float OpacityAt(Vector2 place)
    {
        var clearest = 0f;
        foreach (ref readonly var figure in CollectionsMarshal.AsSpan(_hidden))
        {
            if (figure.Around.Contains(place))
                clearest = Math.Max(clearest, figure.ShareAt(place));
        }
        return 1 - Clearness * clearest;
    }

    /// <param name="Around">What is outside is solid.</param>
    readonly record struct Figure(Vector2 Feet, float Height, float Ground, float Opacity, Rect Around)
    {
        public float ShareAt(Vector2 place)
        {
            var middle = Feet with { Y = Math.Clamp(place.Y, Feet.Y + Height * ClearReach, Feet.Y + Height * (1 - ClearReach)) };
            var share = Math.Clamp((Reach - Vector2.Distance(place, middle) / Height) / (Reach - ClearReach), 0, 1);
            return Opacity * share * share * (3 - 2 * share);
        }
    }
}
