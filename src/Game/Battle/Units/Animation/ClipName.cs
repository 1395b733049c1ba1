namespace Lampway;

/// <summary>A clip and its twin for a unit that <see cref="BaseUnit.isDown"/>, put together once and not at every blow.</summary>
public readonly record struct ClipName(string Plain)
{
    /// <summary>No numbered clip of any figure or effect goes beyond this.</summary>
    public const int HighestNumber = 9;

    readonly string _down = Plain + "_90";

    /// <summary>Each at the place of its number, from 0.</summary>
    public static ImmutableArray<ClipName> Numbered(string format) => [.. Enumerable.Range(0, HighestNumber + 1).Select(number => new ClipName(string.Format(format, number)))];

    public string For(BaseUnit? unit) => unit is { isDown: true } ? _down : Plain;
}
