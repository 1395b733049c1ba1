namespace Lampway;

/// <summary>Has all lists of quests, and the achievements of the player's account.</summary>
public partial class QuestManager : Singleton<QuestManager>
{
    /// <summary>The lists behind the map's door.</summary>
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

    /// <summary>How many rewards wait there.</summary>
    public int NumberToClaim => AtHome.Sum(type => GetQuest(type).GetCountCanReceive());

    /// <summary>How many will still be there when he comes home.</summary>
    public int NumberThatWaits => AtHome.Select(GetQuest).Where(list => !list.IsOver).Sum(list => list.GetCountCanReceive());

    public QuestList GetQuest(QuestType type) => _lists[(int)type];

    /// <summary>After every load of the profile.</summary>
    public void ReadQuestData()
    {
        _lists.ForEach(list => list.Read());
        ReadAchievementData();
    }

    /// <summary>
    /// Each time that the player comes to the map, and at no other moment: what he does over midnight counts whole for the old day, and
    /// nothing goes while he looks at it.
    /// </summary>
    public void CalculateQuests() => _lists.FindAll(list => list.Kind.IsOpen()).ForEach(list => list.CalculateQuest());

    /// <summary>Battles call this when they end or are left.</summary>
    public void Save() => _lists.ForEach(list => list.Record.AddStackSaveData());
}
