using System.Text;
using System.Text.Json;

namespace Lampway;

/// <summary>A backup: the profile, and some of what else the server knows of the player, so that they can sign in on a new machine.</summary>
/// <param name="Account">The player's id.</param>
/// <param name="Data">The compressed profile. Empty if the player has deleted their account.</param>
/// <param name="Record">The player's name, tournament, achievements and used gift codes: their texts in the database, by path.</param>
/// <param name="Past">Ids of older backups that this one continues, roughly the latest first, or deletes with the account. Many may be gone.</param>
/// <param name="Id">The backup's own id. Older files have none, and get a hash of their data.</param>
/// <param name="Aside">Ids of the backups that the player decided against.</param>
/// <param name="Machine">The name of the machine on which the backup was made.</param>
/// <param name="First">The id of the first backup with exactly the same progress, which may be this one.</param>
public sealed record BackupFile(
    int Lampway, string Account, long Time, string Data, Dictionary<string, string> Record, string[]? Past = null, string? Id = null, string[]? Aside = null, string? Machine = null, string? First = null);

/// <summary>
/// Stores backups as files in a folder outside the game's own, which several machines may share. Files are never changed: each backup is a new one,
/// and deletes older ones from which it continues. So machines don't overwrite each other's progress, however late a file reaches them.
/// </summary>
/// <param name="folder">Null keeps the backups in memory.</param>
public sealed class LocalBackups(string? folder)
{
    public const int Format = 1;

    const int LongestId = 64;
    const string Ending = ".lampway", Unfinished = ".next";
    const long MostBytes = 4 << 20, Day = 24 * 60 * 60;
    const long LastTime = 253402300799 - Day;   // the latest time that a backup may have, in seconds since 1970: in the year 9999, in any time zone

    readonly DiskQueue _disk = World.Current.FarDisk;
    readonly List<BackupFile> _inMemory = [];

    /// <summary>The backups that were read from the folder, by path, with the time and length of their files. Only the disk queue's work uses this.</summary>
    readonly Dictionary<string, (DateTime Time, long Length, BackupFile Backup)> _read = [];

    /// <summary>
    /// Reads the backups, even from renamed or copied files. Of each player's, the current one comes first. A disk that was asleep needs some seconds.
    /// </summary>
    public Task<IReadOnlyList<BackupFile>> All() => folder == null
        ? Task.FromResult(InOrder(_inMemory))
        : _disk.Do(() => InOrder(FilesIn(folder).Select(it => it.Backup)), $"[Backend] No backups can be read in {folder}").WaitAsync(TimeSpan.FromSeconds(Patience.Seconds));

    /// <summary>Writes a backup, whole or not at all. The task fails if the disk refuses or is missing.</summary>
    public Task Write(BackupFile backup)
    {
        backup = Completed(backup);
        if (!IsSound(backup))
            return Task.FromException(new InvalidDataException($"The backup of '{backup.Account}' is incomplete, or has an id that isn't made of letters and digits"));
        if (folder != null)
            return _disk.Do(() => Add(folder, backup), $"[Backend] The backup can't be written in {folder}");

        var his = _inMemory.FindAll(it => it.Account == backup.Account);
        var needless = backup.Data == "" ? his : [.. Needless(backup, id => his.Find(it => it.Id == id))];
        _inMemory.RemoveAll(needless.Contains);
        _inMemory.Add(backup);
        return Task.CompletedTask;
    }

    /// <summary>Puts each player's current backup first: the latest that none has replaced or, if there is none, an account deletion.</summary>
    static IReadOnlyList<BackupFile> InOrder(IEnumerable<BackupFile> files) => [.. files.GroupBy(it => it.Account).SelectMany(his =>
    {
        var deleted = new BackupIds(his.Where(it => it.Data == "").SelectMany(it => it.Past!));
        var named = new BackupIds(his.SelectMany(it => it.Past!.Concat(it.Aside!)));
        return his.Where(it => !deleted.Hold(it.Id!)).DistinctBy(it => it.Id)
            .OrderBy(it => named.Hold(it.Id!)).ThenBy(it => it.Data == "").ThenByDescending(it => it.Time);
    })];

    /// <summary>
    /// The older backups that a new one makes obsolete. Of those that it continues from, usually the latest stays, and the latest that is older than
    /// a day: a synchroniser may delete files on other machines before it delivers the new one, or never deliver it because its storage is full.
    /// </summary>
    static IEnumerable<BackupFile> Needless(BackupFile backup, Func<string, BackupFile?> find)
    {
        var held = backup.Past!.Select(find).OfType<BackupFile>().Skip(1).ToList();
        var old = held.Find(it => it.Time < backup.Time - Day);
        return held.Where(it => it != old);
    }

    void Add(string folder, BackupFile backup)
    {
        // No file may keep anything of a deleted account, whatever the file's name.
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
            deleted.ForEach(it => File.Delete(it.Path));   // if one can't be deleted, the account isn't reported as deleted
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
                TryDelete(left);   // the game was killed while writing it
        }

        string PathOf(string id) => Path.Combine(folder, $"{NameOf(backup.Account)}-{id}{Ending}");

        // Older versions of the game overwrite the latest file with a backup of their own, so the id has to match.
        BackupFile? Find(string id) => there.Contains(PathOf(id)) && Read(PathOf(id)) is { } found && found.Id == id ? found : null;
    }

    static string NameOf(string account) => $"keeper-{account}";

    /// <summary>Deletes a file if possible. If another program is reading it, a later backup tries again.</summary>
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

    List<(string Path, BackupFile Backup)> FilesIn(string folder)
    {
        var paths = IsMade(folder) ? Directory.GetFiles(folder, $"*{Ending}") : [];
        foreach (var gone in _read.Keys.Except(paths).ToList())
            _read.Remove(gone);
        return [.. from path in paths let backup = Read(path) where backup != null select (path, backup)];
    }

    /// <summary>True if the folder exists. Throws if its parent is missing, too: the backups of a removed drive mustn't go to this disk.</summary>
    static bool IsMade(string folder)
    {
        if (!Directory.Exists(folder) && !Directory.Exists(Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(folder))))
            throw new DirectoryNotFoundException("it isn't there");
        return Directory.Exists(folder);
    }

    /// <summary>Reads a backup, unless it was read before and its file is still the same. Null if the file holds none.</summary>
    BackupFile? Read(string path)
    {
        try
        {
            var file = new FileInfo(path);
            file = file.ResolveLinkTarget(returnFinalTarget: true) as FileInfo ?? file;
            if (_read.TryGetValue(path, out var known) && (known.Time, known.Length) == (file.LastWriteTimeUtc, file.Length))
                return known.Backup;

            // Pipes and devices look like empty files. Reading them might never end.
            if (file.Length is 0 or > MostBytes || JsonSerializer.Deserialize<BackupFile>(File.ReadAllText(path)) is not { } backup || !IsSound(backup))
                return null;

            backup = Completed(backup);
            _read[path] = (file.LastWriteTimeUtc, file.Length, backup);
            return backup;
        }
        catch (Exception error) when (error is JsonException || Disk.Refuses(error))
        {
            return null;
        }
    }

    /// <summary>True if the backup is complete, and its id and its player's hold only letters and digits. They become part of file names.</summary>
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
