using SkiaSharp;

namespace Lampway.Desktop.Tests;

/// <summary>Runs the real program without a sound device until it has saved a picture and ended.</summary>
public class SavedPictureTests
{
    readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");

    [SetUp]
    public void NeedDisplay() =>
        Assert.That(!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") != null, "These tests need a display; ./test starts a virtual one");

    [TearDown]
    public void DeletePicture() => File.Delete(_file);

    [TestCase("gallery", 1120, 630, 0)]
    [TestCase("map_1", 1733, 641, 0)]
    [TestCase("map_1", 1120, 1001, 185)]
    public void A_picture_has_the_size_asked_for_and_bars_only_if_it_is_narrow(string scene, int width, int height, int bar)
    {
        Assert.That(Run($"--show {scene} --size {width}x{height}").Code, Is.Zero);

        using var picture = SKBitmap.Decode(_file);
        var rows = picture.Pixels.Chunk(width).ToList();
        var ink = SKColor.Parse(Palette.Of(Startup.Files).Find("ink").ToString());
        Assert.That((picture.Width, picture.Height), Is.EqualTo((width, height)));
        Assert.That(rows[..bar].Concat(rows[^bar..]).SelectMany(row => row).Distinct(), Is.SubsetOf(new[] { ink }));
        Assert.That(rows[bar].Any(pixel => pixel != ink), "The scene should begin right below the bar");
        Assert.That(picture.Pixels.Distinct().Count(), Is.GreaterThan(1000), "The picture is blank");
    }

    [Test]
    public void Each_run_gives_the_same_picture_and_another_moment_another()
    {
        var first = After(.5);
        Assert.That(After(.5).SequenceEqual(first));
        Assert.That(After(1).SequenceEqual(first), Is.False);

        byte[] After(double seconds)
        {
            Assert.That(Run($"--show map_1 --size 1120x630 --after {seconds}").Code, Is.Zero);
            return File.ReadAllBytes(_file);
        }
    }

    [TestCase("--show no_such_thing", 2, "no_such_thing")]
    [TestCase("--show gallery --tap no_such_button", 3, "no_such_button")]
    [TestCase("--show gallery --save /no/such/folder.png", 1, "/no/such/folder.png is not saved")]
    [TestCase("--show gallery", 1, "no display", "DISPLAY", IncludePlatform = "Linux")]
    [TestCase("--show gallery", 1, "OpenGL", "SDL_OPENGL_LIBRARY", "no_such_library", IncludePlatform = "Linux")]
    public void A_failure_is_told_plainly(string line, int code, string message, string? variable = null, string? value = null)
    {
        var ended = Run(line, variable == null ? [] : [(variable, value), ("WAYLAND_DISPLAY", null)]);

        Assert.That(ended.Code, Is.EqualTo(code));
        Assert.That(ended.Errors, Does.Contain(message).And.Not.Contain("   at "));
        Assert.That(_file, Does.Not.Exist);
    }

    (int Code, string Errors) Run(string line, params (string, string?)[] variables)
    {
        using var game = new Running("dotnet", [typeof(Options).Assembly.Location, "--save", _file, .. line.Split()], [("ALSOFT_DRIVERS", "none"), .. variables]);
        var ended = game.End();
        TestContext.Out.Write(ended.Errors);
        return ended;
    }
}
