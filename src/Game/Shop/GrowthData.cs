using Newtonsoft.Json;

namespace Lampway;

/// <summary>The growth plan, which pays for maps that are won once it has been bought.</summary>
public class GrowthData : IChildrenData
{
    const int CooldownDays = 15;

    [JsonProperty("0")] int _isOpen;
    [JsonProperty("1")] long _reopenSeconds;
    [JsonProperty("2")] readonly QuestMap _quests = [];

    [JsonProperty] public QuestMap QuestMap => _quests;
    [JsonProperty] public bool IsOpen { get => _isOpen > 0; set => _isOpen = value ? 1 : 0; }
    [JsonProperty] public long TimeCdReopen { get => _reopenSeconds; set => _reopenSeconds = value; }

    public void OpenGrowthPackage()
    {
        IsOpen = true;
        BeginQuests();
    }

    /// <summary>Begins the quests that the plan lacks, and all of them anew after its cooldown.</summary>
    public void CalculateQuest()
    {
        CheckStartCDReopenPackage();
        if (CanResetQuest())
        {
            _reopenSeconds = 0;   // or they would begin anew at every check
            BeginQuests();
        }
        else if (_quests.AddMissing(BaseData.Instance.configQuest.MaxNumberGrowthQuest))
        {
            QuestManager.Instance.ReadGrowthQuest();
        }
    }

    /// <summary>One moment is added to another, so the cooldown lasts decades: it is what makes each quest pay once.</summary>
    public void CheckStartCDReopenPackage()
    {
        if (CheckReceivedAllQuest() && _reopenSeconds <= 0)
            _reopenSeconds = Now + TimeManager.GetEndTimeOfDaySeconds(CooldownDays);
    }

    /// <summary>There are quests, and no reward waits.</summary>
    public bool CheckReceivedAllQuest() => _quests.Count > 0 && !CheckCanReceive();

    public bool CheckCanReceive() => _quests.CanReceive();

    public bool CanResetQuest() => CheckReceivedAllQuest() && _reopenSeconds <= Now;

    public long GetTimeRemainReset() => _reopenSeconds - Now;

    public void ResetQuest() => _quests.Clear();

    public QuestItem? GetQuest(int id) => _quests.GetValueOrDefault(id);

    /// <summary>One that isn't there is made, but not kept.</summary>
    public QuestItem GetOrCreateQuest(int id) => GetQuest(id) ?? new QuestItem(id);

    /// <summary>True once for each quest: the caller then grants its reward.</summary>
    public bool SetQuestReceived(int id)
    {
        if (GetQuest(id) is not { IsReceived: false } quest)
            return false;

        quest.SetReceived(1);
        AddStackSaveData();
        return true;
    }

    void BeginQuests()
    {
        ResetQuest();
        _quests.AddMissing(BaseData.Instance.configQuest.MaxNumberGrowthQuest);
        AddStackSaveData();
        QuestManager.Instance.ReadGrowthQuest();
    }
}
