namespace Lampway;

/// <summary>One of the player's lists of quests. Counts all the time while the game runs, and keeps the progress in the profile.</summary>
public sealed class QuestList(QuestListKind kind, QuestEvents events)
{
    readonly List<BaseQuest> _quests = [];

    public QuestListKind Kind => kind;

    /// <summary>The quests, in the order of their table.</summary>
    public IReadOnlyList<BaseQuest> Quests => _quests;

    public IQuestRecord Record => kind.Record(BaseUser.Instance);

    /// <summary>True while screens can't show these quests, because the server hasn't told its time yet and their period may have ended.</summary>
    public bool WaitsForServer => kind.NeedsServer && !TimeManager.IsSyncedTimeWithServer;

    /// <summary>True if the daily or weekly quests are over, and will be renewed when the player next opens the map. False for other lists.</summary>
    public bool IsOver => kind.NeedsServer && !WaitsForServer && Record.GetTimeRemainReset() < 0;

    /// <summary>The quests that screens show. Some lists leave out those for all stars on a certain map.</summary>
    public IEnumerable<BaseQuest> Shown => kind.HidesMaps ? _quests.Where(quest => !quest.IsMapCampaignQuest()) : _quests;

    /// <summary>True if a reward in this list waits to be claimed.</summary>
    public bool CanReceive => GetCountCanReceive() > 0;

    public int GetCountCanReceive() => kind.IsOpen() ? Shown.Count(quest => quest.data.CanReceive) : 0;

    /// <summary>Starts the same quests again from 0 if their period, such as a day, has ended. Unclaimed rewards are lost.</summary>
    public void CalculateQuest()
    {
        var record = Record;
        if (record.BeginsPeriod())
            record.QuestMap.Clear();
        Fill();
        foreach (var quest in _quests.Where(quest => quest.currentCount == 0 && kind.WasDoneBefore(quest)))
            quest.currentCount = 1;
    }

    /// <summary>Adds the quests that are missing in the profile.</summary>
    public void Fill()
    {
        if (Record.QuestMap.AddMissing(kind.Number(BaseData.Instance.configQuest)))
            Read();
    }

    /// <summary>Creates the quests again from the progress in the profile.</summary>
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

    /// <summary>Grants a quest's rewards. If a video can double them, the player is asked first, and nothing is claimed before they answer.</summary>
    /// <param name="whenPaid">Called with what the player got, and true if it was doubled.</param>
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

    /// <summary>Saves the progress. In a battle, kills aren't saved one by one, because there may be many each second, but when it ends.</summary>
    void Save(BaseQuest quest)
    {
        if (quest.questType is (QUEST_TYPE.KILL or QUEST_TYPE.KILL_BY) && StartGameData.IsPlayed)
            return;

        Record.AddStackSaveData();
        BaseUser.Instance.QuestData.AddStackSaveData();   // it holds the number of deeds, which has changed with the quest
    }
}
