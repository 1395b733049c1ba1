namespace Lampway;

/// <summary>A battle's pool of heroes. Also lists those who are on the field.</summary>
public class HeroSpawner : Spawner<HeroSpawner, BaseHero>
{
    readonly List<BaseHero> _out = [];

    /// <summary>All heroes on the field, including the dead, in the order in which they came.</summary>
    [Kept] public IReadOnlyList<BaseHero> listActiveHero => _out;

    /// <summary>Takes a hero from the pool; null if he has no template. To let him fight, place and activate him, and then call InitHero.</summary>
    public BaseHero? GetHero(int id)
    {
        if (Get(id) is not { } hero)
            return null;

        hero.Node.Active = false;
        _out.Add(hero);
        return hero;
    }

    public void PreloadHero(int heroId) => PushHero(GetHero(heroId));

    public void PushHero(BaseHero? hero)
    {
        if (hero == null || !_out.Remove(hero))
            return;

        Push(hero);
        hero.isDead = false;
        hero.SetVisible(true);
    }

    /// <summary>The living heroes, in a new list.</summary>
    public List<BaseHero> GetListHeroActive() => _out.FindAll(hero => hero.Exists() && !hero.isDead);

    /// <summary>How many living heroes are on the field. Asura, whom a power-up summons, doesn't count.</summary>
    public int CountStanding()
    {
        var count = 0;
        foreach (var hero in _out)
            count += hero is { isDead: false, IsActive: true } && hero.IsRealHero() ? 1 : 0;
        return count;
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Hero(id);
}
