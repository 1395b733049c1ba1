namespace Lampway.Tests;

/// <summary>One loop over every name in the table of scenes.</summary>
public class SceneSweep : GameTest
{
    // The first two are up from the start; the main menu and the battle have tests of their own.
    static IEnumerable<string> Opened() =>
        SceneNameConstants.All.Except([SceneNameConstants.ROOT_SCENE, SceneNameConstants.LOADING, SceneNameConstants.MAIN_MENU, SceneNameConstants.GAME_PLAY]);

    [TestCaseSource(nameof(Opened))]
    public void Opens_fits_in_three_languages_closes_and_opens_again(string scene)
    {
        Assert.That(Showroom.Show(World, scene), Is.Null);
        Settle();
        var manager = SceneManager.Instance;
        Assert.That(manager.IsSceneActive(scene), Player.Describe);
        foreach (var language in new[] { LanguageType.de, LanguageType.vi, LanguageType.en })
        {
            BaseUser.Instance.SettingData.Language = language;
            Look();
        }

        manager.Close();
        Settle();
        Assert.That(manager.GetCurrentScreen(), Is.Empty);

        manager.PopUp(scene, Showroom.SampleFor(scene));
        Settle();
        Assert.That(manager.IsSceneActive(scene), Player.Describe);
    }

    /// <summary>A new scene's file takes its name off the list.</summary>
    [Test]
    public void The_list_of_scenes_that_are_not_built_is_true()
    {
        var listed = File.ReadAllLines(Path.Combine(Files.OnDisk("")!, "..", "docs", "not-built.md")).Where(line => line.StartsWith("- ")).Select(line => line[2..]);

        Assert.That(SceneNameConstants.All.Where(SceneApplication.IsNotBuilt), Is.EquivalentTo(listed));
    }
}
