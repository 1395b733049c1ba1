namespace Runtime;

/// <summary>
/// Draws for one visual at a time. Positions are relative to the visual's object, y up, on a canvas and in the world alike. As long as nothing is
/// scaled, they are in screen units. Applies the visual's colour and look, the opacity of groups and the clipping of scroll areas.
/// </summary>
public sealed class Painter
{
    const float FaintestAlpha = .5f / 255;

    // How long a cell is at least if one side of a see-through picture is divided into several, in screen units.
    const float GlassCell = 12;

    // The most cells into which a see-through picture is divided along one side.
    const int MostGlassCells = 32;

    // How far off the opacity may be where cells are joined: too little to see.
    const float UnseenStep = .03f;

    // How far the borders of a nine-slice picture may be out of place before it is drawn in slices, in the visual's units.
    const float UnseenStray = .5f;

    readonly DrawList _list;
    readonly Glass _glass = new();
    Matrix3x2 _toScreen, _view;
    Color _tint;
    Rect _seen;
    bool _isCut, _isGlassy;

    internal Painter(DrawList list) => _list = list;

    /// <summary>A plain white picture of one screen unit, for rectangles, lines and particles that have no picture.</summary>
    public static Picture Blank { get; } = new("blank", new Page(4, 4, null, [.. Enumerable.Repeat(byte.MaxValue, 64)]), new Rect(1, 1, 3, 3), Vector2.One, new Vector2(.5f));

    /// <summary>Pixels of the frame per unit of the visual, at its current scale.</summary>
    public float PixelsPerUnit => _list.PixelsPerUnit * Math.Max(_toScreen.X.Length(), _toScreen.Y.Length());

    /// <summary>How many of the visual's units make one unit of its object: 1 on a canvas, 62.5 elsewhere.</summary>
    public float UnitsPerObjectUnit { get; private set; }

    /// <summary>How the next pictures are drawn, for example grey. Starts as the visual's own look, which the visual may change meanwhile.</summary>
    public Look Look { get; set; }

    /// <summary>True while a figure draws its outlines. See-through ones must be fainter than the parts on top, or the figure turns dark.</summary>
    internal bool IsUnderPart { get; set; }

    /// <summary>Makes the pictures of letters; null if no text is drawn.</summary>
    public IGlyphs? Glyphs => _list.Glyphs;

    /// <summary>Draws a whole picture, with its pivot at the origin of <paramref name="place"/>.</summary>
    public void Draw(Picture picture, in Matrix3x2 place, Color tint) => Draw(picture, Rect.Whole, picture.Bounds, place * _toScreen, tint, tint);

    /// <summary>Draws a part of a picture (0 to 1 from its bottom left) stretched over a rectangle, with a tint from top to bottom.</summary>
    public void Draw(Picture picture, Rect part, Rect onto, Color top, Color bottom) => Draw(picture, part, onto, _toScreen, top, bottom);

    /// <summary>Draws a picture between any four corners, in order round the quad. If two are equal, it is a triangle.</summary>
    public void Draw(Picture picture, in Corner a, in Corner b, in Corner c, in Corner d) =>
        Add(new Quad(picture, Look, OnScreen(a), OnScreen(b), OnScreen(c), OnScreen(d)));

    /// <summary>Stretches a picture over a rectangle. Its borders keep their size, unless the rectangle is too small for them.</summary>
    public void DrawSliced(Picture picture, Rect onto, Color tint)
    {
        if (onto.IsEmpty)
            return;

        var (low, high) = (new Vector2(picture.Borders.Left, picture.Borders.Bottom), new Vector2(picture.Borders.Right, picture.Borders.Top));
        var room = onto.Size / (low + high);

        // The same in both directions, so that round corners stay round.
        var shrink = Math.Min(1, Math.Min(room.X, room.Y));
        ReadOnlySpan<Vector2> parts = [Vector2.Zero, low / picture.Size, Vector2.One - high / picture.Size, Vector2.One];
        ReadOnlySpan<Vector2> places = [onto.Min, onto.Min + low * shrink, onto.Max - high * shrink, onto.Max];

        // Slices only where the difference shows: health bars are drawn this way, and a battle has many.
        var stray = Vector2.Max(StrayOf(1, parts, places), StrayOf(2, parts, places));
        var across = stray.X <= UnseenStray ? 3 : 1;
        var up = stray.Y <= UnseenStray ? 3 : 1;
        for (var y = 0; y < 3; y += up)
        {
            for (var x = 0; x < 3; x += across)
            {
                var slice = new Rect(places[x].X, places[y].Y, places[x + across].X, places[y + up].Y);
                if (!slice.IsEmpty)
                    Draw(picture, new Rect(parts[x].X, parts[y].Y, parts[x + across].X, parts[y + up].Y), slice, tint, tint);
            }
        }

        // How far off a border would be if the picture were stretched as a whole.
        static Vector2 StrayOf(int border, ReadOnlySpan<Vector2> parts, ReadOnlySpan<Vector2> places) =>
            Vector2.Abs(places[0] + (places[3] - places[0]) * parts[border] - places[border]);
    }

    /// <summary>Moves a position to the nearest pixel of the frame, which keeps letters sharp. Does nothing if the visual is tilted.</summary>
    public Vector2 Snap(Vector2 place)
    {
        var scale = new Vector2(_toScreen.M11, _toScreen.M22) * _list.PixelsPerUnit;
        if (_toScreen.M12 != 0 || _toScreen.M21 != 0 || scale.X == 0 || scale.Y == 0)
            return place;

        var pixel = Vector2.Transform(place, _toScreen) * _list.PixelsPerUnit;
        return place + (Vector2.Round(pixel) - pixel) / scale;
    }

    internal void Begin(in Shown shown, in Matrix3x2 view)
    {
        var visual = shown.Visual;
        var cut = shown.Surroundings.Cut;
        UnitsPerObjectUnit = shown.Surroundings.Canvas == null ? Screen.UnitsPerWorldUnit : 1;
        Look = visual.look;
        _view = Matrix3x2.CreateTranslation(shown.Surroundings.Aside.AsVector2()) * view;
        _toScreen = Matrix3x2.CreateScale(1 / UnitsPerObjectUnit) * visual.Node.ToWorld * _view;
        _tint = visual.OverallColor * visual.Tint * (shown.Surroundings.Light with { A = shown.Surroundings.Alpha });
        _isGlassy = shown.Surroundings.Glassy is { } glassy && (glassy.figures || visual is not Puppet);
        _isCut = cut != Rect.Everything;
        _seen = new Rect(Vector2.Zero, visual.World.Screen.Size);
        if (_isCut)
            _seen = _seen.Within(new Rect(Vector2.Transform(cut.Min, view), Vector2.Transform(cut.Max, view)));
    }

    /// <summary>Forgets the figures noted so far, so that what follows can hide them. Called for each frame, and when the camera changes.</summary>
    internal void ForgetFigures() => _glass.Forget();

    /// <summary>Makes <see cref="Glassy"/> things in front see-through where they would hide the figure at this visual's place.</summary>
    /// <param name="lowest">How far the figure's lowest point is above the visual's object, in the visual's units.</param>
    /// <param name="top">How far the figure's top is above the visual's object, in the visual's units.</param>
    internal void KeepInSight(float lowest, float top)
    {
        var feet = Vector2.Transform(new Vector2(0, lowest), _toScreen);
        _glass.Add(feet, Vector2.Distance(feet, Vector2.Transform(new Vector2(0, top), _toScreen)), _toScreen.Translation.Y, _tint.A);
    }

    /// <summary>Scales what this visual draws from now on, about its object; -1 mirrors.</summary>
    internal void Scale(Vector2 scale) => _toScreen = Matrix3x2.CreateScale(scale) * _toScreen;

    /// <summary>From now on, this visual draws at world positions, not relative to its object.</summary>
    internal void UseWorldPlaces() => _toScreen = _view;

    void Draw(Picture picture, Rect part, Rect onto, in Matrix3x2 toScreen, Color top, Color bottom)
    {
        (top, bottom) = (top * _tint, bottom * _tint);
        if (_isGlassy && _glass.Hides(onto.Through(toScreen), foot: _toScreen.Translation.Y))
        {
            DrawGlass(picture, part, onto, toScreen, top, bottom);
            return;
        }

        Add(new Quad(picture, Look,
            new Corner(Vector2.Transform(onto.Min, toScreen), part.Min, bottom),
            new Corner(Vector2.Transform(new Vector2(onto.Max.X, onto.Min.Y), toScreen), new Vector2(part.Max.X, part.Min.Y), bottom),
            new Corner(Vector2.Transform(onto.Max, toScreen), part.Max, top),
            new Corner(Vector2.Transform(new Vector2(onto.Min.X, onto.Max.Y), toScreen), new Vector2(part.Min.X, part.Max.Y), top)));
    }

    /// <summary>Draws a picture in cells, because only corners have an opacity of their own. Joins cells where that looks the same.</summary>
    void DrawGlass(Picture picture, Rect part, Rect onto, in Matrix3x2 toScreen, Color top, Color bottom)
    {
        var size = onto.Size * new Vector2(toScreen.X.Length(), toScreen.Y.Length());
        var cells = Vector2.Clamp(size / GlassCell, Vector2.One, new Vector2(MostGlassCells));
        var columns = (int)cells.X;
        var rows = (int)cells.Y;
        Span<Corner> below = stackalloc Corner[columns + 1], above = stackalloc Corner[columns + 1];
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                var share = new Vector2((float)column / columns, (float)row / rows);
                var place = Vector2.Transform(onto.Min + onto.Size * share, toScreen);
                var opacity = _glass.OpacityAt(place);
                var tint = Color.Mix(bottom, top, share.Y) * (Color.White with { A = IsUnderPart ? opacity * opacity * opacity : opacity });
                above[column] = new Corner(place, part.Min + part.Size * share, tint);
            }
            for (int from = 0, to; row > 0 && from < columns; from = to)
            {
                to = from + 1;
                while (to < columns && IsSmooth(below[from..(to + 2)]) && IsSmooth(above[from..(to + 2)]))
                    to++;
                Add(new Quad(picture, Look, below[from], below[to], above[to], above[from]));
            }
            above.CopyTo(below);
        }

        // True if mixing the first and the last opacity gives about those between them.
        static bool IsSmooth(ReadOnlySpan<Corner> run)
        {
            var (first, last) = (run[0].Tint.A, run[^1].Tint.A);
            for (var i = 1; i < run.Length - 1; i++)
            {
                if (Math.Abs(float.Lerp(first, last, (float)i / (run.Length - 1)) - run[i].Tint.A) > UnseenStep)
                    return false;
            }
            return true;
        }
    }

    Corner OnScreen(in Corner corner) => new(Vector2.Transform(corner.Place, _toScreen), corner.Part, corner.Tint * _tint);

    void Add(in Quad quad)
    {
        var bounds = quad.Bounds;
        var seen = bounds.Within(_seen);
        if (seen.IsEmpty || quad is { A.Tint.A: < FaintestAlpha, B.Tint.A: < FaintestAlpha, C.Tint.A: < FaintestAlpha, D.Tint.A: < FaintestAlpha })
            return;

        // What is outside the screen needs no cutting.
        if (_isCut && seen != bounds)
            _list.AddCut(quad, _seen);
        else
            _list.Add(quad);
    }
}
