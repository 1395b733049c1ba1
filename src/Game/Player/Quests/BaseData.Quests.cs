namespace Lampway;

public sealed partial class BaseData
{
    /// <summary>How many achievements the game has.</summary>
    public int GetNumberQuest() => GetNumberFromMap(LocalDataType.QuestNormal);
}
