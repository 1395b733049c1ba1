namespace Lampway;

// Draws among runes.
public static partial class RandomUtils
{
    /// <summary>By the design's rates. If those are missing, which is logged, the player still gets a rune of some kind.</summary>
    public static RuneType GetRandomRuneType() =>
        BaseData.Instance.GetLocalData<RuneRateTypeItemData>(LocalDataType.RUNE_RATE_TYPE_DATA, 0)?.GetRandomRuneType()
        ?? RandomEnumValue(RuneType.Random, RuneType.None);
}
