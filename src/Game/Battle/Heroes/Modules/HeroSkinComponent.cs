namespace Lampway;

/// <summary>Dresses a hero in one of his outfits.</summary>
public class HeroSkinComponent : Component
{
    public Puppet figure = null!;

    /// <summary>By the outfit's id.</summary>
    public List<string> skins = [];

    public int Id { get; private set; }

    /// <summary>For an outfit that he hasn't, he wears the first.</summary>
    public void SetId(int id)
    {
        Id = (uint)id < skins.Count ? id : 0;
        figure.skin = skins[Id];
    }

    protected override IEnumerable<string> Mistakes() => skins.Count == 0 ? ["it names no skins"] : [];
}
