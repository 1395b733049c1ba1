namespace Runtime;

/// <summary>A file that may contain the player's progress can't be read: access is denied, another program has locked it, or the disk has failed.</summary>
public sealed class UnreadableException(string path, Exception why) : Exception($"{path} can't be read, and is left as it is: {why.Message}", why)
{
    public string Path => path;
}
