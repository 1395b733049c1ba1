namespace Runtime;

/// <summary>An effect, a voice or a tune.</summary>
public sealed class SoundClip
{
    /// <summary>Every sound there is, by name.</summary>
    public static IReadOnlyDictionary<string, SoundClip> All(ContentFiles files) => files.Shared("sounds", static (_, _) => new Dictionary<string, SoundClip>());
}
