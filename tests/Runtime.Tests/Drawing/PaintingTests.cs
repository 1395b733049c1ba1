/*
 * Checks the places, cuts and batches that World.Draw writes into the list. Places are in screen
 * units with y upwards; the camera looks at (640, 360), and at the default zoom a world unit is
 * 62.5 of them. The tests set up one or a few visuals, draw, and compare bounds, areas or batches
 * with numbers worked out by hand. Letter serves as a visual that fails halfway.
 */
namespace Runtime.Tests;

public class PaintingTests : DrawingTest
{
    [Test]
    public void A_sprite_is_seen_where_the_camera_says_at_the_size_of_its_zoom()
    {
        Camera.Node.Position = new Vector3(3, 1, 0);
        // 360 / 2.88 = 125 units per world unit, twice the default. The sprite is one world unit
        // right of the camera, so its middle is at 640 + 125 = 765. It is 100 * 2 = 200 wide and,
        // with the scale of .5, 100 high. Its z of 7 has no effect on the size.
        Camera.halfHeight = 2.88f;
        var sprite = AddSprite("");
        sprite.Node.Position = new Vector3(4, 1, 7);
        sprite.Node.Scale = new Vector2(1, .5f);

        AssertCovers(Drawn().Single().Bounds, 665, 310, 865, 410);
        Assert.That(Vector3.Distance(Camera.ToWorld(new Vector2(765, 360), 7), sprite.Node.Position), Is.LessThan(1e-4));
    }

    [Test]
    public void What_stands_aside_is_drawn_there_with_all_below_it_also_as_to_who_is_in_front()
    {
        AddSprite("other", z: -.5f);
        var unit = new Node("unit");
        AddSprite("unit", unit);
        // The shift of 1 moves the middle to 640 + 62.5 = 702.5, and the depth of -1 brings the
        // unit in front of the other at -.5. Only the drawing is shifted: the node's own position
        // must stay as it was.
        unit.Add<Aside>().by = new(1, 0, -1);

        var quads = Drawn();
        Assert.That(quads[^1].Picture.Name, Is.EqualTo("unit"));
        AssertCovers(quads[^1].Bounds, 652.5f, 310, 752.5f, 410);
        Assert.That(unit.WorldPosition, Is.EqualTo(Vector3.Zero));
    }

    [Test]
    public void A_flipped_sprite_turns_over_its_pivot()
    {
        var sprite = AddSprite("");
        // Unflipped it would reach from 630 to 730. Turned over the pivot at 640, the picture's
        // left edge lies at 640 + 10 = 650 and its right edge at 550.
        sprite.picture = new Picture("", Page, Rect.Whole, new Vector2(100), pivot: new Vector2(10, 0));
        sprite.flipX = true;

        var quad = Drawn().Single();
        AssertCovers(quad.Bounds, 550, 360, 650, 460);
        Assert.That((quad.A.Part, quad.A.Place.X), Is.EqualTo((Vector2.Zero, 650f)));
    }

    /// <summary>
    /// Two borders of 20 need 40. A width of 20 is half of that, so the corners shrink to 10 in
    /// both directions and the middle column vanishes, which leaves 6 slices.
    /// </summary>
    [TestCase(250, 125, 9, 20)]
    [TestCase(20, 125, 6, 10)]
    public void Borders_keep_their_size_while_there_is_room(float width, float height, int slices, float corner)
    {
        var sprite = AddSprite("");
        sprite.picture = Square(borders: new Borders(20, 20, 20, 20));
        sprite.size = new Vector2(width, height) / Screen.UnitsPerWorldUnit;

        // Slices without an area are not counted. The first one is the lower left corner, and it
        // shows the same fifth of the picture, 20 of 100, even when it is shrunk.
        var quads = Drawn().Where(quad => Area(quad) > .01).ToList();
        var left = 640 - width / 2;
        var bottom = 360 - height / 2;
        Assert.That(quads, Has.Count.EqualTo(slices));
        Assert.That(quads.Sum(Area), Is.EqualTo(width * height).Within(1));
        AssertCovers(quads[0].Bounds, left, bottom, left + corner, bottom + corner);
        Assert.That(quads[0].C.Part, Is.EqualTo(new Vector2(.2f)));
    }

    [Test]
    public void What_is_off_clear_or_out_of_sight_is_left_out_and_the_rest_is_batched_by_page_and_look()
    {
        AddSprite("inactive").Node.Active = false;
        AddSprite("disabled").enabled = false;
        AddSprite("clear").color = Color.Clear;
        // 11.1 * 62.5 = 693.75, so the left edge is 643.75 from the middle, just past the screen's
        // half width of 640. At 11 it is 637.5, and a strip of 2.5 units is still seen.
        AddSprite("outside").Node.Position = new Vector3(11.1f, 0, 0);
        AddSprite("edge").Node.Position = new Vector3(11, 0, 0);
        AddSprite("middle");
        AddSprite("grey").look = Look.Grey;

        Assert.That(BackToFront(), Is.EqualTo("edge middle grey"));
        Assert.That(List.Batches.ToArray(), Is.EqualTo(new Batch[] { new(Page, Look.Normal, 0, 2), new(Page, Look.Grey, 2, 1) }));
    }

    /// <summary>
    /// Scale times pixels per unit tells how far the page shrinks. Exactly .5 needs no halving;
    /// .375 needs one, which leaves .75. At .01 six would be needed, but it stops at two. The turn
    /// by 30 degrees must not change this.
    /// </summary>
    [TestCase(.5f, 1, 0)]
    [TestCase(.5f, .75f, 1)]
    [TestCase(.25f, 3, 0)]
    [TestCase(.01f, 1, 2)]
    public void A_page_is_halved_only_where_it_would_shrink_to_less_than_half(float scale, float pixelsPerUnit, int halvings)
    {
        var sprite = AddSprite("");
        sprite.Node.Scale = new Vector2(scale);
        sprite.Node.Angle = 30;
        List.PixelsPerUnit = pixelsPerUnit;

        Drawn();
        Assert.That(List.Batches[0].Halvings, Is.EqualTo(halvings));
    }

    // If the picture is turned, four equal triangles of the area stay empty.
    [TestCase(0, 80 * 80)]
    [TestCase(30, 6300.5f)]
    [TestCase(45, 6227.4f)]
    public void A_scroll_area_cuts_without_moving_the_picture(float angle, float areaLeft)
    {
        // At 45 degrees a corner of the area is 56.57 from the middle and sticks out 6.57 beyond
        // the picture's edge at 50. Each empty triangle is 6.57 * 6.57 = 43.15, and 6400 - 4 *
        // 43.15 = 6227.4.
        var window = new Node("window", new Node("canvas").Add<Canvas>().Node);
        window.Add<Box>().size = new Vector2(80);
        window.Add<ScrollArea>();
        var sprite = AddSprite("", window);
        sprite.Node.Angle = angle;

        var quads = Drawn();
        Assert.That(quads.Sum(Area), Is.EqualTo(areaLeft).Within(1));
        // A corner made by the cut must show the point of the picture that was there before, so
        // its part, counted from the pivot, has to match its place in the sprite.
        foreach (var corner in quads.SelectMany(quad => new[] { quad.A, quad.B, quad.C, quad.D }))
            Assert.That(Vector2.Distance(sprite.Node.ToLocal(corner.Place), corner.Part * 100 - new Vector2(50)), Is.LessThan(.01));
    }

    [Test]
    public void Snapped_places_lie_on_pixels_and_a_visual_that_throws_spares_the_others()
    {
        new Node("letter") { Position = new Vector3(.123f, .456f, 0), Scale = new Vector2(2) }.Add<Letter>();
        AddSprite("later");
        List.PixelsPerUnit = 1.5f;

        var quads = Drawn();
        // Rounding to whole pixels and back must not move the corner. Three pixels at 1.5 per unit
        // are 2 units, whatever the node's scale.
        var corner = Vector2.Round(quads[0].A.Place * 1.5f) / 1.5f;
        AssertCovers(quads[0].Bounds, corner.X, corner.Y, corner.X + 2, corner.Y + 2);
        // What the letter drew before it threw stays in the list, and the later sprite follows.
        Assert.That(quads, Has.Length.EqualTo(2));
        ExpectReport("letter (Letter)", "out of ink");
    }

    [Test]
    public void A_line_counts_in_its_objects_units()
    {
        // The middle is at 640 + 2 * 62.5 = 765 and the width .4 * 62.5 = 25. The ends lie 125
        // below and above 360.
        var line = new Node("line") { Position = new Vector3(2, 0, 0) }.Add<Line>();
        line.from = new Vector2(0, -2);
        line.to = new Vector2(0, 2);
        line.width = .4f;
        line.picture = Square();

        AssertCovers(Drawn().Single().Bounds, 752.5f, 235, 777.5f, 485);
    }

    [Test]
    public void A_trail_reaches_back_its_seconds_and_is_gone_after_a_pool()
    {
        var trail = new Node("arrow").Add<Trail>();
        // The arrow flies 4 world units a second, or 250 screen units, and ends at 890. The tail
        // is .21 * 250 = 52.5 behind it, at 837.5. As .21 seconds are 12.6 frames, the tail has to
        // end between two remembered places.
        trail.seconds = .21f;
        trail.picture = Square();
        for (var i = 1; i <= 60; i++)
        {
            trail.Node.Position = new Vector3(i * Frame * 4, 0, 0);
            Tick();
            Drawn();
        }
        Assert.That(new[] { Drawn()[0].Bounds.Min.X, Drawn()[^1].Bounds.Max.X }, Is.EqualTo(new[] { 837.5f, 890 }).Within(.1));

        // Switching off and on is what a pool does. Old places that were kept would draw a streak
        // from there to the new position.
        trail.Node.Active = false;
        trail.Node.Active = true;
        trail.Node.Position = Vector3.Zero;
        Assert.That(Drawn(), Is.Empty);
    }

    /// <summary>
    /// Half the cross product of the diagonals. This also holds for turned quads, whose bounds
    /// would be too large.
    /// </summary>
    static float Area(Quad quad)
    {
        var one = quad.C.Place - quad.A.Place;
        var other = quad.D.Place - quad.B.Place;
        return Math.Abs(one.X * other.Y - one.Y * other.X) / 2;
    }

    /// <summary>A visual of three by three pixels, which throws after drawing them.</summary>
    sealed class Letter : Visual
    {
        protected override void Draw(Painter painter)
        {
            var corner = painter.Snap(Vector2.Zero);
            painter.Draw(Painter.Blank, Rect.Whole, new Rect(corner, corner + new Vector2(3 / painter.PixelsPerUnit)), Color.White, Color.White);
            throw new InvalidOperationException("out of ink");
        }
    }
}
