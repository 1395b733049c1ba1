/*
 * Draws a doll and a wall with Glassy on it, and reads the transparency from the tint of the
 * wall's corners. The set-up puts the doll a little behind the wall; the tests then move or change
 * it and draw again. The wall stands on the middle of the screen, (640, 360), and reaches from x
 * 590 to 690.
 */
namespace Runtime.Tests;

/// <summary>Tests how a wall in front of a figure becomes transparent. The figure is 45 screen units high, the wall 100.</summary>
public class GlassTests : DrawingTest
{
    Puppet _doll = null!;
    Sprite _wall = null!;

    /// <summary>
    /// The skin "doll" leads to the unit file, which names the rig, and the last file places the
    /// picture on its page. The names have to agree.
    /// </summary>
    protected override ContentFiles Files => base.Files.With(
        ("art/rigs/post.rig", "bone body - 0 0\norder body\nanim idle 1 loop"),
        ("art/figures/doll.unit", "rig post\nbody post"),
        ("built/pictures/doll.page", "doll.png 128 128\nfigures/doll/post.fill 0 0 125 125 1 62 125"));

    [SetUp]
    public void PutTheDollBehindTheWall()
    {
        _doll = new Node("doll").Add<Puppet>();
        _doll.skin = "doll";
        _doll.staysInSight = true;
        _doll.Node.Position = new Vector3(0, .2f, .02f);
        _wall = AddSprite("wall");
        _wall.picture = new Picture("wall", Page, Rect.Whole, new Vector2(100), pivot: new Vector2(50, 0));
        _wall.Node.Add<Glassy>();
    }

    [Test]
    public void A_wall_is_clear_only_where_it_hides_somebody_and_nothing_is_drawn_twice()
    {
        var quads = Drawn();
        // The doll lies farther back and is the first quad; the others are pieces of the wall.
        // Their areas add up to the whole wall, so a gap or an overlap would show.
        var corners = quads.Skip(1).SelectMany(quad => new[] { quad.A, quad.B, quad.C, quad.D }).ToList();

        Assert.That(quads.Count(quad => quad.Picture.Name != "wall"), Is.EqualTo(1));
        Assert.That(quads.Skip(1).Sum(quad => quad.Bounds.Size.X * quad.Bounds.Size.Y), Is.EqualTo(100 * 100).Within(1));
        Assert.That(corners.Min(corner => corner.Tint.A), Is.EqualTo(.25f).Within(.01));
        Assert.That(corners.Where(corner => Math.Abs(corner.Place.X - 640) > 30).Select(corner => corner.Tint.A), Is.All.EqualTo(1));
    }

    [TestCase("in front")]
    [TestCase("beside")]
    [TestCase("clear")]
    [TestCase("a bystander")]
    public void It_stays_whole_for_one_who_is(string where)
    {
        switch (where)
        {
            case "in front": _doll.Node.Position = new Vector3(0, -.2f, -.02f); break;
            // Two world units are 125 screen units, well beyond the wall's half width of 50.
            case "beside": _doll.Node.Position += new Vector3(2, 0, 0); break;
            case "clear": _doll.color = Color.Clear; break;
            case "a bystander": _doll.staysInSight = false; break;
        }

        Assert.That(Drawn().Where(quad => quad.Picture.Name == "wall").SelectMany(quad => new[] { quad.A.Tint.A, quad.C.Tint.A }), Is.All.EqualTo(1));
    }

    [Test]
    public void Whoever_steps_behind_it_is_revealed_little_by_little()
    {
        var clearest = new List<float>();
        for (var y = 0f; y <= .2f; y += .02f)
        {
            // The depth stays above 0, so the doll is behind the wall from the first step on,
            // where the wall must still be whole. From one step to the next it may lose at most .2
            // of its alpha and regain at most .05.
            _doll.Node.Position = new Vector3(0, y, y / 10 + .001f);
            clearest.Add(Drawn().Where(quad => quad.Picture.Name == "wall").Min(quad => Math.Min(quad.A.Tint.A, quad.C.Tint.A)));
        }

        Assert.That(clearest[0], Is.EqualTo(1));
        Assert.That(clearest.Zip(clearest.Skip(1), (before, after) => before - after), Is.All.InRange(-.05f, .2f));
    }
}
