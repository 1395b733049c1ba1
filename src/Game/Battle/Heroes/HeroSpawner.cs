namespace Lampway;

/// <summary>The pool of a battle's heroes: those on the field, and those who can still be called.</summary>
public class HeroSpawner : Spawner<HeroSpawner, BaseHero>
{
    readonly List<BaseHero> _out = [];

    /// <summary>All heroes taken from the pool, in that order, also the dead.</summary>
    [Kept] public IReadOnlyList<BaseHero> listActiveHero => _out;

    /// <summary>Takes an inactive hero, or null without a template. The caller must place and activate him, and call <see cref="BaseHero.InitHero"/>.</summary>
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

    /// <summary>How many living heroes are on the field. Those who are only summoned don't count.</summary>
    public int CountStanding()
    {
        var count = 0;
        foreach (var hero in _out)
            count += hero is { isDead: false, IsActive: true } && hero.IsRealHero() ? 1 : 0;
        return count;
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Hero(id);
}
