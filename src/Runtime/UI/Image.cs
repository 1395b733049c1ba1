namespace Runtime;

/// <summary>How an image is partly filled: from one side, like a bar, or from the top round its middle, in either direction.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, Anticlockwise }

/// <summary>A picture, by default stretched to fill the box of its object, except for the picture's borders.</summary>
public class Image : Visual
{
    const int PieSlices = 8;

    public Picture? picture;

    /// <summary>If true, taps on the image go to the nearest handler on its object or its parents, and not to what is behind the image.</summary>
    public bool blocksTaps;

    /// <summary>If true, an image without a picture is a plain rectangle in its colour instead of invisible.</summary>
    public bool plain;

    /// <summary>If true, the picture is fitted into the middle of the box without being distorted, for icons.</summary>
    public bool keepsShape;

    /// <summary>If true, the picture fills the box without being distorted. What doesn't fit is cut off at both sides or at the bottom.</summary>
    public bool covers;

    /// <summary>How much of the image is shown, from 0 to 1.</summary>
    public float fill = 1;
    public FillFrom fillFrom;

    /// <summary>The picture for a button's current state, shown instead of <see cref="picture"/>; null for none.</summary>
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

    /// <summary>The largest part of a picture with the proportions of the box, from the top middle, as shares of the picture.</summary>
    static Rect Covering(Vector2 size, Vector2 box)
    {
        var part = box / size;
        part /= Math.Max(part.X, part.Y);
        return new Rect((1 - part.X) / 2, 1 - part.Y, (1 + part.X) / 2, 1);
    }

    static Rect PartOf(Rect area, Rect part) => new(area.Min + area.Size * part.Min, area.Min + area.Size * part.Max);

    /// <summary>The filled part of a bar. If too short for both round ends, it is thinner, too, so that it stays inside its track.</summary>
    Rect Shortened(Rect area, Borders borders)
    {
        var bar = PartOf(area, FilledPart);
        var (axis, ends) = fillFrom is FillFrom.Left or FillFrom.Right ? (0, borders.Left + borders.Right) : (1, borders.Bottom + borders.Top);
        var half = bar.Size / 2 * new Vector2(Math.Min(1, bar.Size[axis] / ends)).WithElement(axis, 1);
        return new Rect(bar.Centre - half, bar.Centre + half);
    }

    /// <summary>Draws a triangle for each eighth of a turn, so that none reaches round a corner.</summary>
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
