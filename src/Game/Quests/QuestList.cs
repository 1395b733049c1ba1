namespace Lampway;

/// <summary>One of the player's lists of quests. They count as long as the game runs, and their progress is kept in the profile.</summary>
public sealed class QuestList(QuestListKind kind, QuestEvents events)
{
    readonly List<BaseQuest> _quests = [];

    public QuestListKind Kind => kind;

    /// <summary>In the order of their table.</summary>
    public IReadOnlyList<BaseQuest> Quests => _quests;

    public IQuestRecord Record => kind.Record(BaseUser.Instance);

    /// <summary>Until the server has told its time, nobody knows whether its quests are over.</summary>
    public bool WaitsForServer => kind.NeedsServer && !TimeManager.IsSyncedTimeWithServer;

    /// <summary>A reward waits here.</summary>
    public bool CanReceive => Due.Any();

    public int GetCountCanReceive() => Due.Count();

    /// <summary>Those that wait to be claimed. A feast that is over pays nothing more, and calls nobody.</summary>
    IEnumerable<BaseQuest> Due => WaitsForServer || !kind.IsOpen() ? [] : _quests.Where(quest => quest.data.CanReceive && !quest.IsMapCampaignQuest());

    /// <summary>Begins a new period if one is due, and the quests that the list lacks. What was earned in the last one and not claimed is gone.</summary>
    public void CalculateQuest()
    {
        var record = Record;
        if (record.BeginsPeriod())
            record.QuestMap.Clear();
        if (record.QuestMap.AddMissing(kind.Number(BaseData.Instance.configQuest)))
            Read();
    }

    /// <summary>Takes up the quests as the profile has them now.</summary>
    public void Read()
    {
        _quests.ForEach(events.Remove);
        _quests.Clear();
        var progress = Record.QuestMap;
        var open = kind.Table().Where(design => QuestKind.Of(design) != null).ToList();
        _quests.AddRange(from design in open where progress.ContainsKey(design.Id) select new BaseQuest(design, progress[design.Id], others: open.Count - 1));
        foreach (var quest in _quests)
        {
            quest.OnIncrement += _ => Save();
            quest.OnFinish += _ => EventDispatcher.Instance.PostEvent(kind.Changed);
            events.Add(quest);
            World.Current.Guard(quest, quest.Begin);
        }
    }

    /// <summary>Gives the player what that quest pays. For the last one of the list he may then watch a video to get it again.</summary>
    /// <returns>What he got and hasn't been shown yet.</returns>
    public IReadOnlyList<BaseItem> Claim(BaseQuest quest)
    {
        var gifts = Pay(quest);
        var isShown = gifts.Count > 0 && quest.CountsAllOthers && kind.Video is { } video
            && DoubledReward.Offer(video, gifts, BaseUser.Instance.Daily.Day, kind.VideoSource, $"{quest.id}");
        return isShown ? [] : gifts;
    }

    /// <summary>The same for all that waits in this list, one after the other: nobody wants to press once for each.</summary>
    public IReadOnlyList<BaseItem> ClaimAll()
    {
        List<BaseItem> all = [];
        while (Due.FirstOrDefault() is { } quest)   // one that is paid may complete the next
            all.AddRange(Claim(quest));
        return RewardUtils.CompactGift(all);
    }

    /// <summary>At once, so that neither midnight nor the end of the game can come between.</summary>
    List<BaseItem> Pay(BaseQuest quest)
    {
        if (!quest.Claim())
            return [];

        var gifts = RewardUtils.CheckGifts([.. quest.Gifts], callback: null, key: "");
        RewardUtils.AddData(gifts, isSaveData: true, kind.Source, $"{quest.id}");
        quest.MoveOn();
        if (kind.Claimed is { } claimed)
            EventDispatcher.Instance.PostEvent(claimed, quest.data);
        EventDispatcher.Instance.PostEvent(kind.Changed);
        return gifts;
    }

    /// <summary>Not in the middle of a battle, where frames would pay for it.</summary>
    void Save()
    {
        if (GameController.IsNull || GameController.isEndGame)
            Record.AddStackSaveData();
    }
}
