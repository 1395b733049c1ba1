namespace Lampway;

// How much there is of everything. The loaders count it; before they have run, it is 0.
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
    public int MaxNumberItem;   // power-ups
}

public class ConfigMap
{
    public int MaxNumberMap;

    // The stars of a map count on through its difficulties.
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

    // Each the highest id of its quests, plus one
    public int MaxNumberDailyQuest, MaxNumberWeeklyQuest, MaxNumberGrowthQuest;
    public int MaxNumberNewYearDailyQuest, MaxNumberNewYearAchievementQuest;
}

public class ConfigData
{
    public int MaxNumberRune;            // kinds
    public int TournamentMaxNumberMap;   // of the running season; the tournament sets it
}
