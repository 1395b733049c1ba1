using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Makes things see-through where they hide a figure. Drawing goes from back to front, so figures drawn so far are behind the next one.</summary>
sealed class Glass
{
    /// <summary>How transparent something gets at most.</summary>
    const float Clearness = .75f;

    // Distances from a figure's middle, as shares of its height: clearest up to the first, solid from the second on.
    const float ClearReach = .2f, Reach = .6f;

    // Figures that step behind something are revealed gradually over this distance, in screen units.
    const float StepBehind = 8;

    readonly List<Figure> _drawn = [], _hidden = [];

    public void Forget() => _drawn.Clear();

    /// <param name="ground">The screen height at which the figure stands or, if it flies, of the ground below.</param>
    public void Add(Vector2 feet, float height, float ground, float opacity)
    {
        var reach = new Vector2(height * Reach);
        _drawn.Add(new Figure(feet, height, ground, opacity, new Rect(feet - reach, feet + reach with { Y = height + reach.Y })));
    }

    /// <summary>True if something that covers this part of the screen and stands at this height hides a figure.</summary>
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

    /// <summary>The opacity at a place on the screen, for what was last passed to <see cref="Hides"/>.</summary>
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

    /// <param name="Around">The area outside which everything stays solid.</param>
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
