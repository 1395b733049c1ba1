namespace Lampway;

// Draws random runes.
public static partial class RandomUtils
{
    /// <summary>A random kind of rune, by the rates of the design. If these are missing, that is logged, and all kinds are equally likely.</summary>
    public static RuneType GetRandomRuneType() =>
        BaseData.Instance.GetLocalData<RuneRateTypeItemData>(LocalDataType.RUNE_RATE_TYPE_DATA, 0)?.GetRandomRuneType()
        ?? RandomEnumValue(RuneType.Random, RuneType.None);
}
