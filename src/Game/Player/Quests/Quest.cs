using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in the achievements on the quest screen, which are never renewed.</summary>
public class Quest() : IData(PlayerPrefsConstants.QUEST), IQuestRecord
{
    [JsonProperty("li"), FilledById] public readonly QuestMap List = [];

    /// <summary>How often the player has done something that a quest has counted, in whatever list. Never begins again, unlike the quests of a day.</summary>
    [JsonProperty("d")] public int DeedCount { get; private set; }

    /// <summary>When the player last did something that quests may count, in seconds since 1970; 0 if never.</summary>
    [JsonProperty("p")] public long PlayedAt { get; private set; }

    public QuestMap QuestMap => List;

    public override void InitData()
    {
        (DeedCount, PlayedAt) = (0, 0);
        List.Clear();
        List.AddMissing(BaseData.Instance.configQuest.MaxNumberQuest);
    }

    /// <summary>Called when the player has done something that quests may count. If one has, that counts as progress, even if it has brought nothing else.</summary>
    public void NoteDeed(bool hasCounted)
    {
        PlayedAt = (long)World.Current.Clock.Utc;
        if (hasCounted)
            DeedCount++;
    }
}
