namespace Lampway;

// Questions that are answered by searching a table. One that isn't loaded has no rows.
public sealed partial class BaseData
{
    /// <summary>Which of its hero's skins an item of that type unlocks.</summary>
    public int GetSkinId(ItemType skinType, int defaultSkinId) =>
        RowsOf<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN).FirstOrDefault(offer => offer.ItemSkinType == skinType)?.SkinId ?? defaultSkinId;

    public StepTutorialData? GetStepTutorialData(int stepId) =>
        RowsOf<StepTutorialData>(LocalDataType.TUTORIAL_CONFIG).FirstOrDefault(step => step.tutorialId == stepId);

    public List<StepTutorialData> GetAllStepInGroupData(int groupId) =>
        [.. RowsOf<StepTutorialData>(LocalDataType.TUTORIAL_CONFIG).Where(step => step.groupId == groupId)];

    public int CalculateCountTutorialInGroup(int groupId) => GetAllStepInGroupData(groupId).Count;

    public IEnumerable<T> RowsOf<T>(LocalDataType type) => _tables.GetValueOrDefault(type)?.Cast<T>() ?? [];
}
