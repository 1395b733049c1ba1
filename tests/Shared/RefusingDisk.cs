namespace Tests;

/// <summary>Makes it impossible to write settings in a folder, even for root, until it is disposed. Puts folders where the new files should be.</summary>
public sealed class RefusingDisk(string folder) : IDisposable
{
    readonly DirectoryInfo[] _obstacles = Array.ConvertAll(["", "-2", "-3"], name => Directory.CreateDirectory(Path.Combine(folder, $"settings.next{name}.txt")));

    public void Dispose() => Array.ForEach(_obstacles, obstacle => obstacle.Delete());
}
