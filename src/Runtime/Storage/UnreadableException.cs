namespace Runtime;

/// <summary>What the player owns may be in a file that can't be read: he may not, another program has it to itself, or the disk fails.</summary>
public sealed class UnreadableException(string path, Exception why) : Exception($"{path} can't be read, and is left as it is: {why.Message}", why)
{
    public string Path => path;
}
