using Newtonsoft.Json;

namespace Lampway;

/// <summary>The record of the growth plan, which pays once for each map that the player has won.</summary>
public class GrowthData : IChildrenData, IQuestRecord
{
    [JsonProperty("0")] int _isOpen;
    [JsonProperty("1")] long _reopenSeconds;   // saved, but not used
    [JsonProperty("2")] readonly QuestMap _quests = [];

    [JsonProperty] public QuestMap QuestMap => _quests;
    [JsonProperty] public bool IsOpen { get => _isOpen > 0; set => _isOpen = value ? 1 : 0; }
    [JsonProperty] public long TimeCdReopen { get => _reopenSeconds; set => _reopenSeconds = value; }

    public void OpenGrowthPackage()
    {
        IsOpen = true;
        _quests.Clear();
        AddStackSaveData();
        QuestManager.Instance.GetQuest(QuestType.GrowthPackage).CalculateQuest();
    }

    public bool CheckCanReceive() => _quests.CanReceive();

    public QuestItem? GetQuest(int id) => _quests.GetValueOrDefault(id);

    /// <summary>Marks a quest as claimed. Returns true only once for each complete quest; the caller then grants its reward.</summary>
    public bool SetQuestReceived(int id) => QuestManager.Instance.GetQuest(QuestType.GrowthPackage).Quests.FirstOrDefault(quest => quest.id == id)?.Claim() == true;
}
