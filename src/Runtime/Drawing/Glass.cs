using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Makes things see-through where a figure is behind them. Only figures noted before a thing is drawn count.</summary>
sealed class Glass
{
    /// <summary>How transparent things get at most: 0 would be solid, 1 invisible. Figures' outlines get even fainter.</summary>
    const float Clearness = .75f;

    // Up to which distance from a figure's upright middle line, in any direction, things are clearest. A share of the figure's height.
    const float ClearReach = .2f;

    // From which distance from a figure's upright middle line, in any direction, things are solid. A share of the figure's height.
    const float Reach = .6f;

    // How far up the screen from a thing's foot a figure must stand to be fully revealed, in screen units. Nearer the foot, it is revealed less.
    const float StepBehind = 8;

    readonly List<Figure> _drawn = [], _hidden = [];

    public void Forget() => _drawn.Clear();

    /// <summary>Notes a figure, for <see cref="Hides"/>.</summary>
    /// <param name="ground">How far up on the screen the figure stands or, if it flies, the ground below it is, in screen units.</param>
    public void Add(Vector2 feet, float height, float ground, float opacity)
    {
        var reach = new Vector2(height * Reach);
        _drawn.Add(new Figure(feet, height, ground, opacity, new Rect(feet - reach, feet + reach with { Y = height + reach.Y })));
    }

    /// <summary>True if something that covers this part of the screen, and whose foot is this far up on it, may hide a figure.</summary>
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

    /// <summary>A figure on the screen that nothing should hide.</summary>
    /// <param name="Around">The area outside which this figure makes nothing see-through.</param>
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
