namespace Lampway.Tests;

/// <summary>A world with the game's own content, and a player for it.</summary>
public abstract class GameTest : WorldTest
{
    protected Player Player => new(World);

    protected override ContentFiles Files => Startup.Files;

    protected override World NewWorld(ContentFiles files) => Startup.NewWorld(Host, SettingsStore.InMemory(), seed: 1);

    /// <summary>Draws all that is shown, and fails if a text doesn't fit its box or lacks a letter.</summary>
    protected void Look()
    {
        World.Draw(new DrawList());
        List<Text> texts = [];
        foreach (var root in World.Roots)
        {
            root.GetAll(texts);
            Assert.That(texts.Where(text => text.Overflows || text.HasMissingLetters).Select(text => $"{text}: {text.text}"), Is.Empty);
        }
    }
}
