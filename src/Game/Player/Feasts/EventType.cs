namespace Lampway;

/// <summary>The kinds of events. Schedules and saved profiles contain these numbers.</summary>
public enum EventType
{
    NONE = 0,
    MemberShip = 1,
    BattlePass = 2,
    LimitedBundle = 3,
    Tournament = 1000,
    DailyDungeon = 2000,
    ZizezHalloween = 3000,
    BlackFriday = 3001,
    MerryChristmas = 3002,
    NewYear = 3004,
}
