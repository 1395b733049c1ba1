namespace Runtime;

/// <summary>Keeps a data folder to one game at a time. The system lets go of it when that game ends, however it does.</summary>
public sealed class FolderLock : IDisposable
{
    const string FileName = "in-use.lock";

    readonly FileStream? _file;

    FolderLock(FileStream? file) => _file = file;

    /// <summary>Null if another game has the folder. Where none can be locked, as on a read-only disk, nobody is kept out.</summary>
    public static FolderLock? Take(string folder)
    {
        // A lock file that another user left can still be read, and locked.
        foreach (var access in new[] { FileAccess.ReadWrite, FileAccess.Read })
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new FolderLock(new FileStream(Path.Combine(folder, FileName), FileMode.OpenOrCreate, access, FileShare.None));
            }
            catch (IOException error) when (Disk.IsHeld(error))
            {
                return null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // No lock can be had so.
            }
        }
        return new FolderLock(null);
    }

    public void Dispose() => _file?.Dispose();
}
