namespace Lampway.Desktop.Tests;

public class RendererTests : WorldTest
{
    /// <summary>All in one test, because a process can open only one window. On a Mac only the main thread could, and no test runs there.</summary>
    [Test, Platform(Exclude = "MacOsX")]
    public void A_picture_stands_upright_and_a_glow_adds_its_light()
    {
        uint red = 0xFF0000FF, green = 0xFF00FF00, black = 0xFF000000, white = 0xFFFFFFFF, blue = 0xFF640000;
        var canvas = new Node("canvas").Add<Canvas>();
        Show(new Rect(-200, -200, 200, 200), Look.Normal, 2, red, green, black, white);
        Show(new Rect(-200, -200, 0, 200), Look.Glow, 1, blue);
        Tick();

        using var window = new Window(64, 64, waitsForDisplay: false);
        using var renderer = new Renderer(window.Device);
        var pixels = renderer.Pixels(World, 1280, 720);

        Assert.That(new[] { At(-150, -150), At(150, -150), At(-150, 150), At(150, 150) }, Is.EqualTo(new[] { red | blue, green, blue, white }));

        uint At(int right, int down) => BitConverter.ToUInt32(pixels, 4 * ((360 + down) * 1280 + 640 + right));

        void Show(Rect area, Look look, int width, params uint[] colours)
        {
            var page = new Page(width, colours.Length / width, null, [.. colours.SelectMany(BitConverter.GetBytes)]);
            var box = new Node("shown", canvas.Node).Add<Box>();
            (box.size, box.offset) = (area.Size, area.Centre);
            var image = box.Node.Add<Image>();
            image.look = look;
            image.picture = new Picture("", page, new Rect(0, 0, page.Width, page.Height), area.Size, default);
        }
    }
}
