using System.Text.Json;

namespace Lampway;

/// <summary>A player's backup as it lies on the disk, with what else the server knows of him: it may come to a machine that has never seen him.</summary>
/// <param name="Account">His id.</param>
/// <param name="Data">The profile, packed. Empty once he has deleted his account.</param>
/// <param name="Record">Texts of the database by their paths.</param>
/// <param name="Past">The marks of those that it has replaced or that lay beside it: nothing is lost with them. Older files don't tell.</param>
public sealed record BackupFile(int Lampway, string Account, long Time, string Data, Dictionary<string, string> Record, string[]? Past = null);

/// <summary>The backups: a file for each player, in a folder that outlives the game's own.</summary>
/// <param name="folder">Null keeps them in memory.</param>
public sealed class LocalBackups(string? folder)
{
    const int Format = 1, LongestId = 64, MostPast = 200;
    const string Ending = ".lampway";
    const long MostBytes = 4 << 20;

    readonly DiskQueue _disk = World.Current.FarDisk;
    readonly Dictionary<string, BackupFile> _inMemory = [];

    /// <summary>
    /// The latest of each player, and after it those of his that were written elsewhere and came into the folder later. Files may be renamed,
    /// copied and synchronised: what is in them counts, and one that holds no backup is passed over.
    /// </summary>
    public Task<IReadOnlyList<BackupFile>> All() => folder == null
        ? Task.FromResult<IReadOnlyList<BackupFile>>([.. _inMemory.Values])
        : _disk.Do<IReadOnlyList<BackupFile>>(() => [.. Files(folder).GroupBy(it => it.Backup.Account).SelectMany(Living)], $"[Backend] No backups can be read in {folder}")
            .WaitAsync(Disk.LongestWait);

    /// <summary>Whole or not at all. The task fails if the disk refuses, or isn't there.</summary>
    /// <param name="mayReplace">Asked about the data that would be lost, null if there is none. If it says no, the task fails too.</param>
    public Task Write(string account, long time, string data, Dictionary<string, string> record, Func<string?, bool>? mayReplace = null)
    {
        var backup = new BackupFile(Format, account, time, data, record);
        if (!IsSound(backup))
            return Task.FromException(new InvalidDataException($"'{account}' is no id"));
        if (folder != null)
            return _disk.Do(() => Replace(folder, backup, mayReplace), $"[Backend] The backup can't be written in {folder}");
        if (mayReplace?.Invoke(_inMemory.GetValueOrDefault(account)?.Data) == false)
            return Task.FromException(Surprise());

        _inMemory[account] = backup;
        return Task.CompletedTask;
    }

    static IEnumerable<(string Path, BackupFile Backup)> Files(string folder) =>
        from path in PathsIn(folder)
        let backup = Read(path)
        where backup != null
        orderby backup.Time descending
        select (path, backup);

    /// <param name="files">One player's, the latest first.</param>
    static IEnumerable<BackupFile> Living(IEnumerable<(string Path, BackupFile Backup)> files)
    {
        HashSet<string> past = [];
        foreach (var (_, backup) in files)
        {
            if (past.Count == 0 || (backup.Data != "" && !past.Contains(FoundBackup.MarkOf(backup.Data))))
                yield return backup;
            if (backup.Data == "" || backup.Past == null)
                yield break;   // he has deleted his account, and doesn't want to be found in any; or nobody knows what came before

            past.UnionWith([FoundBackup.MarkOf(backup.Data), .. backup.Past]);
        }
    }

    /// <summary>None while the folder has yet to be made. One on a stick that was pulled out isn't empty, but gone.</summary>
    static string[] PathsIn(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, $"*{Ending}")
        : Directory.Exists(Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(folder))) ? []
        : throw new DirectoryNotFoundException("it isn't there");

    static BackupFile? Read(string path)
    {
        try
        {
            return new FileInfo(path).Length <= MostBytes && JsonSerializer.Deserialize<BackupFile>(File.ReadAllText(path)) is { } backup && IsSound(backup) ? backup : null;
        }
        catch (Exception error) when (error is JsonException || Disk.Refuses(error))
        {
            return null;
        }
    }

    /// <summary>An id becomes part of paths.</summary>
    static bool IsSound(BackupFile backup) =>
        backup is { Lampway: Format, Time: >= 0 and < long.MaxValue / 2, Account: { Length: > 0 and <= LongestId } id, Data: not null, Record: not null } && id.All(char.IsAsciiLetterOrDigit);

    static IOException Surprise() => new("the player has yet to see another one there");

    /// <summary>Those that are to be replaced, the latest first.</summary>
    static List<(string Path, BackupFile Backup)> FilesOf(string account, string folder, Func<string?, bool>? mayReplace)
    {
        var files = Files(folder).Where(it => it.Backup.Account == account).ToList();
        return mayReplace == null || Living(files).Select(it => it.Data).DefaultIfEmpty().All(mayReplace) ? files : throw Surprise();
    }

    static void Replace(string folder, BackupFile backup, Func<string?, bool>? mayReplace)
    {
        // It is the latest, also after the clock was set back.
        var before = FilesOf(backup.Account, folder, mayReplace);
        backup = backup with
        {
            Time = Math.Max(backup.Time, before.Select(it => it.Backup.Time + 1).FirstOrDefault()),
            Past = [.. before.Select(it => FoundBackup.MarkOf(it.Backup.Data)).Concat(before.SelectMany(it => it.Backup.Past ?? [])).Distinct().Take(MostPast)],
        };

        Directory.CreateDirectory(folder);   // only the last: else one on a stick that was pulled out would be made on this disk, under the stick's name
        var name = Path.Combine(folder, $"keeper-{backup.Account}");
        var next = $"{name}.next";
        using (var file = File.Create(next))
        {
            JsonSerializer.Serialize(file, backup);
            Disk.Flush(file);
        }

        try
        {
            before = FilesOf(backup.Account, folder, mayReplace);   // that may have taken a while
        }
        catch
        {
            File.Delete(next);
            throw;
        }

        // What lies under his name and seems to be no backup may be one that can't be read just now.
        var path = before.Select(it => it.Path).FirstOrDefault() ?? (Path.Exists(name + Ending) ? Disk.FreeName($"{name}-", Ending) : name + Ending);
        File.Move(next, path, overwrite: true);
        if (backup.Data == "")
            DeleteCopies(folder, path, backup.Account);
    }

    /// <summary>Who deletes his account doesn't want to be found in any of them.</summary>
    static void DeleteCopies(string folder, string kept, string account)
    {
        foreach (var path in PathsIn(folder))
        {
            if (path != kept && Read(path)?.Account == account)
                File.Delete(path);
        }
    }
}
