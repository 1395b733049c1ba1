namespace Lampway;

/// <summary>Sets of pictures that <see cref="BaseData"/> can find by number.</summary>
public enum ImageType
{
    None = 0,
    GemShop = 1,
    ShopCrystalItem = 2,
    PowerItem = 3,
    PowerItemMini = 4,
    Language = 5,
    EnemyGuide = 6,
    TowerGuide = 7,
    ImgSecret = 8,
    Gem = 9,
    QuestIcon = 10,
    TournamentElo = 11,
    TournamentRank = 12,
    TournamentEnergy = 13,
    RewardVideo = 14,
    DailyDungeonEnergy = 15,
}
