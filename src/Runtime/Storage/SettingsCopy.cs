namespace Runtime;

/// <summary>What could be read of a settings file.</summary>
/// <param name="Keys">The keys that the file had when it was written; null if that is unknown.</param>
/// <param name="IsWhole">True if the file is undamaged, and this version understands everything in it.</param>
/// <param name="IsProven">True if the values are certainly undamaged. In a damaged file from an older version, that can't be known.</param>
sealed record SettingsCopy(Dictionary<string, object> Values, IReadOnlyCollection<string>? Keys, bool IsWhole, bool IsProven);

/// <summary>What was lost because of damaged files.</summary>
/// <param name="IsOlder">True if some values may be from the save before.</param>
/// <param name="Lost">The keys whose values no file has any more, or <see cref="Unnamed"/>.</param>
public sealed record SettingsLosses(bool IsOlder, IReadOnlyCollection<string> Lost)
{
    /// <summary>Stands for losses whose keys are unknown.</summary>
    public const string Unnamed = "?";

    internal static SettingsLosses? Of(Dictionary<string, object> values, SettingsCopy? newest, List<SettingsCopy> copies)
    {
        var isOlder = newest is not { IsProven: true, Keys: not null } || values.Keys.Except(newest.Values.Keys).Any();
        var keys = copies.Select(copy => copy.Keys).FirstOrDefault(keys => keys != null);
        string[] lost = keys == null ? [Unnamed] : [.. keys.Except(values.Keys)];
        return isOlder || lost is not [] ? new SettingsLosses(isOlder, lost) : null;
    }
}
