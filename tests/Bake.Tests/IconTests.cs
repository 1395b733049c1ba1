using Bake.Icon;
using SkiaSharp;

namespace Bake.Tests;

public class IconTests
{
    [TestCase("Icon.bmp", 64)]
    [TestCase("Icon.ico", 256)]
    public void The_program_bears_the_icon_that_is_drawn_for_it(string name, int side)
    {
        var files = ContentFiles.OfProject();
        using var borne = SKBitmap.Decode(Path.Combine(files.OnDisk("")!, "..", "src", "Desktop", "Window", name));
        using var drawn = SKBitmap.Decode(ProgramIcon.Encode(files, Path.GetExtension(name)));
        Assert.That((borne.Width, drawn.Width), Is.EqualTo((side, side)));

        // Not equal, because another processor may round differently.
        var difference = borne.Pixels.Zip(drawn.Pixels, (a, b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue) + Math.Abs(a.Alpha - b.Alpha));
        Assert.That(difference.Average(), Is.LessThan(.1), $"Paint it again: see {ProgramIcon.Source}");
    }
}
