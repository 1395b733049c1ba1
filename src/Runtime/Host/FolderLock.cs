namespace Runtime;

/// <summary>Lets only one game at a time use a data folder, if possible. The system releases the lock when that game ends, even by a crash.</summary>
public sealed class FolderLock : IDisposable
{
    const string FileName = "in-use.lock";

    readonly List<FileStream> _files = [];

    FolderLock() { }

    /// <summary>Locks a data folder; null if another program has. Where locking is impossible, as on a read-only disk, nobody is kept out.</summary>
    public static FolderLock? Take(string folder)
    {
        // Locks two files. If somebody deletes the folder while the game runs, the lock beside it remains.
        var taken = new FolderLock();
        if (taken.Add($"{folder}.lock", FileOptions.DeleteOnClose) && taken.Add(Path.Combine(folder, FileName), FileOptions.None))
            return taken;

        taken.Dispose();
        return null;
    }

    public void Dispose() => _files.ForEach(file => file.Dispose());

    /// <summary>Locks a file, if that is possible. False only if another program has locked it.</summary>
    bool Add(string path, FileOptions options)
    {
        // If another user has left the file here, it can't be written, but still be read and locked.
        foreach (var access in new[] { FileAccess.ReadWrite, FileAccess.Read })
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                _files.Add(new FileStream(path, FileMode.OpenOrCreate, access, FileShare.None, bufferSize: 0, options));
                return true;
            }
            catch (IOException error) when (Disk.IsHeld(error))
            {
                return false;
            }
            catch (Exception error) when (Disk.Refuses(error))
            {
                // This kind of access isn't possible, so try the next.
            }
        }
        return true;
    }
}
