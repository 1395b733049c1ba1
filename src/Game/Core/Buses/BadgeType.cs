namespace Lampway;

/// <summary>What a badge on a button can stand for. The game doesn't use all of these.</summary>
public enum BadgeType
{
    None = -1,
    HeroSkill = 0,
    HeroRoom = 1,
    Quest = 2,
    Shop = 3,
    Upgrade = 4,
    Encyclopedia = 5,
    Facebook = 6,
    DailyGift = 7,
    TournamentSeason = 8,
    TournamentReward = 9,
    AdsRewardVideo = 10,
    Rune = 11,
    ReceiveKeyOpenRune = 12,
    Invest = 13,
    Vip = 14,
    Event = 17,
    UnlockNewTowerPurple = 18,
    EventExChangeSnowFlakes = 19,
    Extra = 20,
    Empty = 21,
    EventMembership = 22,
    EventBattlePass = 23,
    EventBundleWeek = 24,
    DailyDungeon = 25,
    InvestSmall = 26,
    InvestBig = 27,
    Growth = 28,
}
