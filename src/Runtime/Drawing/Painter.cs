namespace Runtime;

/// <summary>
/// Takes what one visual draws. Places count in screen units from the visual's object, y up, on a canvas and in the
/// world alike. The visual's colour, its look, the opacity of groups and the cut of scroll areas are applied here.
/// </summary>
public sealed class Painter
{
    const float FaintestAlpha = .5f / 255;

    // In screen units, and along one side of a picture.
    const float GlassCell = 12;
    const int MostGlassCells = 32;

    // Of opacity, and in a picture's units.
    const float UnseenStep = .03f, UnseenStray = .5f;

    readonly DrawList _list;
    readonly Glass _glass = new();
    Matrix3x2 _toScreen, _view;
    Color _tint;
    Rect _seen;
    bool _isCut, _isGlassy;

    internal Painter(DrawList list) => _list = list;

    /// <summary>A plain white picture, for shields, bars and lines.</summary>
    public static Picture Blank { get; } = new("blank", new Page(4, 4, null, [.. Enumerable.Repeat(byte.MaxValue, 64)]), new Rect(1, 1, 3, 3), Vector2.One, new Vector2(.5f));

    /// <summary>The window's pixels to one of the visual's units, as it is seen now: letters are made at that size.</summary>
    public float PixelsPerUnit => _list.PixelsPerUnit * Math.Max(_toScreen.X.Length(), _toScreen.Y.Length());

    /// <summary>The visual's units to one of its object's: 1 on a canvas, 62.5 elsewhere.</summary>
    public float UnitsPerObjectUnit { get; private set; }

    /// <summary>Starts as the visual's own; it may change it between pictures.</summary>
    public Look Look { get; set; }

    /// <summary>Set while it draws ink that lies under a whole part: as glass it is clearer than the part, or that would turn dark.</summary>
    internal bool IsUnderPart { get; set; }

    /// <summary>Makes pictures of letters; null where nothing is really shown.</summary>
    public IGlyphs? Glyphs => _list.Glyphs;

    /// <summary>A whole picture with its pivot at the origin of <paramref name="place"/>.</summary>
    public void Draw(Picture picture, in Matrix3x2 place, Color tint) => Draw(picture, Rect.Whole, picture.Bounds, place * _toScreen, tint, tint);

    /// <summary>A part of a picture (0 to 1 from its bottom left) stretched over a rectangle, tinted from top to bottom.</summary>
    public void Draw(Picture picture, Rect part, Rect onto, Color top, Color bottom) => Draw(picture, part, onto, _toScreen, top, bottom);

    /// <summary>Any four corners in order round the quad; two equal ones make a triangle.</summary>
    public void Draw(Picture picture, in Corner a, in Corner b, in Corner c, in Corner d) =>
        Add(new Quad(picture, Look, OnScreen(a), OnScreen(b), OnScreen(c), OnScreen(d)));

    /// <summary>A whole picture stretched over a rectangle. Its borders keep their size, unless the rectangle is too small for them.</summary>
    public void DrawSliced(Picture picture, Rect onto, Color tint)
    {
        if (onto.IsEmpty)
            return;

        var (low, high) = (new Vector2(picture.Borders.Left, picture.Borders.Bottom), new Vector2(picture.Borders.Right, picture.Borders.Top));
        var room = onto.Size / (low + high);

        // Both ways alike, so that round corners stay round.
        var shrink = Math.Min(1, Math.Min(room.X, room.Y));
        ReadOnlySpan<Vector2> parts = [Vector2.Zero, low / picture.Size, Vector2.One - high / picture.Size, Vector2.One];
        ReadOnlySpan<Vector2> places = [onto.Min, onto.Min + low * shrink, onto.Max - high * shrink, onto.Max];

        // Over every unit hangs a bar: it is sliced only where that shows.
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

        // How far from its place a border would lie if the picture were stretched as a whole.
        static Vector2 StrayOf(int border, ReadOnlySpan<Vector2> parts, ReadOnlySpan<Vector2> places) =>
            Vector2.Abs(places[0] + (places[3] - places[0]) * parts[border] - places[border]);
    }

    /// <summary>The nearest place that lies on a whole pixel of the window, if the visual stands upright: letters stay sharp there.</summary>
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

    /// <summary>Another camera begins, with nobody in sight yet.</summary>
    internal void ForgetFigures() => _glass.Forget();

    /// <summary>What is glassy and drawn later won't hide this visual, which reaches from that height to that.</summary>
    internal void KeepInSight(float lowest, float top)
    {
        var feet = Vector2.Transform(new Vector2(0, lowest), _toScreen);
        _glass.Add(feet, Vector2.Distance(feet, Vector2.Transform(new Vector2(0, top), _toScreen)), _toScreen.Translation.Y, _tint.A);
    }

    /// <summary>What this visual draws from now on is scaled about its object; -1 mirrors.</summary>
    internal void Scale(Vector2 scale) => _toScreen = Matrix3x2.CreateScale(scale) * _toScreen;

    /// <summary>This visual's places are places of the world from now on: for what it has left behind there.</summary>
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

    /// <summary>In cells, since only corners have an opacity of their own. Those beside each other make one quad where that looks the same.</summary>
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

        // Whether the opacities between both ends are about what mixing the ends gives.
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

        // The edge of the screen cuts by itself.
        if (_isCut && seen != bounds)
            _list.AddCut(quad, _seen);
        else
            _list.Add(quad);
    }
}
