namespace Lampway;

/// <summary>Holds all lists of quests, and the achievements of the player's platform account.</summary>
public partial class QuestManager : Singleton<QuestManager>
{
    /// <summary>The lists on the quest screen, which the world map opens.</summary>
    public static readonly ImmutableArray<QuestType> AtHome = [QuestType.Daily, QuestType.Weekly, QuestType.Achievement];

    readonly QuestEvents _events;
    readonly List<QuestList> _lists;

    public QuestManager()
    {
        _events = new();
        _lists = [.. QuestListKind.All.Select(kind => new QuestList(kind, _events))];
        EventManager.OnRestoreData += BeginAchievementsAnew;
        EventManager.OnRestoreData += ReadQuestData;
        Achievements.PlayerChanged += BeginAchievementsAnew;
    }

    /// <summary>How many rewards wait to be claimed on the quest screen.</summary>
    public int NumberToClaim => AtHome.Sum(type => GetQuest(type).GetCountCanReceive());

    /// <summary>How many rewards wait to be claimed on the quest screen, without those of lists whose day or week is known to be over.</summary>
    public int NumberThatWaits => AtHome.Select(GetQuest).Where(list => !list.IsOver).Sum(list => list.GetCountCanReceive());

    public QuestList GetQuest(QuestType type) => _lists[(int)type];

    /// <summary>Reads all quests again. Called after every load of the profile.</summary>
    public void ReadQuestData()
    {
        _lists.ForEach(list => list.Read());
        ReadAchievementData();
    }

    /// <summary>
    /// Renews the lists whose period has ended. Called when the player opens the map, not at midnight, so that a battle over midnight still counts
    /// for the old day, and no rewards disappear while the player looks at them.
    /// </summary>
    public void CalculateQuests() => _lists.FindAll(list => list.Kind.IsOpen()).ForEach(list => list.CalculateQuest());

    /// <summary>Saves the progress in all lists. Needed after a battle, because kills aren't saved one by one during it.</summary>
    public void Save() => _lists.ForEach(list => list.Record.AddStackSaveData());
}
