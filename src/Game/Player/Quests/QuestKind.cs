namespace Lampway;

/// <summary>A kind of quest: what it asks for, and how events change its count. All kinds are listed in QuestKind.All.cs.</summary>
/// <param name="Text">The beginning of the text's key in lists, after "quest/". If null, the text is taken from the quest's own row.</param>
public sealed partial record QuestKind(QUEST_TYPE Type, TARGET_TYPE Target, string? Text = null)
{
    /// <summary>Quests with at least this `order` count towers at once when built or sold. Others only count built ones, after the battle.</summary>
    public const int CountsAtOnceFrom = 100;

    /// <summary>The end of the key of a text that is only for a goal of 1.</summary>
    public const string Once = "_once";

    /// <summary>The end of the key of a text for a quest's later steps, which don't count what was done in earlier ones.</summary>
    public const string More = "_more";

    /// <summary>The events after which the quest counts. If <see cref="Counts"/> is null, <see cref="QuestEvent.ProfileGrows"/> is one, too.</summary>
    public required ImmutableArray<QuestEvent> Hears { get; init; }

    /// <summary>
    /// Reads from the profile how much the player has done, even before the quest began. Each step of the quest begins with that count. Null if
    /// <see cref="Counts"/> suffices.
    /// </summary>
    public Func<BaseQuest, int>? Known { get; init; }

    /// <summary>The new count after an event, from the quest, the event and its number. If null, <see cref="Known"/> gives the count.</summary>
    public Func<BaseQuest, QuestEvent, int, int>? Counts { get; init; }

    /// <summary>The values for the placeholders of the quest's text.</summary>
    public Func<BaseQuest, object[]> Values { get; init; } = quest => [quest.Count];

    /// <summary>True if there is another text for a goal of 1.</summary>
    public bool SaysOnce { get; init; }

    /// <summary>True if each tower family that must defeat the enemies has a text of its own, with the family's id in its key.</summary>
    public bool SaysWho { get; init; }

    /// <summary>Quests of this kind name a victim, such as a map or a level, that must be below this number. Null if they name none.</summary>
    public Func<int>? Victims { get; init; }

    /// <summary>The highest goal that can be reached; null if the kind sets no limit.</summary>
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

    /// <summary>Adds the battle's count when the battle is won or lost. If the player leaves it without a result, nothing is added.</summary>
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

    /// <summary>1 after a battle in which the player called all waves early, otherwise 0. The first one and those not reached don't count.</summary>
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

    /// <summary>Counts towers sold in one battle; always 0 if the quest's order is below <see cref="CountsAtOnceFrom"/>.</summary>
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
