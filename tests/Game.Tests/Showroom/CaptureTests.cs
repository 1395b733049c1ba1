/*
 * Tries out the capture scene, where effects are filmed as series of pictures and heroes play
 * single clips. Each test gets a temporary folder as the host's data folder, opens the scene and
 * works its buttons, and the folder is deleted after the world is disposed of. Pictures are
 * counted by the requests to save them that the host has noted, while folder names are also
 * checked on disk.
 */
namespace Lampway.Tests;

public class CaptureTests : GameTest
{
    /// <summary>
    /// Kept apart from Host.DataFolder, because one test sets that to null and the folder must
    /// still be found for deletion.
    /// </summary>
    string _folder = "";

    ScreenShotMovie Movie => Player.Find<ScreenShotMovie>();
    /// <summary>
    /// Holds the requests of all recordings since the test began, not just of the latest.
    /// </summary>
    List<string> Pictures => [.. Host.Requests.Where(it => it.StartsWith("SavePicture"))];

    [SetUp]
    public void OpenStudio()
    {
        Host.DataFolder = _folder = Directory.CreateTempSubdirectory("lampway").FullName;
        StartServices();
        SceneManager.Instance.Screen(SceneNameConstants.CaptureScene);
        Settle();
    }

    [TearDown]
    public void DeleteFolder()
    {
        World.Dispose();   // otherwise it may still be writing there
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Records a film: each tick lasts as long as one of its pictures, and is drawn.</summary>
    void Record(string button)
    {
        Player.Screen.Tap(button);
        // Ends with the recording, or after 100 ticks should it never finish. If none has started,
        // no tick is made at all.
        for (var i = 0; i < 100 && Movie.isRunning; i++)
        {
            // At 25 pictures a second, for instance, a tick lasts 0.04 seconds. The rate is read
            // at each tick because it is set only during a recording and is 0 afterwards.
            World.Step(1.0 / Host.CaptureFrameRate);
            World.Draw(new DrawList());
        }
    }

    [Test]
    public void Each_recording_is_whole_and_has_a_folder_of_its_own()
    {
        Record("record");
        Record("goOn");

        // Counting distinct requests shows that no picture is missing or overwritten: with 10
        // frames to a film, two films must give 20 different paths.
        Assert.That(Pictures.Distinct().Count(), Is.EqualTo(2 * Movie.framesToCapture));
        // Cutting off the word before the path leaves the folder. The second film of the same
        // effect gets "(1)" added instead of mixing with the first.
        Assert.That(Pictures.Select(it => Path.GetDirectoryName(it["SavePicture ".Length..])).Distinct(),
            Is.EqualTo([Path.Combine(_folder, "Magic explosion"), Path.Combine(_folder, "Magic explosion (1)")]));
        Assert.That((Host.CaptureFrameRate, Player.Sees("record")), Is.EqualTo((0, true)));
    }

    [Test]
    public void Without_the_effects_name_the_next_free_number_is_taken()
    {
        // The plain name and number 1 are taken in advance, so the recording has to go on to
        // number 2.
        Directory.CreateDirectory(Path.Combine(_folder, "ScreenshotFolder"));
        Directory.CreateDirectory(Path.Combine(_folder, "ScreenshotFolder (1)"));
        Movie.isAutoFitFolderName = false;
        Record("record");
        Assert.That(Directory.Exists(Path.Combine(_folder, "ScreenshotFolder (2)")));
    }

    [Test]
    public void A_run_that_keeps_nothing_records_nothing()
    {
        // Without a data folder there is nowhere to save. The button must then ask for no picture
        // and show a toast.
        Host.DataFolder = null;
        Record("record");
        Assert.That((Pictures.Count, Player.Sees("toast/plate")), Is.EqualTo((0, true)));
    }

    [Test]
    public void Leaving_in_the_middle_ends_the_recording()
    {
        Player.Screen.Tap("record");
        Player.Press(Key.Escape);
        Settle();
        // A capture rate left above 0 would outlast the scene, so it has to be back at 0 on the
        // world map.
        Assert.That((Host.CaptureFrameRate, SceneManager.Instance.GetCurrentScreen()), Is.EqualTo((0, SceneNameConstants.WORLD_MAP)));
    }

    [Test]
    public void Every_effect_can_be_put_on_the_stage()
    {
        // The names are copied into a list first, so that showing effects can't disturb the loop
        // over them.
        foreach (var effect in World.Content.TemplateNames.Where(World.Content.Has<BaseEffect>).ToList())
        {
            Movie.effectName.text = effect;
            Player.Screen.Tap("show");
            Player.Step(.1f);
            // Exactly one child each time: the new effect is there and the one before it has been
            // removed.
            Assert.That(Movie.stage.Children, Has.Count.EqualTo(1), effect);
        }
        Assert.That(Host.Reports.Where(it => it.How == Severity.Error), Is.Empty);
    }

    [Test]
    public void A_hero_plays_the_clip_that_is_asked_for_and_lists_all()
    {
        var test = Player.Find<TestHero>();
        test.heroName.text = "Daena";
        test.animationName.text = "die";
        Player.Screen.Tap("test");
        Assert.That(test.hero.Now()!.Clip, Is.EqualTo("die"));
        Assert.That(test.listAnimations.text, Is.EqualTo(string.Join("  ", test.hero.Clips)));
        Look();

        test.heroName.text = "nobody";
        Player.Screen.Tap("test");
        // An unknown name hides the hero, so that the figure shown before isn't taken for the one
        // asked for.
        Assert.That(test.hero.Node.Active, Is.False);
    }
}
