namespace Lampway;

/// <summary>How likely each kind of rune is when a random one is drawn.</summary>
public class RuneRateTypeItemData(Row row) : BaseItemData(row)
{
    const int Kinds = (int)RuneType.None;

    /// <summary>The added-up chances, as fractions: entry i is the chance of all kinds from 0 to i.</summary>
    public readonly IReadOnlyList<float> Rate = RunningTotals(row);

    /// <summary>A random kind. If the chances add up to less than 100 %, the rest is shared evenly among all kinds.</summary>
    public RuneType GetRandomRuneType()
    {
        var draw = RandomUtils.Range(0f, 1f);
        for (var kind = 0; kind < Kinds; kind++)
        {
            if (draw <= Rate[kind])
                return (RuneType)kind;
        }
        return RandomUtils.RandomEnumValue(RuneType.Random, RuneType.None);
    }

    static float[] RunningTotals(Row row)
    {
        var total = 0f;
        return [.. Enumerable.Range(0, Kinds).Select(kind => total += row.Percent($"rune_type_{kind}", or: 0))];
    }
}
