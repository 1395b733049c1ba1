namespace Lampway;

/// <summary>The layers of a hero's stats, in the order in which they are added to the total.</summary>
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
