namespace Lampway;

/// <summary>A quest that the player is at, and how far he has come.</summary>
public class BaseQuest(QuestItemData design)
{
    public readonly int id = design.Id;
    public readonly int order = design.Order;
    public readonly string description = design.Description;
    public readonly QUEST_TYPE questType = design.QuestType;
    public readonly TARGET_TYPE targetType = design.TargetType;

    /// <summary>What was counted in the present battle, for kinds that judge it at its end.</summary>
    public int inBattle;

    readonly QuestKind? _kind = QuestKind.Of(design);

    /// <summary>Raised once, when the count reaches its goal.</summary>
    public event Action<BaseQuest>? OnFinish;

    public int currentCount { get; private set; }

    /// <summary>The goal.</summary>
    public int Count => design.Counts[0];

    /// <summary>The map or level that it is about; -1 if it takes any.</summary>
    public int Victim => design.Victims.FirstOrDefault(-1);

    public bool IsMapCampaignQuest() => questType == QUEST_TYPE.COMPLETE && targetType is TARGET_TYPE.MAP or TARGET_TYPE.MAP_NIGHTMARE or TARGET_TYPE.MAP_CHALLENGE;

    /// <summary>Counts what the profile shows to be done already.</summary>
    public void Recount()
    {
        if (_kind?.Known is { } known)
            SetCount(Math.Max(currentCount, known(this)));
    }

    public void Hear(QuestEvent what, int number)
    {
        if (what == QuestEvent.BattleBegins)
            inBattle = 0;
        if (_kind?.Hears.Contains(what) != true)
            return;

        if (_kind.Counts is { } counts)
            SetCount(counts(this, what, number));
        else
            Recount();
    }

    void SetCount(int count)
    {
        var wasComplete = currentCount >= Count;
        currentCount = count;
        if (!wasComplete && count >= Count)
            OnFinish?.Invoke(this);
    }
}
