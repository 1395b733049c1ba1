namespace Lampway;

/// <summary>Something that a weighted random choice can pick.</summary>
[Kept]
public interface IRateData
{
    int Weight { get; }

    /// <summary>The item's share of all weights, from 0 to 1. Set by <see cref="RandomUtils.CalculateRate"/>.</summary>
    float Rate { get; set; }
}
