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

    /// <summary>When the player next comes to the map, its quests begin anew.</summary>
    public bool IsOver => kind.NeedsServer && !WaitsForServer && Record.GetTimeRemainReset() < 0;

    /// <summary>Those that the player sees.</summary>
    public IEnumerable<BaseQuest> Shown => kind.HidesMaps ? _quests.Where(quest => !quest.IsMapCampaignQuest()) : _quests;

    /// <summary>A reward waits here, and calls the player.</summary>
    public bool CanReceive => GetCountCanReceive() > 0;

    public int GetCountCanReceive() => kind.IsOpen() ? Shown.Count(quest => quest.data.CanReceive) : 0;

    /// <summary>Begins a new period if one is due. What was earned in the last one and not claimed is gone.</summary>
    public void CalculateQuest()
    {
        var record = Record;
        if (record.BeginsPeriod())
            record.QuestMap.Clear();
        Fill();
        foreach (var quest in _quests.Where(quest => quest.currentCount == 0 && kind.WasDoneBefore(quest)))
            quest.currentCount = 1;
    }

    /// <summary>Begins the quests that the list lacks.</summary>
    public void Fill()
    {
        if (Record.QuestMap.AddMissing(kind.Number(BaseData.Instance.configQuest)))
            Read();
    }

    /// <summary>Takes up the quests as the profile has them now.</summary>
    public void Read()
    {
        _quests.ForEach(events.Remove);
        _quests.Clear();
        var progress = Record.QuestMap;
        _quests.AddRange(from design in kind.Table() where QuestKind.Of(design) != null && progress.ContainsKey(design.Id) select new BaseQuest(design, progress[design.Id]));
        foreach (var quest in _quests)
        {
            quest.OnIncrement += Save;
            quest.OnFinish += _ => EventDispatcher.Instance.PostEvent(kind.Changed);
            events.Add(quest);
            World.Current.Guard(quest, quest.Begin);
        }
    }

    /// <summary>Gives the player what that quest pays. Where a video can double it he is asked first, and nothing is claimed until he has answered.</summary>
    /// <param name="whenPaid">Hears what he got, and whether that was doubled.</param>
    public void Claim(BaseQuest quest, Action<IReadOnlyList<BaseItem>, bool>? whenPaid = null)
    {
        if (!quest.data.CanReceive)
            return;

        var gifts = RewardUtils.CheckGifts([.. quest.Gifts], callback: null, key: "");
        if (quest.CountsAllOthers && kind.Video is { } video)
            DoubledReward.Ask(video, gifts, Pay);
        else
            Pay(isDoubled: false);

        void Pay(bool isDoubled)
        {
            if (!quest.Claim())
                return;

            List<BaseItem> all = isDoubled ? [.. gifts, .. gifts] : gifts;
            RewardUtils.AddData(all, isSaveData: true, isDoubled ? kind.VideoSource : kind.Source, $"{quest.id}");
            if (kind.MovesOnAtOnce)
                quest.MoveOn();
            foreach (var post in kind.Posts)
                EventDispatcher.Instance.PostEvent(post, quest.data);
            whenPaid?.Invoke(all, isDoubled);
        }
    }

    /// <summary>Kills come many times a second: in a battle they are saved as it ends or is left.</summary>
    void Save(BaseQuest quest)
    {
        if (quest.questType is not (QUEST_TYPE.KILL or QUEST_TYPE.KILL_BY) || !StartGameData.IsPlayed)
            Record.AddStackSaveData();
    }
}
