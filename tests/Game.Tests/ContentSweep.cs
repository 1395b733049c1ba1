/*
 * Sweeps the content files, so that a new template is tested without a change here. Templates
 * collects the names, and one test shows each template, puts it to sleep and wakes it. The other
 * tests use the content checker: the files as they are must yield no mistakes, and a file spoilt
 * on purpose must yield the expected one.
 */
namespace Lampway.Tests;

/// <summary>Checks every template of the game, including future ones.</summary>
public class ContentSweep : GameTest
{
    static IReadOnlyList<string> Templates()
    {
        // NUnit asks for the cases before a test has set up its World, so a short-lived one is
        // made and disposed here.
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 1);

        // Left out: screens and popups, which SceneSweep checks, and the prologue's story scenes, which need its battle and have their own tests.
        return [.. world.Content.TemplateNames.Where(name => world.Content.Has<Node>(name) && !world.Content.Has<SceneRoot>(name)
            && !world.Content.Has<PrologueScene>(name) && name != SceneNameConstants.ROOT_SCENE)];
    }

    [Test, Category("Content")]
    public void No_file_has_a_mistake() => Assert.That(string.Join('\n', World.Content.Mistakes()), Is.Empty);

    [TestCase("Enemies/enemy_5", "\"attack_melee\"", "\"attack_mele\"", "no clip 'attack_mele'; did you mean 'attack_melee'?")]
    [TestCase("Enemies/enemy_5", "\"attack_range\"", "\"idle\"", "the clip 'idle' has no event 'attack_range'")]
    [TestCase("Soldiers/soldier_4", "attack_melee_2", "skill_2", "the clip 'skill_2' has no event 'attack_melee'")]
    public void A_blow_that_would_never_land_is_named(string template, string clip, string misspelt, string told)
    {
        var path = $"objects/{template}.xml";
        // If the searched text is not in the file, Replace changes nothing, and the test then
        // fails for want of a mistake.
        UseFiles((path, Files.Read(path)!.Replace(clip, misspelt)));

        Assert.That(World.Content.Mistakes(template), Has.Some.StartsWith(path).And.Some.Contains(told));
    }

    [TestCaseSource(nameof(Templates))]
    public void Is_shown_sleeps_and_comes_back(string template)
    {
        Assert.That(Showroom.Show(World, template), Is.Null);
        Player.Step(1);
        Look();

        var root = World.Roots[0];
        root.Active = false;
        Tick();
        root.Active = true;
        Player.Step(1);
        Look();
    }
}
