namespace Runtime;

/// <summary>What could be read of a settings file.</summary>
/// <param name="Keys">The keys that the file had when it was written; null if that is unknown.</param>
/// <param name="IsWhole">True if the file is undamaged, and each of its lines could be read.</param>
/// <param name="IsProven">True if checksums prove that all these values are undamaged; false if none is proven.</param>
sealed record SettingsCopy(Dictionary<string, object> Values, IReadOnlyCollection<string>? Keys, bool IsWhole, bool IsProven);

/// <summary>What was lost because files were damaged or missing.</summary>
/// <param name="IsOlder">True if some values may not be those of the last save.</param>
/// <param name="Lost">The keys that are known to have lost their values; only <see cref="Unnamed"/> if the keys are unknown.</param>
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
