using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in the achievements on the quest screen, which are never renewed.</summary>
public class Quest() : IData(PlayerPrefsConstants.QUEST), IQuestRecord
{
    [JsonProperty("li"), FilledById] public readonly QuestMap List = [];

    public QuestMap QuestMap => List;

    public override void InitData()
    {
        List.Clear();
        List.AddMissing(BaseData.Instance.configQuest.MaxNumberQuest);
    }
}
