namespace Lampway;

// Random values for runes: draws their kinds.
public static partial class RandomUtils
{
    /// <summary>A random kind of rune, by the chances in its table. If that is missing, this is logged, and all kinds are equally likely.</summary>
    public static RuneType GetRandomRuneType() =>
        BaseData.Instance.GetLocalData<RuneRateTypeItemData>(LocalDataType.RUNE_RATE_TYPE_DATA, 0)?.GetRandomRuneType()
        ?? RandomEnumValue(RuneType.Random, RuneType.None);
}
