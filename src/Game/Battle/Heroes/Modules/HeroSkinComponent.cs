namespace Lampway;

/// <summary>Shows a hero in one of his outfits.</summary>
public class HeroSkinComponent : Component
{
    public Puppet figure = null!;

    /// <summary>The figure's skins, by the id of the outfit.</summary>
    public List<string> skins = [];

    public int Id { get; private set; }

    /// <summary>Changes the outfit. If the hero has none with that id, he wears the first.</summary>
    public void SetId(int id)
    {
        Id = (uint)id < skins.Count ? id : 0;
        figure.skin = skins[Id];
    }

    protected override IEnumerable<string> Mistakes() => skins.Count == 0 ? ["skins must name at least one skin"] : [];
}
