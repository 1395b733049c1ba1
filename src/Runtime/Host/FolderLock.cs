namespace Runtime;

/// <summary>Keeps a data folder to one game at a time. The system lets go of it when that game ends, however it does.</summary>
public sealed class FolderLock : IDisposable
{
    const string FileName = "in-use.lock";

    readonly List<FileStream> _files = [];

    FolderLock() { }

    /// <summary>Null if another game has the folder. Where none can be locked, as on a read-only disk, nobody is kept out.</summary>
    public static FolderLock? Take(string folder)
    {
        // The folder may be removed under the game, and its lock with it. The one beside it stays until the game ends.
        var taken = new FolderLock();
        if (taken.Add($"{folder}.lock", FileOptions.DeleteOnClose) && taken.Add(Path.Combine(folder, FileName), FileOptions.None))
            return taken;

        taken.Dispose();
        return null;
    }

    public void Dispose() => _files.ForEach(file => file.Dispose());

    /// <summary>False if another game has it.</summary>
    bool Add(string path, FileOptions options)
    {
        // A lock file that another user left can still be read, and locked.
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
                // No lock can be had so.
            }
        }
        return true;
    }
}
