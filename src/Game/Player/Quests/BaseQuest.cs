namespace Lampway;

/// <summary>A quest, and how far the player is in it. Their progress is stored in its <see cref="QuestItem"/>.</summary>
public sealed class BaseQuest(QuestItemData design, QuestItem data)
{
    public readonly int id = design.Id;
    public readonly int order = design.Order;
    public readonly string description = design.Description;
    public readonly QUEST_TYPE questType = design.QuestType;
    public readonly TARGET_TYPE targetType = design.TargetType;
    public readonly QuestItem data = data;

    /// <summary>What the quest notes during a battle, such as the number of kills, if its progress changes only when the battle ends.</summary>
    public int inBattle;

    readonly QuestKind? _kind = QuestKind.Of(design);

    /// <summary>Called when the progress has changed and should be saved.</summary>
    public event Action<BaseQuest>? OnIncrement;

    /// <summary>Called when the count reaches the goal of the current step.</summary>
    public event Action<BaseQuest>? OnFinish;

    /// <summary>The player's count in the current step. Reaching the goal completes it. Any further step waits until the reward is claimed.</summary>
    public int currentCount
    {
        get => data.Count;
        set
        {
            if (data.IsReceived && value >= Count)
            {
                MoveOn();
                return;
            }

            var isReached = !data.IsComplete && value >= Count;
            if (value == data.Count && !isReached)
                return;

            data.Count = value;
            if (isReached)
                data.SetComplete(1);
            OnIncrement?.Invoke(this);
            if (isReached)
                OnFinish?.Invoke(this);
        }
    }

    /// <summary>The goal of the current step.</summary>
    public int Count => design.Counts[Step];

    /// <summary>The rewards for the current step.</summary>
    public IReadOnlyList<BaseItem> Gifts => design.GetRawRewards()?[Step] ?? [];

    /// <summary>The quest's task, as the player sees it.</summary>
    public string Description => _kind == null ? "" : LocalizeUtils.GetFormattedText(_kind.KeyFor(this), _kind.Values(this));

    /// <summary>The id or number that the quest names, such as a map, a kind of enemy or a level; -1 if it names none.</summary>
    public int Victim => design.Victims.FirstOrDefault(-1);

    /// <summary>True for achievements of the player's platform account, which belong to no list of quests.</summary>
    public bool IsQuestAchievement { get; init; }

    /// <summary>True if the quest counts how many other quests of its list were claimed.</summary>
    public bool CountsAllOthers => targetType is TARGET_TYPE.ALL_DAILY_QUEST or TARGET_TYPE.ALL_WEEKLY_QUEST or TARGET_TYPE.NEW_YEAR_ALL_DAILY_QUEST;

    /// <summary>True if the quest asks for stars on a certain map. Lists can leave it out, because the world map shows these stars.</summary>
    public bool IsMapCampaignQuest() => questType == QUEST_TYPE.COMPLETE && targetType is TARGET_TYPE.MAP or TARGET_TYPE.MAP_NIGHTMARE or TARGET_TYPE.MAP_CHALLENGE;

    public bool HasEarlierSteps => Step > 0;

    int LastStep => design.Counts.Count - 1;

    /// <summary>True if nothing is to be counted: the reward waits to be claimed, or there is no further step.</summary>
    bool Rests => data.IsReceived ? !HasNextStep : data.IsComplete;
    bool HasNextStep => Step < LastStep || design.IsLoop;

    /// <summary>The current step, from 0. Limited to the steps that exist, in case the profile is damaged.</summary>
    int Step => Math.Clamp(data.Level, 0, LastStep);

    /// <summary>Continues the quest from the profile, and counts what the player has already done.</summary>
    public void Begin()
    {
        if (data.Level > LastStep)
        {
            // The table has fewer steps than before, and the player has been paid for all of them.
            data.Level = LastStep;
            data.Complete = 1;
            data.Receive = 1;
        }
        if (data.IsComplete)
            data.Count = Math.Max(data.Count, Count);   // the table may ask for more than when the goal was reached
        if (data.IsReceived)
        {
            MoveOn();
            return;
        }
        currentCount = data.Count;   // completes the step if the table asks for less than before
        BeginStep();
    }

    public bool Hears(QuestEvent what) => what == QuestEvent.ProfileGrows ? _kind?.Counts == null : _kind?.Hears.Contains(what) == true;

    public void Hear(QuestEvent what, int number)
    {
        if (Rests || !Hears(what))
            return;

        if (_kind?.Counts is not { } counts)
            Recount();
        else if (counts(this, what, number) is var count && count != currentCount)
            currentCount = count;
    }

    /// <summary>Counts what the player has already done, according to the profile.</summary>
    public void Recount()
    {
        if (!Rests && _kind?.Known is { } known)
            currentCount = Math.Max(currentCount, known(this));
    }

    /// <summary>Marks the rewards of the current step as claimed. True if they could be claimed; the caller then grants them.</summary>
    public bool Claim()
    {
        if (!data.CanReceive)
            return false;

        data.SetReceived(1);
        OnIncrement?.Invoke(this);
        return true;
    }

    /// <summary>Begins the next step if the reward was claimed. After the last, a repeating quest begins that again; others stay claimed.</summary>
    public void MoveOn()
    {
        if (!data.IsReceived || !HasNextStep)
            return;

        data.Level = Math.Min(Step + 1, LastStep);
        data.Count = 0;
        data.Complete = 0;
        data.Receive = 0;
        OnIncrement?.Invoke(this);
        BeginStep();
    }

    void BeginStep()
    {
        Hear(QuestEvent.QuestBegins, number: 0);
        Recount();
    }
}
