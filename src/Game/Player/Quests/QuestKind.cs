namespace Lampway;

/// <summary>A kind of quest: what it asks for, and how events change its count. All kinds are listed in QuestKind.All.cs.</summary>
/// <param name="Text">The key of the quest's text in lists, without "quest/". If null, the text is taken from the quest's own row.</param>
public sealed partial record QuestKind(QUEST_TYPE Type, TARGET_TYPE Target, string? Text = null)
{
    /// <summary>Quests with at least this order count each tower when it is built, not when the battle ends. Only these quests count sold towers.</summary>
    public const int CountsAtOnceFrom = 100;

    /// <summary>Endings of text keys: for a quest that needs doing only once, and for a later step that doesn't count what was done in earlier ones.</summary>
    public const string Once = "_once", More = "_more";

    /// <summary>The events that can change the count. If only the profile is counted, it is also checked whenever it has grown.</summary>
    public required ImmutableArray<QuestEvent> Hears { get; init; }

    /// <summary>How much the player had already done when the quest began, according to the profile. Null if the profile can't tell.</summary>
    public Func<BaseQuest, int>? Known { get; init; }

    /// <summary>The new count after an event, from the quest, the event and its number. If null, <see cref="Known"/> gives the count.</summary>
    public Func<BaseQuest, QuestEvent, int, int>? Counts { get; init; }

    /// <summary>The values for the placeholders of the quest's text.</summary>
    public Func<BaseQuest, object[]> Values { get; init; } = quest => [quest.Count];

    /// <summary>True if there is another text for a goal of 1.</summary>
    public bool SaysOnce { get; init; }

    /// <summary>True if there is a text for each victim. Its key ends with the victim's id.</summary>
    public bool SaysWho { get; init; }

    /// <summary>How many maps, kinds or levels a quest can name; null if it names none.</summary>
    public Func<int>? Victims { get; init; }

    /// <summary>The highest goal that can be reached; null if there is no limit.</summary>
    public Func<int>? Most { get; init; }

    static LockScene Build => LockScene.Instance;
    static BaseUser User => BaseUser.Instance;

    /// <summary>The kind of this quest; null if the game doesn't count what it asks for.</summary>
    public static QuestKind? Of(QuestItemData quest) =>
        All.FirstOrDefault(it => it.Type == quest.QuestType && it.Target == quest.TargetType && it.Victims != null == quest.Victims.Count > 0);

    public string KeyFor(BaseQuest quest) => (Text == null ? quest.description : $"quest/{Text}") + (SaysWho ? $"{quest.Victim}" : "")
        + (SaysOnce && quest.Count == 1 ? Once : Known == null && quest.HasEarlierSteps ? More : "");

    static bool IsMeant(BaseQuest quest, int victim) => quest.Victim < 0 || quest.Victim == victim;

    static int Each(BaseQuest quest, QuestEvent _, int victim) => quest.currentCount + (IsMeant(quest, victim) ? 1 : 0);

    static int EachFrom(BaseQuest quest, QuestEvent _, int level) => quest.currentCount + (level >= quest.Victim ? 1 : 0);

    static int Sum(BaseQuest quest, QuestEvent _, int amount) => quest.currentCount + amount;

    /// <summary>Adds up the battle's count when it ends. If the player leaves the battle, nothing is added.</summary>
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

    /// <summary>Counts battles in which the player called every wave early. Waves that never came don't matter.</summary>
    static int CountEarlyWaves(BaseQuest quest, QuestEvent what, int secondsEarly)
    {
        const int AllEarly = 1, OneLate = -1;
        if (what == QuestEvent.WaveComes)
            quest.inBattle = secondsEarly > 0 && quest.inBattle != OneLate ? AllEarly : OneLate;
        return what == QuestEvent.BattleEnds && quest.inBattle == AllEarly ? 1 : 0;
    }

    /// <summary>Counts the heroes whom the player has gained. The first one doesn't count, because everybody has that hero from the start.</summary>
    static int CountRecruits(BaseQuest quest, QuestEvent what, int _) =>
        what == QuestEvent.QuestBegins ? User.InfoData.GetNumberUnlockedHero() - 1 : quest.currentCount + 1;

    /// <summary>Counts towers sold in one battle. The next battle begins again from 0.</summary>
    static int CountSales(BaseQuest quest, QuestEvent what, int _) =>
        what == QuestEvent.BattleBegins ? 0 : quest.currentCount + (quest.order < CountsAtOnceFrom ? 0 : 1);

    /// <summary>Counts battles in a row without a fallen hero. A battle without any heroes also ends the row.</summary>
    static int CountSafeReturns(BaseQuest quest, QuestEvent what, int _)
    {
        if (what == QuestEvent.BattleEnds)
            return quest.inBattle > 0 || StartGameData.selectedHeroes.Count == 0 ? 0 : quest.currentCount + 1;

        quest.inBattle++;
        return quest.currentCount;
    }
}
