using Newtonsoft.Json;

namespace Lampway;

/// <summary>The growth plan, which pays once for each map that is won.</summary>
public class GrowthData : IChildrenData, IQuestRecord
{
    [JsonProperty("0")] int _isOpen;
    [JsonProperty("1")] long _reopenSeconds;   // profiles have it, but each quest pays once for good
    [JsonProperty("2")] readonly QuestMap _quests = [];

    [JsonProperty] public QuestMap QuestMap => _quests;
    [JsonProperty] public bool IsOpen { get => _isOpen > 0; set => _isOpen = value ? 1 : 0; }
    [JsonProperty] public long TimeCdReopen { get => _reopenSeconds; set => _reopenSeconds = value; }

    /// <summary>Maps that were won before count as won once.</summary>
    public void OpenGrowthPackage()
    {
        IsOpen = true;
        _quests.Clear();
        AddStackSaveData();
        var list = QuestManager.Instance.GetQuest(QuestType.GrowthPackage);
        list.CalculateQuest();
        foreach (var quest in list.Quests.Where(quest => BaseUser.Instance.InfoData.GetMap(quest.Victim)?.Star > 0))
            quest.currentCount++;
    }

    public bool CheckCanReceive() => _quests.CanReceive();

    public QuestItem? GetQuest(int id) => _quests.GetValueOrDefault(id);

    /// <summary>True once for each quest that is complete: the caller then grants its reward.</summary>
    public bool SetQuestReceived(int id) => QuestManager.Instance.GetQuest(QuestType.GrowthPackage).Quests.FirstOrDefault(quest => quest.id == id)?.Claim() == true;
}
