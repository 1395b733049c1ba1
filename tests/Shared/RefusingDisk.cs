namespace Tests;

/// <summary>Until it is disposed, no settings can be written in that folder, even by one who may write everywhere: directories lie where the new files should.</summary>
public sealed class RefusingDisk(string folder) : IDisposable
{
    readonly DirectoryInfo[] _obstacles = Array.ConvertAll(["", "-2", "-3"], name => Directory.CreateDirectory(Path.Combine(folder, $"settings.next{name}.txt")));

    public void Dispose() => Array.ForEach(_obstacles, obstacle => obstacle.Delete());
}
