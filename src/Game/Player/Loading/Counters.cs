namespace Lampway;

// How many there are of everything. Counted after the tables are loaded; 0 before that.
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
    public int MaxNumberItem;   // how many power-ups
}

public class ConfigMap
{
    public int MaxNumberMap;

    // A map's stars are counted on through its difficulties, so each difficulty adds to the number before.
    [Kept] public readonly int MaxNumberStarNormal = DataUtils.GetMaxStar(DifficultyType.NORMAL);
    [Kept] public readonly int MaxNumberStarNightmare = DataUtils.GetMaxStar(DifficultyType.NIGHTMARE);
    [Kept] public readonly int MaxNumberStarChallenge = DataUtils.GetMaxStar(DifficultyType.HELL);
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

    // The highest quest id of each list, plus one
    public int MaxNumberDailyQuest, MaxNumberWeeklyQuest, MaxNumberGrowthQuest;
    public int MaxNumberNewYearDailyQuest, MaxNumberNewYearAchievementQuest;
}

public class ConfigData
{
    public int MaxNumberRune;            // how many kinds of runes
    public int TournamentMaxNumberMap;   // how many maps the current season has; set by the tournament
}
