namespace Bake;

/// <summary>Packs the game's content into a single file for players, without the sources that are only needed to make it.</summary>
static class Packer
{
    // The game doesn't read sources that are baked, except for a few that say how things look and move. Terms are for people who write texts.
    static readonly string[] Unread = ["art/", "sound/", "text/terms.tsv"], ReadAsWritten = ["/palette.txt", ".rig", ".unit"];

    // All other files are texts. They are put in front, next to each other, because the game reads thousands of them when it starts.
    static readonly string[] Large = [".ogg", ".jpg", ".webp", ".ttf", ".otf"];

    /// <param name="instead">A folder whose files replace baked ones with the same path. Null for none.</param>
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
