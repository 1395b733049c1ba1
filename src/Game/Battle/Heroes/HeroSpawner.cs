namespace Lampway;

/// <summary>The heroes of a battle: those on the field, and those who wait to be called.</summary>
public class HeroSpawner : Spawner<HeroSpawner, BaseHero>
{
    readonly List<BaseHero> _out = [];

    /// <summary>All who were handed out, in that order, the fallen too.</summary>
    [Kept] public IReadOnlyList<BaseHero> listActiveHero => _out;

    /// <summary>He comes inactive, for the caller to place, activate and <see cref="BaseHero.InitHero"/>. None if there is no such template.</summary>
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

    /// <summary>The living on the field, in a new list at every call.</summary>
    public List<BaseHero> GetListHeroActive() => _out.FindAll(hero => hero.Exists() && !hero.isDead);

    /// <summary>The keepers on the field who haven't fallen.</summary>
    public int CountStanding()
    {
        var count = 0;
        foreach (var hero in _out)
            count += hero is { isDead: false, IsActive: true } && hero.IsRealHero() ? 1 : 0;
        return count;
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Hero(id);
}
