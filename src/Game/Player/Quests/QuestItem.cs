using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in one quest.</summary>
public class QuestItem : BaseItem
{
    [JsonProperty("l")] public int Level;       // the current step, from 0
    [JsonProperty("c")] public int Count;       // how far the player is in the current step
    [JsonProperty("00")] public int Complete;
    [JsonProperty("r")] public int Receive;

    public QuestItem() { }

    public QuestItem(int id) : base(id, 0, ItemType.Quest) { }

    public bool IsComplete => Complete > 0;
    public bool IsReceived => Receive > 0;
    public bool CanReceive => IsComplete && !IsReceived;

    public void SetComplete(int complete) => Complete = complete;
    public void SetReceived(int receive) => Receive = receive;
}

/// <summary>The progress of all quests in one list, by the quest's id.</summary>
public class QuestMap : Dictionary<int, QuestItem>
{
    public bool CanReceive() => Values.Any(quest => quest.CanReceive);

    /// <summary>Adds new entries until there is one for each quest. True if any were missing.</summary>
    public bool AddMissing(int count)
    {
        var before = Count;
        for (var id = 0; id < count; id++)
        {
            if (!ContainsKey(id))
                Add(id, new QuestItem(id));
        }
        return Count > before;
    }
}
