/*
 * Keeps the completed tutorial steps of each group and answers whether a group is complete.
 */
using Newtonsoft.Json;

namespace Lampway;

/// <summary>How far the player has come through the tutorials.</summary>
public class TutorialData() : IData(PlayerPrefsConstants.TUTORIAL_DATA)
{
    const int FirstBattleGroup = 0;

    [JsonProperty("6")] Dictionary<int, List<int>?> _completedSteps = [];   // by group

    public override void InitData() => _completedSteps.Clear();

    public override void InsertData(IChildrenData? data)
    {
        if (data is TutorialData saved)
            _completedSteps = saved._completedSteps;
    }

    public bool IsCompletFirstTutorial() => CheckCompleteGroupTutorial(FirstBattleGroup);

    /// <summary>
    /// Compares counts, not step ids: a group of three is complete at exactly three entries. An
    /// unknown group or a null list gives false.
    /// </summary>
    public bool CheckCompleteGroupTutorial(int groupId) =>
        _completedSteps.GetValueOrDefault(groupId) is { } steps && steps.Count == BaseData.Instance.CalculateCountTutorialInGroup(groupId);
}
