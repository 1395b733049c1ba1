using System.Xml.Linq;
using Bake.Art;
using SkiaSharp;

namespace Bake.Tests;

public class PictureTests : ArtTest
{
    static readonly SourceLine Anywhere = new("test", 1, []);

    [Test]
    public void Packed_pictures_come_back_whole_and_apart_though_they_need_several_pages()
    {
        var writer = new PageWriter(Anywhere);
        var blocks = Enumerable.Range(1, 40).Select(i => (Name: $"block{i}", Area: SKRect.Create(-i, -7, 17 * i, 801 - 13 * i), Red: (byte)i)).ToList();
        foreach (var (name, area, red) in blocks)
        {
            using var paint = new SKPaint { Color = new SKColor(red, 0, 0) };
            writer.Add(name, Cutout.Paint(SKRect.Inflate(area, 9, 9), 1, canvas => canvas.DrawRect(area, paint)), density: 1);
        }

        writer.Write(new Output(Folder), "blocks");

        var pictures = Picture.All(Files);
        var pages = pictures.Values.Select(picture => picture.Page).Distinct().ToDictionary(page => page, Open);
        Assert.That(pages, Has.Count.GreaterThan(1));
        Assert.That(pages.Values.SelectMany(page => new[] { page.Width, page.Height }), Has.All.Matches<int>(side => side <= 2048 && side % 4 == 0));
        foreach (var (name, area, red) in blocks)
        {
            var picture = pictures[name];
            var page = pages[pictures[name].Page];
            Assert.That(picture.Bounds, Is.EqualTo(new Rect(area.Left, -area.Bottom, area.Right, -area.Top)));
            Assert.That(Frame(page, picture.Area, outBy: 0), Is.EqualTo(new[] { new SKColor(red, 0, 0) }), name);
            Assert.That(Frame(page, picture.Area, outBy: 4).Select(color => color.Alpha), Has.All.Zero, name);
        }
    }

    [Test]
    public void A_form_is_outlined_and_lit_from_above_while_a_glow_is_left_as_drawn()
    {
        const string svg = """<svg><g id="lamp"><circle r="20" fill="$cloth"/><circle class="glow front" cx="50" r="9" fill="$cloth"/></g></svg>""";
        var lamp = PartLibrary.Of(Files).With(svg, "test", 1).Get("lamp", Anywhere);
        var cloth = new SKColor(0x2F, 0x6F, 0xC4);

        var (edge, fill) = lamp.Light(Palette.Of(Files), pixelsPerUnit: 1);

        Assert.That(At(edge, 0, 22), Is.EqualTo(new SKColor(0x24, 0x16, 0x33)));
        Assert.That(new[] { At(fill, 0, 18).Green, cloth.Green - 20, cloth.Green + 20, At(fill, 0, -19).Green }, Is.Ordered);
        Assert.That((At(fill, 50, 7), At(edge, 50, 7).Alpha), Is.EqualTo((cloth, 0)));
        Assert.That(lamp.Without("front").Light(Palette.Of(Files), 1).Fill.Width, Is.LessThan(60));

        static SKColor At(Cutout cutout, int x, int y) => SKBitmap.FromImage(cutout.Image).GetPixel((int)cutout.Pivot.X + x, (int)cutout.Pivot.Y + y);
    }

    [TestCase("stretch", 0)]
    [TestCase("stretch joined", 1)]
    public void A_nine_slice_stretches_at_its_pivot(string options, int hidden)
    {
        BakeAll(Edited(List, "ball : ball", $"ball {options} : ball 3,5"));

        // The ball and its outline reach 24.5 from its middle; half a unit stretches on each side of the pivot.
        Assert.That(Picture.All(Files)["test/ball"].Borders, Is.EqualTo(new Borders(Left: 21 - hidden, Bottom: 29 - hidden, Right: 27 - hidden, Top: 19 - hidden)));
    }

    [Test]
    public void A_map_lies_as_written_and_its_woods_keep_off_road_water_and_spots()
    {
        BakeAll(Files);

        var picture = Picture.All(Files)["maps/test"];
        var ground = Open(picture.Page);
        var trees = Template("Scenery/test").Elements("object")
            .Select(tree => new Vector3((float)tree.Attribute("x")!, (float)tree.Attribute("y")!, (float)tree.Attribute("z")!)).ToList();
        Assert.That(new[] { GroundAt(0, 2), GroundAt(5.8f, 2) }, Has.All.Matches<SKColor>(color => color.Red > color.Green), "A road should be brown, also in the map's margin");
        Assert.That(GroundAt(-2, -1.8f).Hue, Is.InRange(200, 240), "Water should be blue");
        Assert.That(trees.Count(tree => tree.X > 5), Is.GreaterThan(5), "The margin should be wooded");
        Assert.That(trees, Has.All.Matches<Vector3>(tree => Math.Abs(tree.Z - tree.Y / 10) < .001));
        Assert.That(trees, Has.None.Matches<Vector3>(tree => Math.Abs(tree.X) < 5 && tree.Y is > 1 and < 2.5f), "No tree should stand on the road or hide it");
        Assert.That(trees, Has.None.Matches<Vector3>(tree => tree is { X: > -3 and < -1, Y: > -2.5f and < -1 }), "No tree should stand in the water");
        Assert.That(trees, Has.None.Matches<Vector3>(tree => tree is { X: > 1.3f and < 2.7f, Y: > -1.9f and < -.6f }), "No tree should hide the build spot");

        SKColor GroundAt(float x, float y) => ground.GetPixel((int)(2 * (picture.Pivot.X + x * 62.5f)), (int)(2 * (picture.Pivot.Y - y * 62.5f)));
    }

    [Test]
    public void The_ground_can_be_walked_but_for_water_woods_and_what_stands_there_up_to_the_roofs_and_a_road_crosses_them_all()
    {
        BakeAll(Files.With((Map, """
            biome meadow
            size 12 8
            lane -7,2 7,2
            stream 1 -3,5 -3,-5
            forest 1 3,-1 6,-1 6,-4 3,-4
            prop tree 0,-2,2
            prop barn -1.5,-3.5,2
            """)));

        var area = Template("Scenery/test").Element("WalkArea")!;
        var rims = area.Elements().Select(hole => hole.Attribute("points")!).Prepend(area.Attribute("walkable")!)
            .Select(rim => Curves.Polygon(rim.Value.Split(' ').Select(new SourceLine("", 1, []).Point))).ToList();

        Assert.That(new Vector2[] { new(-5, -2), new(-3, 2), new(1.5f, -2), new(0, -.6f) }.Where(place => !IsOpen(place)), Is.Empty);
        // The second place is on the bridge's rail, the last under the barn's roof.
        Assert.That(new Vector2[] { new(-3, 0), new(-3, 1.43f), new(-3, 3.4f), new(4.5f, -2.5f), new(0, -1.8f), new(-1.5f, -2.2f) }.Where(IsOpen), Is.Empty);

        bool IsOpen(Vector2 place) => rims[0].Contains(place) && !rims.Skip(1).Any(hole => hole.Contains(place));
    }

    [Test]
    public void The_hour_dims_a_map_but_for_its_pools_of_light_and_what_shines()
    {
        BakeAll(Edited(Parts, "class=\"glow\" x=", "class=\"shines\" x=").With((Map, """
            biome meadow
            size 8 6
            margin 0
            hour #404040
            light #FFFFFF 1 2,0
            prop tree -2,0 2,0
            prop sky -2,2
            """)));

        var tints = Template("Scenery/test").Elements("object").Select(prop => Color.FromHex(prop.Element("Sprite")!.Attribute("color")!.Value)!.Value.G);

        Assert.That(tints, Is.EqualTo(new[] { .23f, 1, 1 }).Within(.03f));
    }

    [Test]
    public void A_towers_crew_stands_between_its_layers_as_it_does_in_its_picture()
    {
        BakeAll(Files.With(
            ("art/rigs/pole.rig", "bone head - 0 -100\norder head\nanim idle 1\n  head.x 0:50"),
            ("art/figures/crews/watch.unit", "rig pole\nhead ball"),
            (Towers, "archer-1 : tuft || tuft | @crews/watch 100,-50,-1 | tuft")));

        var look = Template("TowerLooks/archer-1").Elements().ToList();
        var whole = Picture.All(Files)["towers/archer-1"].Bounds;

        Assert.That(look.Select(layer => (string?)layer.Attribute("name")), Is.EqualTo(new[] { null, "crew0", null }));
        Assert.That(look.Select(layer => (float)layer.Attribute("z")!), Is.Ordered.Descending.And.Unique);
        Assert.That(new[] { (float)look[1].Attribute("x")!, (float)look[1].Attribute("y")! }, Is.EqualTo(new[] { 41 / 62.5f, 20.5f / 62.5f }).Within(.001f));
        Assert.That(new[] { whole.Max.X, whole.Max.Y }, Is.EqualTo(new[] { (50 + 24) * .41f, (150 + 24) * .41f }).Within(1), "The picture should reach as far as the crew's head, mirrored and with its outline");
    }

    [Test]
    public void A_painting_fades_its_skies_and_tints_all_but_what_glows()
    {
        BakeAll(Files);

        var view = Open(Picture.All(Files)["paintings/test"].Page);

        Assert.That(At(-50, -30), Is.EqualTo(new[] { 255, 0, 0 }).Within(6));
        Assert.That(At(-50, 0), Is.EqualTo(new[] { 128, 0, 128 }).Within(6));
        Assert.That(At(50, 40), Is.EqualTo(new[] { 0, 255, 0 }).Within(6), "The second sky should have the colour that its line sets, without tint");
        Assert.That(At(50, -6), Is.EqualTo(new[] { 0x2F, 0, 0xC4 }).Within(12), "The tint should take the green from the ball");

        int[] At(int x, int y)
        {
            var color = view.GetPixel(200 + 2 * x, 100 + 2 * y);
            return [color.Red, color.Green, color.Blue];
        }
    }

    XElement Template(string name) => XElement.Parse(Files.Read($"built/objects/{name}.xml")!);

    SKBitmap Open(Page page) => SKBitmap.Decode(Files.OnDisk(page.File!));

    /// <summary>Returns the colours of the outermost pixels of an area, or of the pixels <paramref name="outBy"/> outside it.</summary>
    static IEnumerable<SKColor> Frame(SKBitmap page, Rect area, int outBy)
    {
        var left = (int)area.Min.X - outBy;
        var top = (int)area.Min.Y - outBy;
        var right = (int)area.Max.X - 1 + outBy;
        var bottom = (int)area.Max.Y - 1 + outBy;
        return Enumerable.Range(left, right - left + 1).SelectMany(x => new[] { page.GetPixel(x, top), page.GetPixel(x, bottom) })
            .Concat(Enumerable.Range(top, bottom - top + 1).SelectMany(y => new[] { page.GetPixel(left, y), page.GetPixel(right, y) }))
            .Distinct();
    }
}
