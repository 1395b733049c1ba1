/*
 * Searches the tutorial table's rows by step or lesson number.
 */
namespace Lampway;

// The tutorial's table: finds its steps.
public sealed partial class BaseData
{
    public StepTutorialData? GetStepTutorialData(int stepId) =>
        RowsOf<StepTutorialData>(LocalDataType.TUTORIAL_CONFIG).FirstOrDefault(step => step.tutorialId == stepId);

    public List<StepTutorialData> GetAllStepInGroupData(int groupId) =>
        [.. RowsOf<StepTutorialData>(LocalDataType.TUTORIAL_CONFIG).Where(step => step.groupId == groupId)];

    /// <summary>
    /// A lesson is complete when its completed steps number exactly this, so adding rows can reopen
    /// it.
    /// </summary>
    public int CalculateCountTutorialInGroup(int groupId) => GetAllStepInGroupData(groupId).Count;
}
