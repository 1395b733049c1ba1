namespace Lampway;

/// <summary>A quest that the player is at. How far he has come stands in its <see cref="QuestItem"/>.</summary>
public sealed class BaseQuest(QuestItemData design, QuestItem data)
{
    public readonly int id = design.Id;
    public readonly int order = design.Order;
    public readonly string description = design.Description;
    public readonly QUEST_TYPE questType = design.QuestType;
    public readonly TARGET_TYPE targetType = design.TargetType;
    public readonly QuestItem data = data;

    /// <summary>What its kind counts within the present battle, if it does so apart.</summary>
    public int inBattle;

    readonly QuestKind? _kind = QuestKind.Of(design);

    /// <summary>Raised whenever its progress has changed, and so should be saved.</summary>
    public event Action<BaseQuest>? OnIncrement;

    /// <summary>Raised once for each step, when the count reaches its goal.</summary>
    public event Action<BaseQuest>? OnFinish;

    /// <summary>Within the present step. Reaching the goal completes it for good, whatever the count is later; once that is claimed, reaching it again begins the next.</summary>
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

    /// <summary>The goal of the present step.</summary>
    public int Count => design.Counts[Step];

    /// <summary>What the present step pays.</summary>
    public IReadOnlyList<BaseItem> Gifts => design.GetRawRewards()?[Step] ?? [];

    /// <summary>What it asks for, in the player's words.</summary>
    public string Description => _kind == null ? "" : LocalizeUtils.GetFormattedText(_kind.KeyFor(this), _kind.Values(this));

    /// <summary>The map, level or kind that it is about; -1 if it takes any.</summary>
    public int Victim => design.Victims.FirstOrDefault(-1);

    /// <summary>It is one of the account's achievements, and in no list.</summary>
    public bool IsQuestAchievement { get; init; }

    /// <summary>It counts the claims of the others.</summary>
    public bool CountsAllOthers => targetType is TARGET_TYPE.ALL_DAILY_QUEST or TARGET_TYPE.ALL_WEEKLY_QUEST or TARGET_TYPE.NEW_YEAR_ALL_DAILY_QUEST;

    /// <summary>Achievements for won maps are told of by the flags, and not shown among the others.</summary>
    public bool IsMapCampaignQuest() => questType == QUEST_TYPE.COMPLETE && targetType is TARGET_TYPE.MAP or TARGET_TYPE.MAP_NIGHTMARE or TARGET_TYPE.MAP_CHALLENGE;

    public bool HasEarlierSteps => Step > 0;

    int LastStep => design.Counts.Count - 1;

    /// <summary>It waits to be claimed, or all that it asked for has been.</summary>
    bool Rests => data.IsReceived ? !HasNextStep : data.IsComplete;
    bool HasNextStep => Step < LastStep || design.IsLoop;

    /// <summary>Whatever a damaged profile says.</summary>
    int Step => Math.Clamp(data.Level, 0, LastStep);

    /// <summary>Takes up where the profile left off, and what it shows to be done already.</summary>
    public void Begin()
    {
        if (data.Level > LastStep)
        {
            // The table has lost steps, and all that are left were paid.
            data.Level = LastStep;
            data.Complete = 1;
            data.Receive = 1;
        }
        if (data.IsComplete)
            data.Count = Math.Max(data.Count, Count);   // its goal may have risen
        if (data.IsReceived)
        {
            MoveOn();
            return;
        }
        currentCount = data.Count;   // or fallen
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

    /// <summary>Counts what the profile shows to be done already.</summary>
    public void Recount()
    {
        if (!Rests && _kind?.Known is { } known)
            currentCount = Math.Max(currentCount, known(this));
    }

    /// <summary>True once for each step that is complete: the caller then grants what it paid.</summary>
    public bool Claim()
    {
        if (!data.CanReceive)
            return false;

        data.SetReceived(1);
        OnIncrement?.Invoke(this);
        return true;
    }

    /// <summary>To the next step, which counts from 0. After the last one it stays claimed, unless it is one that comes again.</summary>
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
