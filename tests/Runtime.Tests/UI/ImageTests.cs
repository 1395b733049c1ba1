namespace Runtime.Tests;

public class ImageTests : WidgetTest
{
    static Picture NewPicture(float width, float height, float border = 0) =>
        new("picture", new Page(64, 64, null), new Rect(0, 0, width, height), new Vector2(width, height), Vector2.Zero,
            new Borders(border, border, border, border));

    static Rect FromMiddle(Rect bounds) => new(Rounded(bounds.Min - Middle), Rounded(bounds.Max - Middle));

    [TestCase(FillFrom.Left, -50, -50, -25, 50)]
    [TestCase(FillFrom.Right, 25, -50, 50, 50)]
    [TestCase(FillFrom.Bottom, -50, -50, 50, -25)]
    [TestCase(FillFrom.Top, -50, 25, 50, 50)]
    [TestCase(FillFrom.Clockwise, 0, 0, 50, 50)]
    [TestCase(FillFrom.Anticlockwise, -50, 0, 0, 50)]
    public void A_quarter_filled_image_shows_that_quarter_of_its_picture(FillFrom from, float left, float bottom, float right, float top)
    {
        var image = NewPlate("bar", 100, 100);
        image.picture = NewPicture(10, 10);
        image.fill = .25f;
        image.fillFrom = from;

        var corners = Drawn().SelectMany(quad => new[] { quad.A, quad.B, quad.C, quad.D }).ToList();

        var places = corners.ConvertAll(corner => corner.Place);
        Assert.That(FromMiddle(new Rect(places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max))), Is.EqualTo(new Rect(left, bottom, right, top)));
        Assert.That(corners.Select(corner => Rounded(corner.Part * 100 - new Vector2(50))), Is.EqualTo(places.Select(place => Rounded(place - Middle))));
    }

    [TestCase(.5f, -8, -10, 0, 10)]
    [TestCase(.04f, -96, -5, -92, 5)]
    public void A_sliced_bar_keeps_its_round_end_as_it_shortens(float fill, float left, float bottom, float right, float top)
    {
        var image = NewPlate("bar", 200, 20);
        image.picture = NewPicture(20, 20, border: 8);
        image.fill = fill;

        Assert.That(FromMiddle(Drawn()[^1].Bounds), Is.EqualTo(new Rect(left, bottom, right, top)));
    }

    [Test]
    public void An_icon_keeps_its_shape_and_an_image_without_a_box_has_its_pictures_size()
    {
        var icon = NewPlate("icon", 100, 100);
        icon.picture = NewPicture(20, 10);
        icon.keepsShape = true;
        new Node("bare", Root).Add<Image>().picture = icon.picture;
        NewPlate("empty", 100, 100).plain = false;

        Assert.That(Drawn().Select(quad => FromMiddle(quad.Bounds)), Is.EqualTo([new Rect(-50, -25, 50, 25), new Rect(-10, -5, 10, 5)]));
    }

    [TestCase(200, 50, .25f, 0, .75f, 1)]
    [TestCase(50, 50, 0, .5f, 1, 1)]
    public void A_painting_covers_its_box_and_loses_its_sides_or_its_foot(float width, float height, float left, float bottom, float right, float top)
    {
        var view = NewPlate("view", 100, 50);
        view.picture = NewPicture(width, height);
        view.covers = true;

        var quad = Drawn()[^1];
        Assert.That(FromMiddle(quad.Bounds), Is.EqualTo(new Rect(-50, -25, 50, 25)));
        Assert.That(quad.A.Part, Is.EqualTo(new Vector2(left, bottom)));
        Assert.That(quad.C.Part, Is.EqualTo(new Vector2(right, top)));
    }

    [Test]
    public void A_button_shows_its_states_and_leaves_the_image_as_set()
    {
        var button = NewButton("ok");
        var image = button.Node.Get<Image>()!;
        var own = NewPicture(8, 8);
        var face = NewBox("face", 10, 10, button.Node);
        image.picture = own;
        button.hoverPicture = NewPicture(8, 8);
        button.face = face.Node;
        (Picture, string, float) Look() => (Drawn()[0].Picture, Drawn()[0].A.Tint.ToString(), face.offset.Y);

        MoveTo();
        Assert.That(Look(), Is.EqualTo((button.hoverPicture, "#FFFFFF", 0f)));
        Press();
        Assert.That(Look(), Is.EqualTo((own, button.pressedColor.ToString(), -3f)));
        MoveTo(x: 200);
        Assert.That(Look(), Is.EqualTo((own, "#FFFFFF", 0f)));
        MoveTo();
        button.interactable = false;
        Assert.That(Look(), Is.EqualTo((own, button.disabledColor.ToString(), 0f)));
        Assert.That((image.picture, image.color), Is.EqualTo((own, Color.White)));
    }
}
