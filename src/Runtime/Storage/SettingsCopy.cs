namespace Runtime;

/// <summary>What is left of a settings file.</summary>
/// <param name="Keys">What it held when it was written; null if that can't be told.</param>
/// <param name="IsWhole">It is exactly as it was written, by rules that this version knows.</param>
/// <param name="IsProven">The values are as they were written. Of a damaged file from an older version this can't be told.</param>
sealed record SettingsCopy(Dictionary<string, object> Values, IReadOnlyCollection<string>? Keys, bool IsWhole, bool IsProven);

/// <summary>What damaged files have cost.</summary>
/// <param name="IsOlder">Some values may be those of the save before.</param>
/// <param name="Lost">The keys whose values no file holds any more, or <see cref="Unnamed"/>.</param>
public sealed record SettingsLosses(bool IsOlder, IReadOnlyCollection<string> Lost)
{
    /// <summary>Stands for what can't be named.</summary>
    public const string Unnamed = "?";

    internal static SettingsLosses? Of(Dictionary<string, object> values, SettingsCopy? newest, List<SettingsCopy> copies)
    {
        var isOlder = newest is not { IsProven: true, Keys: not null } || values.Keys.Except(newest.Values.Keys).Any();
        var keys = copies.Select(copy => copy.Keys).FirstOrDefault(keys => keys != null);
        string[] lost = keys == null ? [Unnamed] : [.. keys.Except(values.Keys)];
        return isOlder || lost is not [] ? new SettingsLosses(isOlder, lost) : null;
    }
}
