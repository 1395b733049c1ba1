namespace Lampway;

/// <summary>Every feast lends the player a hero, who leads his team there at a level of his own.</summary>
public static class FeastGuest
{
    /// <summary>Of the lent heroes: his.</summary>
    public const int Row = 1;

    /// <summary><see cref="HeroType.None"/> where nobody is lent.</summary>
    public static HeroType Of(GameMode mode) => mode switch
    {
        GameMode.HALLOWEEN => HeroType.Zizez,
        GameMode.CHRISTMAS or GameMode.NEWYEAR => HeroType.Melaena,
        _ => HeroType.None,
    };

    public static bool Is(int heroId, GameMode mode) => heroId == (int)Of(mode) && heroId != (int)HeroType.None;

    /// <summary>The level at which that hero fights there.</summary>
    public static int LevelOf(HeroItem hero, GameMode mode) =>
        Is(hero.Id, mode) && BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, Row) is { } lent ? lent.HeroLevel : hero.Level;
}
