namespace Bake;

/// <summary>Puts all that the game reads, and nothing else, into the one file that players get.</summary>
static class Packer
{
    // Sources that are baked are read no more, but for a few that say how things look and move. The terms are for whoever writes texts.
    static readonly string[] Unread = ["art/", "sound/", "text/terms.tsv"], ReadAsWritten = ["/palette.txt", ".rig", ".unit"];

    // Other files are texts, which the start reads by the thousand: they stand together, in front.
    static readonly string[] Large = [".ogg", ".jpg", ".webp", ".ttf", ".otf"];

    /// <param name="instead">A folder of files that stand in for those of the same path below the built content.</param>
    public static int Run(ContentFiles files, string pack, string? instead)
    {
        var sources = files.List("", "").Where(path => !Unread.Any(path.StartsWith) || ReadAsWritten.Any(path.EndsWith));
        var built = files.List(ContentFiles.Built, "").Where(path => !path.StartsWith(ContentFiles.Built + Oven.LedgerName));
        PackedContent.Write(pack, [.. sources.Concat(built).OrderBy(path => Array.FindIndex(Large, path.EndsWith)).Select(path => (path, Place(path)))]);
        return 0;

        string Place(string path) =>
            instead != null && path.StartsWith(ContentFiles.Built) && Path.Combine(instead, path[ContentFiles.Built.Length..]) is var other && File.Exists(other)
                ? other
                : files.OnDisk(path)!;
    }
}
