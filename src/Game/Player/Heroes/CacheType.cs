namespace Lampway;

/// <summary>The layers of a hero's stats: the total, the hero's own stats, and what sources such as upgrades, runes and skills add.</summary>
public enum CacheType
{
    Total = 0,
    Base = 1,   // the hero's own stats at the current level
    Upgrade = 2,
    Rune = 3,
    RuneSet = 4,
    Vip = 5,
    Skill = 6,
    Skill1 = 7,
    Skill2 = 8,
    Skill3 = 9,
    UpgradePurple = 10,
}
