using System.Text;
using System.Text.Json;

namespace Lampway;

/// <summary>A player's backup as it lies on the disk, with what else the server knows of him: it may come to a machine that has never seen him.</summary>
/// <param name="Account">His id.</param>
/// <param name="Data">The profile, packed. Empty once he has deleted his account.</param>
/// <param name="Record">Texts of the database by their paths.</param>
/// <param name="Past">The ids of those from which its progress went on, the last first: it makes them needless.</param>
/// <param name="Id">Its own. Older files have none, and are told by their data.</param>
/// <param name="Aside">The ids of those that the player left aside for it.</param>
/// <param name="Machine">Where it was made.</param>
/// <param name="First">The id of the first one since which nothing was done; it may be its own.</param>
public sealed record BackupFile(
    int Lampway, string Account, long Time, string Data, Dictionary<string, string> Record, string[]? Past = null, string? Id = null, string[]? Aside = null, string? Machine = null, string? First = null);

/// <summary>
/// The backups: files in a folder that outlives the game's own, and that many machines may share. None is ever changed. Each backup is a new one
/// beside the others, and takes away only what it holds; so nobody's progress is lost, whoever writes there, and whenever it gets to the others.
/// </summary>
/// <param name="folder">Null keeps them in memory.</param>
public sealed class LocalBackups(string? folder)
{
    public const int Format = 1;

    const int LongestId = 64, MostAside = 100;
    const string Ending = ".lampway", Unfinished = ".next";
    const long MostBytes = 4 << 20, Day = 24 * 60 * 60, LastTime = 253402300799 - Day;   // of the year 9999, wherever he lives

    readonly DiskQueue _disk = World.Current.FarDisk;
    readonly List<BackupFile> _inMemory = [];

    /// <summary>
    /// Of each player the one that counts, and then the others. Files may be renamed and copied: what is in them counts, and one that holds no
    /// backup is passed over.
    /// </summary>
    public Task<IReadOnlyList<BackupFile>> All() => folder == null
        ? Task.FromResult(InOrder(_inMemory))
        : _disk.Do(() => InOrder(FilesIn(folder).Select(it => it.Backup)), $"[Backend] No backups can be read in {folder}").WaitAsync(Disk.LongestWait);

    /// <summary>Whole or not at all. The task fails if the disk refuses, or isn't there.</summary>
    public Task Write(BackupFile backup)
    {
        backup = Completed(backup);
        if (!IsSound(backup))
            return Task.FromException(new InvalidDataException($"'{backup.Account}' is no id"));
        if (folder != null)
            return _disk.Do(() => Add(folder, backup), $"[Backend] The backup can't be written in {folder}");

        var his = _inMemory.FindAll(it => it.Account == backup.Account);
        var needless = backup.Data == "" ? his : [.. Needless(backup, id => his.Find(it => it.Id == id))];
        _inMemory.RemoveAll(needless.Contains);
        _inMemory.Add(backup);
        return Task.CompletedTask;
    }

    /// <summary>Those that no other one names come first, and of these the latest. That he has deleted his account counts only where he hasn't played on.</summary>
    static IReadOnlyList<BackupFile> InOrder(IEnumerable<BackupFile> files) => [.. files.GroupBy(it => it.Account).SelectMany(his =>
    {
        var deleted = his.Where(it => it.Data == "").SelectMany(it => it.Past!).ToHashSet();
        var named = his.SelectMany(it => it.Past!.Concat(it.Aside!)).ToHashSet();
        return his.Where(it => !deleted.Contains(it.Id!)).DistinctBy(it => it.Id)
            .OrderBy(it => named.Contains(it.Id!)).ThenBy(it => it.Data == "").ThenByDescending(it => it.Time);
    })];

    /// <summary>
    /// What may go with it. Of those that it holds the last one stays, and the last that is older than a day: a synchroniser may take files away
    /// elsewhere sooner than it brings this, or bring nothing more because its store is full.
    /// </summary>
    static IEnumerable<BackupFile> Needless(BackupFile backup, Func<string, BackupFile?> find)
    {
        var held = backup.Past!.Select(find).OfType<BackupFile>().Skip(1).ToList();
        var old = held.Find(it => it.Time < backup.Time - Day);
        return held.Where(it => it != old).Concat(backup.Aside!.Select(find).OfType<BackupFile>().Skip(MostAside));
    }

    static void Add(string folder, BackupFile backup)
    {
        // Who deletes his account wants to be found in no file, whatever its name.
        var deleted = backup.Data == "" ? FilesIn(folder).Where(it => it.Backup.Account == backup.Account).ToList() : [];
        if (deleted.Count > 0)
            backup = backup with { Past = [.. backup.Past!.Union(deleted.Select(it => it.Backup.Id!))] };

        if (!IsMade(folder))
            Directory.CreateDirectory(folder);
        var path = PathOf(backup.Id!);
        var next = Path.ChangeExtension(path, Unfinished);
        try
        {
            using (var file = File.Create(next))
            {
                JsonSerializer.Serialize(file, backup);
                if (file.Length > MostBytes)
                    throw new IOException("it would be too large to be read again");
                Disk.Flush(file);
            }
            deleted.ForEach(it => File.Delete(it.Path));   // if one refuses, nothing says that he has
            File.Move(next, path, overwrite: true);
        }
        catch
        {
            TryDelete(next);
            throw;
        }

        var there = Directory.GetFiles(folder, $"{NameOf(backup.Account)}-*{Ending}").ToHashSet();
        foreach (var needless in Needless(backup, Find))
            TryDelete(PathOf(needless.Id!));
        foreach (var left in Directory.GetFiles(folder, $"{NameOf(backup.Account)}*{Unfinished}"))
        {
            if (File.GetLastWriteTimeUtc(left) < File.GetLastWriteTimeUtc(path) - TimeSpan.FromDays(1))
                TryDelete(left);   // the game was killed over it
        }

        string PathOf(string id) => Path.Combine(folder, $"{NameOf(backup.Account)}-{id}{Ending}");

        // An older version of the game writes its own in the place of the latest.
        BackupFile? Find(string id) => there.Contains(PathOf(id)) && Read(PathOf(id)) is { } found && found.Id == id ? found : null;
    }

    static string NameOf(string account) => $"keeper-{account}";

    /// <summary>If somebody is reading it, the next backup tries again.</summary>
    static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
        }
    }

    static IEnumerable<(string Path, BackupFile Backup)> FilesIn(string folder) =>
        from path in PathsIn(folder)
        let backup = Read(path)
        where backup != null
        select (path, backup);

    static string[] PathsIn(string folder) => IsMade(folder) ? Directory.GetFiles(folder, $"*{Ending}") : [];

    /// <summary>One on a stick that was pulled out isn't empty, but gone: else it would be made on this disk, under the stick's name.</summary>
    static bool IsMade(string folder)
    {
        if (!Directory.Exists(folder) && !Directory.Exists(Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(folder))))
            throw new DirectoryNotFoundException("it isn't there");
        return Directory.Exists(folder);
    }

    static BackupFile? Read(string path)
    {
        try
        {
            return new FileInfo(path).Length <= MostBytes && JsonSerializer.Deserialize<BackupFile>(File.ReadAllText(path)) is { } backup && IsSound(backup) ? Completed(backup) : null;
        }
        catch (Exception error) when (error is JsonException || Disk.Refuses(error))
        {
            return null;
        }
    }

    /// <summary>Ids become part of paths.</summary>
    static bool IsSound(BackupFile backup) => backup is { Lampway: Format, Data: not null, Record: not null } && IsId(backup.Account) && (backup.Id == null || IsId(backup.Id));

    static bool IsId(string? id) => id is { Length: > 0 and <= LongestId } && id.All(char.IsAsciiLetterOrDigit);

    static BackupFile Completed(BackupFile backup) => backup with
    {
        Time = Math.Clamp(backup.Time, 0, LastTime),
        Id = backup.Id ?? Convert.ToHexString(Sha256.HashData(Encoding.UTF8.GetBytes(backup.Data))),
        Record = backup.Record.Where(it => it.Value != null).ToDictionary(),
        First = IsId(backup.First) ? backup.First : null,
        Past = [.. (backup.Past ?? []).Where(IsId)],
        Aside = [.. (backup.Aside ?? []).Where(IsId)],
    };
}
