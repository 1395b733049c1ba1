namespace Lampway;

public static partial class ConfigStatics
{
    [Kept] public const int MAX_SKILL_ACTIVE = 1;
    public const int MAX_SKILL_PASSIVE = 3, MAX_SKILL_HERO = 4;
    [Kept] public const int HERO_MAX_LEVEL_SKILL = 5;
    public const int HERO_ID_SKIP = (int)HeroType.Asura;   // Asura, whom only a power-up calls; screens that list the heroes leave him out

    public static IReadOnlyList<int> LIST_HERO_ID_SKIP { get; } = [HERO_ID_SKIP];

    /// <summary>The heroes who are left out where a gift or bundle lets the player choose a hero, or chooses one by chance.</summary>
    public static IReadOnlyList<int> HERO_ID_NOT_BUY { get; } = [(int)HeroType.Lucius, (int)HeroType.Daena];
}
