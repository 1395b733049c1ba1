namespace Lampway;

public sealed partial class BaseData
{
    /// <summary>How many achievements the quest screen lists. Those of the player's platform account don't count.</summary>
    public int GetNumberQuest() => GetNumberFromMap(LocalDataType.QuestNormal);
}
