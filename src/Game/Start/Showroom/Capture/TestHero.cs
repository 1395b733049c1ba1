namespace Lampway;

/// <summary>Shows the hero whose name was typed, plays the typed clip, and lists all clips that the hero has.</summary>
public class TestHero : Component
{
    const string Folder = "heroes/";

    public Puppet hero = null!;
    public TextInput heroName = null!, animationName = null!;
    public Text listAnimations = null!;

    public void OnClickTest()
    {
        var skin = Folder + heroName.text.Trim().ToLowerInvariant();
        hero.Node.Active = Figure.All(World.Content.Files).SelectMany(figure => figure.Skins).Any(it => it.Name == skin);
        listAnimations.Node.Active = hero.Node.Active;
        if (!hero.Node.Active)
            return;

        hero.skin = skin;
        listAnimations.text = string.Join("  ", hero.Clips);
        if (hero.Clips.Contains(animationName.text.Trim()))
            hero.Play(animationName.text.Trim());
    }
}
