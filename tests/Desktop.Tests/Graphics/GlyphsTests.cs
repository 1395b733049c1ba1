namespace Lampway.Desktop.Tests;

/// <summary>Tests how texts are drawn, with the real fonts but without a window.</summary>
public class GlyphsTests : WorldTest
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    DrawList _list = null!;
    NotedGlyphs _glyphs = null!;
    Text _label = null!;
    Box _box = null!;

    protected override ContentFiles Files => Startup.Files;

    [SetUp]
    public void MakeLabel()
    {
        _list = new DrawList { Glyphs = _glyphs = new NotedGlyphs() };
        var canvas = new Node("canvas").Add<Canvas>();
        _box = new Node("label", canvas.Node).Add<Box>();
        _box.size = new Vector2(400, 200);
        _label = _box.Node.Add<Text>();
        _label.text = "HH";
        _label.size = 40;
        Tick();
    }

    [TestCase(Align.Centre, true, .5f, .5f, 0, 0)]
    [TestCase(Align.TopLeft, true, 0, 1, -198, 89)]
    [TestCase(Align.Bottom, true, .5f, 0, 0, -89)]
    [TestCase(Align.Right, true, 1, .5f, 198, 0)]
    [TestCase(Align.Left, false, 0, .5f, 2, 0)]
    public void Capitals_lie_where_they_are_aligned(Align align, bool inBox, float shareX, float shareY, float x, float y)
    {
        _label.align = align;
        if (!inBox)
            _label.Node.Remove(_box);

        var ink = InkOf(Draw());

        Assert.That(Vector2.Distance(ink.Min + ink.Size * new Vector2(shareX, shareY), World.Screen.Size / 2 + new Vector2(x, y)), Is.LessThan(1.5f), $"The letters cover {ink}");
    }

    [TestCase(1f, 2f, 2, 1f)]
    [TestCase(.8f, 1f, 1, .8f)]
    [TestCase(.3f, 1f, 2, .6f)]
    public void It_wraps_before_it_shrinks_and_shrinks_no_more_than_it_must(float widths, float heights, int lines, float shrink)
    {
        _label.text = "HHHH HHHH";
        _box.size = new Vector2(_label.PreferredWidth * widths - (heights > 1 ? 1 : 0), _label.PreferredHeight(1000) * heights);

        Assert.That(Draw().DistinctBy(quad => quad.A.Place.Y).Count(), Is.EqualTo(lines));
        Assert.That(_glyphs.Asked.Select(glyph => glyph.Size), Is.All.EqualTo(40 * shrink));
    }

    [TestCase("ỰỴgj", "ẪỂẤỔ")]
    [TestCase("ปู่ฎุ", "ที่นี้ปั้น")]
    public void Stacked_accents_keep_clear_of_the_line_above(string upper, string lower)
    {
        _label.font = Font.Title;
        _label.text = upper;
        var upperCount = Draw().Length;
        _label.text = $"{upper}\n{lower}";
        var quads = Draw();

        Assert.That(InkOf(quads[upperCount..]).Max.Y, Is.LessThanOrEqualTo(InkOf(quads[..upperCount]).Min.Y));
    }

    [TestCase("en", Font.Title, "Đường İşğ Łąż 12", "Calistoga")]
    [TestCase("en", Font.Body, "Đường İşğ Łąż Ёж", "AlegreyaSans")]
    [TestCase("ru", Font.Title, "Ёж No 12", "Alegreya-Black")]
    [TestCase("zh", Font.Body, "灯 x2", "CJKsc")]
    [TestCase("ja", Font.Body, "灯 x2", "CJKjp")]
    [TestCase("th", Font.Title, "ไทย 2!", "Thai Calistoga")]
    [TestCase("en", Font.Title, "Lamp！", "Calistoga CJKsc")]
    [TestCase("en", Font.Body, "a ไทย 한", "AlegreyaSans Thai CJKkr")]
    public void A_text_keeps_to_the_first_face_that_has_its_letters(string language, Font font, string text, string faces)
    {
        _label.font = font;
        _label.text = text;
        _ = _label.PreferredWidth;
        Languages.Use(World, language);
        Draw();

        var used = _glyphs.Asked.Select(glyph => Path.GetFileName(glyph.Face.File)).Distinct();
        Assert.That(used, Is.EqualTo(faces.Split(' ')).Using<string, string>((file, face) => file.Contains(face)));
        Assert.That(_glyphs.Asked.Select(glyph => glyph.Id), Has.None.Zero);
    }

    [Test]
    public void Shadows_and_strokes_lie_below_all_fills_and_take_only_the_opacity_of_its_color()
    {
        _label.text = "H<color=00FF00>H</color>";
        _label.color = Red with { A = .5f };
        _label.lowerColor = Blue;
        _label.strokes = [new Stroke { color = Color.White, width = 2 }, new Stroke { color = Blue, width = 6 }];
        _label.shadow = new Shadow { color = Color.Black };

        var quads = Draw();

        Color[] tops = [Color.Black, Color.Black, Blue, Blue, Color.White, Color.White, Red, Green];
        Assert.That(quads.Select(quad => quad.C.Tint), Is.EqualTo(tops.Select(color => color with { A = .5f })));
        Assert.That(quads[^2..].Select(quad => quad.A.Tint with { A = 1 }), Is.EqualTo(new[] { Blue, Green }));
        Assert.That(InkOf(quads[2..4]).Size.Y - InkOf(quads[6..]).Size.Y, Is.EqualTo(6).Within(1));
    }

    [Test]
    public void Letters_that_are_typed_out_stand_where_they_will_stay()
    {
        _label.text = "Keep <b>the</b> lamp burning all night";
        var whole = Draw();

        _label.ShownLetters = "Keep th".Length;

        Assert.That(Draw(), Is.EqualTo(whole[..6]));
    }

    [TestCase(.75f)]
    [TestCase(1.5f)]
    public void At_rest_each_picture_has_a_clear_rim_and_lies_pixel_on_pixel_and_drawing_makes_no_garbage(float pixelsPerUnit)
    {
        _list.PixelsPerUnit = pixelsPerUnit;
        _box.offset = new Vector2(.3f, .7f);
        _label.text = "Wjf Ẫ ที่ 灯";
        _label.strokes = [new Stroke { width = 4.5f, offset = new Vector2(0, -1.5f) }];

        foreach (var quad in Draw())
        {
            var corner = quad.Bounds.Min * pixelsPerUnit;
            var page = quad.Picture.Page;
            Assert.That(Vector2.Distance(corner, Vector2.Round(corner)), Is.LessThan(.01));
            Assert.That(Vector2.Distance(quad.Bounds.Size * pixelsPerUnit, new Vector2(page.Width, page.Height)), Is.LessThan(.01));
            Assert.That(InkedPixels(page), Is.Not.Empty.And.All.Matches<Vector2>(new Rect(1, 1, page.Width - 2, page.Height - 2).Contains));
        }
        _list.Glyphs = new Glyphs();
        Assert.That(GarbageOf(() => World.Draw(_list)), Is.Zero);
    }

    [Test]
    public void A_label_in_motion_glides_with_few_sets_of_letters_and_is_sharp_again_at_rest()
    {
        for (var frame = 1; frame <= 60; frame++)
        {
            _label.Node.Scale = new Vector2(frame / 60f);
            Draw();
        }
        Assert.That(_glyphs.Asked.DistinctBy(glyph => glyph.Size).Count(), Is.LessThanOrEqualTo(4));

        var start = Draw()[0].A.Place;
        for (var frame = 1; frame <= 10; frame++)
        {
            _box.offset = new Vector2(frame * .3f);
            Assert.That(Vector2.Distance(Draw()[0].A.Place - start, _box.offset), Is.LessThan(.01));
        }

        for (var frame = 0; frame < 10; frame++)
            Draw();
        Assert.That(_glyphs.Asked[^1].Size, Is.EqualTo(40));
    }

    [Test]
    public void Pictures_in_use_are_kept_and_the_others_are_dropped()
    {
        Draw();
        var glyphs = new Glyphs(budgetBytes: 50_000);
        var used = _glyphs.Asked[0];
        var unused = used with { Size = 9 };
        var kept = glyphs.PictureOf(used);
        var dropped = glyphs.PictureOf(unused);

        for (var size = 10; size < 70; size++)
        {
            glyphs.PictureOf(used with { Size = size, Stroke = 1 });
            Assert.That(glyphs.PictureOf(used), Is.SameAs(kept));
        }
        Assert.That(glyphs.PictureOf(unused), Is.Not.SameAs(dropped));
    }

    Quad[] Draw()
    {
        World.Draw(_list);
        return _list.Quads.ToArray();
    }

    /// <summary>Returns the rectangle round all visible pixels of the quads, at one pixel per unit.</summary>
    static Rect InkOf(Quad[] quads)
    {
        var corners = quads.SelectMany(quad => InkedPixels(quad.Picture.Page).Select(pixel => quad.D.Place + new Vector2(pixel.X, -pixel.Y - 1))).ToList();
        return new Rect(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max) + Vector2.One);
    }

    static IEnumerable<Vector2> InkedPixels(Page page) =>
        Enumerable.Range(0, page.Width * page.Height).Where(i => page.Pixels![4 * i + 3] > 0).Select(i => new Vector2(i % page.Width, i / page.Width));

    sealed class NotedGlyphs : IGlyphs
    {
        readonly Glyphs _real = new();

        public List<Glyph> Asked { get; } = [];

        public Picture? PictureOf(in Glyph glyph)
        {
            Asked.Add(glyph);
            return _real.PictureOf(glyph);
        }
    }
}
