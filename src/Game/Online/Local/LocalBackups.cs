using System.Text.Json;

namespace Lampway;

/// <summary>A player's backup as it lies on the disk, with what else the server knows of him: it may come to a machine that has never seen him.</summary>
/// <param name="Account">His id.</param>
/// <param name="Data">The profile, packed. Empty once he has deleted his account.</param>
/// <param name="Record">Texts of the database by their paths.</param>
public sealed record BackupFile(int Lampway, string Account, long Time, string Data, Dictionary<string, string> Record);

/// <summary>The backups: a file for each player, in a folder that outlives the game's own.</summary>
/// <param name="folder">Null keeps them in memory.</param>
public sealed class LocalBackups(string? folder)
{
    const int Format = 1, LongestId = 64;
    const string Ending = ".lampway";
    const long MostBytes = 4 << 20;

    readonly DiskQueue _disk = World.Current.FarDisk;
    readonly Dictionary<string, BackupFile> _inMemory = [];

    /// <summary>
    /// The latest of each player. Files may be renamed, copied and synchronised: what is in them counts, and one that holds no backup is passed over.
    /// </summary>
    public Task<IReadOnlyList<BackupFile>> All() => folder == null
        ? Task.FromResult<IReadOnlyList<BackupFile>>([.. _inMemory.Values])
        : _disk.Do<IReadOnlyList<BackupFile>>(() => [.. Files(folder).Select(it => it.Backup)], $"[Backend] No backups can be read in {folder}").WaitAsync(Disk.LongestWait);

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
        group (path, backup) by backup.Account into player
        select player.First();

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

    static IOException Surprise() => new("another machine's has come there meanwhile");

    static (string? Path, BackupFile? Backup) Latest(string folder, string account) => Files(folder).FirstOrDefault(it => it.Backup.Account == account);

    static void Replace(string folder, BackupFile backup, Func<string?, bool>? mayReplace)
    {
        // The latest counts, also after the clock was set back.
        backup = backup with { Time = Math.Max(backup.Time, Latest(folder, backup.Account).Backup?.Time + 1 ?? 0) };

        Directory.CreateDirectory(folder);   // only the last: else one on a stick that was pulled out would be made on this disk, under the stick's name
        var name = Path.Combine(folder, $"keeper-{backup.Account}");
        var next = $"{name}.next";
        using (var file = File.Create(next))
        {
            JsonSerializer.Serialize(file, backup);
            Disk.Flush(file);
        }

        // That may have taken a while.
        var before = Latest(folder, backup.Account);
        if (mayReplace?.Invoke(before.Backup?.Data) == false)
        {
            File.Delete(next);
            throw Surprise();
        }

        // What lies under his name and seems to be no backup may be one that can't be read just now.
        var path = before.Path ?? (Path.Exists(name + Ending) ? Disk.FreeName($"{name}-", Ending) : name + Ending);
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
