namespace Runtime;

/// <summary>Where a partly filled image begins: at a side, as a bar does, or at the top, going round like a clock's hand.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, Anticlockwise }

/// <summary>A picture that fills the box of its object; its borders keep their size.</summary>
public class Image : Visual
{
    const int PieSlices = 8;

    public Picture? picture;

    /// <summary>Taps end here, and go to the nearest handler from here upwards.</summary>
    public bool blocksTaps;

    /// <summary>Without a picture it shows its bare colour instead of nothing.</summary>
    public bool plain;

    /// <summary>The picture is fitted into the middle of the box instead of being stretched: for icons.</summary>
    public bool keepsShape;

    /// <summary>The picture keeps its shape and fills the box; what is too wide is cut off on both sides, what is too high below: for paintings.</summary>
    public bool covers;

    /// <summary>The share that is shown, 0 to 1.</summary>
    public float fill = 1;
    public FillFrom fillFrom;

    /// <summary>Shown instead of <see cref="picture"/>, which stays as set: a button's states use it.</summary>
    internal Picture? StandIn;

    protected internal override void Draw(Painter painter)
    {
        if ((StandIn ?? picture ?? (plain ? Painter.Blank : null)) is not { } shown || !(fill > 0))
            return;

        var area = Box.AreaOf(Node);
        if (keepsShape)
            area = Fitted(shown.Size, area);
        if (area.IsEmpty)
            return;

        if (fill < 1 && fillFrom is FillFrom.Clockwise or FillFrom.Anticlockwise)
            DrawPie(painter, shown, area);
        else if (shown.Borders != default && !keepsShape)
            painter.DrawSliced(shown, fill < 1 ? Shortened(area, shown.Borders) : area, Color.White);
        else if (covers)
            painter.Draw(shown, Covering(shown.Size, area.Size), area, Color.White, Color.White);
        else
            painter.Draw(shown, FilledPart, PartOf(area, FilledPart), Color.White, Color.White);
    }

    Rect FilledPart => fill >= 1 ? Rect.Whole : fillFrom switch
    {
        FillFrom.Left => new Rect(0, 0, fill, 1),
        FillFrom.Right => new Rect(1 - fill, 0, 1, 1),
        FillFrom.Bottom => new Rect(0, 0, 1, fill),
        _ => new Rect(0, 1 - fill, 1, 1),
    };

    static Rect Fitted(Vector2 size, Rect into)
    {
        var half = size * Math.Min(into.Size.X / size.X, into.Size.Y / size.Y) / 2;
        return new Rect(into.Centre - half, into.Centre + half);
    }

    /// <summary>The part of a picture that has the shape of the box.</summary>
    static Rect Covering(Vector2 size, Vector2 box)
    {
        var part = box / size;
        part /= Math.Max(part.X, part.Y);
        return new Rect((1 - part.X) / 2, 1 - part.Y, (1 + part.X) / 2, 1);
    }

    static Rect PartOf(Rect area, Rect part) => new(area.Min + area.Size * part.Min, area.Min + area.Size * part.Max);

    /// <summary>A bar too short for both its ends grows thinner too, and so stays inside the round end of its track.</summary>
    Rect Shortened(Rect area, Borders borders)
    {
        var bar = PartOf(area, FilledPart);
        var (axis, ends) = fillFrom is FillFrom.Left or FillFrom.Right ? (0, borders.Left + borders.Right) : (1, borders.Bottom + borders.Top);
        var half = bar.Size / 2 * new Vector2(Math.Min(1, bar.Size[axis] / ends)).WithElement(axis, 1);
        return new Rect(bar.Centre - half, bar.Centre + half);
    }

    /// <summary>One triangle for each eighth of a turn, so that none reaches round a corner.</summary>
    void DrawPie(Painter painter, Picture shown, Rect area)
    {
        var middle = CornerAt(new Vector2(.5f));
        for (var slice = 0f; slice < fill * PieSlices; slice++)
            painter.Draw(shown, middle, OnRim(slice / PieSlices), OnRim(Math.Min(fill, (slice + 1) / PieSlices)), middle);

        Corner OnRim(float turns)
        {
            var (x, y) = float.SinCosPi(2 * (fillFrom == FillFrom.Clockwise ? turns : -turns));
            return CornerAt((new Vector2(x, y) / Math.Max(Math.Abs(x), Math.Abs(y)) + Vector2.One) / 2);
        }

        Corner CornerAt(Vector2 part) => new(area.Min + area.Size * part, part, Color.White);
    }
}
