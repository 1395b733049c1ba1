namespace Lampway;

/// <summary>A kind of quest: what it asks for, and how events bring it forward. The rows are in QuestKind.All.cs.</summary>
/// <param name="Text">The key of what lists say of it, after "quest/". Without one they say what its row says.</param>
public sealed partial record QuestKind(QUEST_TYPE Type, TARGET_TYPE Target, string? Text = null)
{
    /// <summary>The order from which each tower counts as it is built, and not only at the battle's end. Sold ones count only from there on.</summary>
    public const int CountsAtOnceFrom = 100;

    /// <summary>At the end of the key that is shown where once is enough, and where what earlier steps asked for doesn't count again.</summary>
    public const string Once = "_once", More = "_more";

    /// <summary>The events that can change the count. Where only the profile counts, it is also asked whenever it has grown.</summary>
    public required ImmutableArray<QuestEvent> Hears { get; init; }

    /// <summary>What the profile says of it as the quest begins, whenever it was done; null if it can't tell.</summary>
    public Func<BaseQuest, int>? Known { get; init; }

    /// <summary>The count after an event, with the number that this carries. Left out, it is what the profile says.</summary>
    public Func<BaseQuest, QuestEvent, int, int>? Counts { get; init; }

    /// <summary>What its text takes.</summary>
    public Func<BaseQuest, object[]> Values { get; init; } = quest => [quest.Count];

    /// <summary>There is another text for a goal of 1.</summary>
    public bool SaysOnce { get; init; }

    /// <summary>There is a text for each victim, whose number ends its key.</summary>
    public bool SaysWho { get; init; }

    /// <summary>How many maps, kinds or levels there are to choose from; null if it takes none.</summary>
    public Func<int>? Victims { get; init; }

    /// <summary>The highest count that can be reached; null if there is none.</summary>
    public Func<int>? Most { get; init; }

    static LockScene Build => LockScene.Instance;
    static BaseUser User => BaseUser.Instance;

    /// <summary>Null if the game doesn't count that.</summary>
    public static QuestKind? Of(QuestItemData quest) =>
        All.FirstOrDefault(it => it.Type == quest.QuestType && it.Target == quest.TargetType && it.Victims != null == quest.Victims.Count > 0);

    public string KeyFor(BaseQuest quest) => (Text == null ? quest.description : $"quest/{Text}") + (SaysWho ? $"{quest.Victim}" : "")
        + (SaysOnce && quest.Count == 1 ? Once : Known == null && quest.HasEarlierSteps ? More : "");

    static bool IsMeant(BaseQuest quest, int victim) => quest.Victim < 0 || quest.Victim == victim;

    static int Each(BaseQuest quest, QuestEvent _, int victim) => quest.currentCount + (IsMeant(quest, victim) ? 1 : 0);

    static int EachFrom(BaseQuest quest, QuestEvent _, int level) => quest.currentCount + (level >= quest.Victim ? 1 : 0);

    static int Sum(BaseQuest quest, QuestEvent _, int amount) => quest.currentCount + amount;

    /// <summary>What the battle brought counts when it has been won or lost, and not if it was left.</summary>
    static int AtBattlesEnd(BaseQuest quest, QuestEvent what, int victim)
    {
        if (what == QuestEvent.BattleEnds)
            return quest.currentCount + quest.inBattle;

        quest.inBattle += IsMeant(quest, victim) ? 1 : 0;
        return quest.currentCount;
    }

    static int CountTowers(BaseQuest quest, QuestEvent what, int tower) =>
        quest.order < CountsAtOnceFrom ? AtBattlesEnd(quest, what, tower)
        : what == QuestEvent.TowerBuilt ? quest.currentCount + 1
        : quest.currentCount;

    static int CountMageTowers(BaseQuest quest, QuestEvent what, int tower)
    {
        if (quest.order >= CountsAtOnceFrom)
            return CountTowers(quest, what, tower);

        var row = tower - ConfigStatics.GetTowerIdUnlock((int)TowerType.Mage, index: 0);
        var isMage = row >= 0 && row < BaseData.Instance.GetNumberFromMap(LocalDataType.Mage);
        return what == QuestEvent.BattleEnds || isMage ? AtBattlesEnd(quest, what, row) : quest.currentCount;
    }

    /// <summary>A battle in which every wave was called early. Those that never came don't matter.</summary>
    static int CountEarlyWaves(BaseQuest quest, QuestEvent what, int secondsEarly)
    {
        const int AllEarly = 1, OneLate = -1;
        if (what == QuestEvent.WaveComes)
            quest.inBattle = secondsEarly > 0 && quest.inBattle != OneLate ? AllEarly : OneLate;
        return what == QuestEvent.BattleEnds && quest.inBattle == AllEarly ? 1 : 0;
    }

    /// <summary>The first hero came by himself.</summary>
    static int CountRecruits(BaseQuest quest, QuestEvent what, int _) =>
        what == QuestEvent.QuestBegins ? User.InfoData.GetNumberUnlockedHero() - 1 : quest.currentCount + 1;

    /// <summary>Each battle counts for itself.</summary>
    static int CountSales(BaseQuest quest, QuestEvent what, int _) =>
        what == QuestEvent.BattleBegins ? 0 : quest.currentCount + (quest.order < CountsAtOnceFrom ? 0 : 1);

    /// <summary>A battle with a fallen hero ends the row, and so does one without heroes.</summary>
    static int CountSafeReturns(BaseQuest quest, QuestEvent what, int _)
    {
        if (what == QuestEvent.BattleEnds)
            return quest.inBattle > 0 || StartGameData.selectedHeroes.Count == 0 ? 0 : quest.currentCount + 1;

        quest.inBattle++;
        return quest.currentCount;
    }
}
