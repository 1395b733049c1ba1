namespace Tests;

static class QuickDisk
{
    const string InMemory = "/dev/shm";

    /// <summary>
    /// A new folder, where there can be one in the machine's memory. A busy disk may take seconds to confirm a write, which the game
    /// rightly reports as an error.
    /// </summary>
    public static string NewFolder(string name)
    {
        if (!Directory.Exists(InMemory))
            return Directory.CreateTempSubdirectory(name).FullName;

        return Directory.CreateDirectory(Path.Combine(InMemory, $"{name}{Path.GetRandomFileName()}")).FullName;
    }
}
