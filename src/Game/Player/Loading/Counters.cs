namespace Lampway;

// The counts of the design data: how many heroes, maps, enemies and so on there are.
public sealed partial class BaseData
{
    public readonly ConfigHero configHero = new();
    public readonly ConfigMap configMap = new();
    public readonly ConfigItem configItem = new();
    public readonly ConfigGuide configGuide = new();
    public readonly ConfigQuest configQuest = new();
    public readonly ConfigData configData = new();
}

public class ConfigHero
{
    public int MaxNumberHero;
}

public class ConfigItem
{
    public int MaxNumberItem;   // how many kinds of power-ups the game has
}

public class ConfigMap
{
    public int MaxNumberMap;

    [Kept] public readonly int MaxNumberStarNormal = DataUtils.GetMaxStar(DifficultyType.NORMAL);         // 3: the most stars of a map on normal
    [Kept] public readonly int MaxNumberStarNightmare = DataUtils.GetMaxStar(DifficultyType.NIGHTMARE);   // 6: the most stars of a map on nightmare
    [Kept] public readonly int MaxNumberStarChallenge = DataUtils.GetMaxStar(DifficultyType.HELL);        // 9: the most stars of a map on hell
}

public class ConfigGuide
{
    public int MaxNumberEnemy;
    public int MaxNumberArcherTower, MaxNumberBarrackTower, MaxNumberMageTower, MaxNumberGolemTower;

    [Kept] public int MaxNumberTower => MaxNumberArcherTower + MaxNumberBarrackTower + MaxNumberMageTower + MaxNumberGolemTower;
}

public class ConfigQuest
{
    public int MaxNumberQuest;

    // The highest id in that list of quests, plus one
    public int MaxNumberDailyQuest, MaxNumberWeeklyQuest, MaxNumberGrowthQuest;
    public int MaxNumberNewYearDailyQuest, MaxNumberNewYearAchievementQuest;
}

public class ConfigData
{
    public int MaxNumberRune;            // how many kinds of runes
    public int TournamentMaxNumberMap;   // the highest id of a tournament map, plus one; 0 until the server has told it
}
