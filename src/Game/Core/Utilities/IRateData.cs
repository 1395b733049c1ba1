namespace Lampway;

/// <summary>One of the things that a weighted draw may give.</summary>
[Kept]
public interface IRateData
{
    int Weight { get; }

    /// <summary>Its share of all weights, from 0 to 1, as <see cref="RandomUtils.CalculateRate"/> last found it.</summary>
    float Rate { get; set; }
}
