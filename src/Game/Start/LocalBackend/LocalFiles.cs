using System.Text;

namespace Lampway;

/// <summary>Reads the local backend's settings, and writes its logs. If the disk refuses, that is logged, and the game goes on.</summary>
/// <param name="folder">Null keeps the files in memory, as in tests.</param>
public sealed class LocalFiles(string? folder)
{
    readonly Dictionary<string, StringBuilder> _inMemory = [];
    readonly DiskQueue _disk = World.Current.Disk;

    /// <summary>Reads a file. Null if it is missing or can't be read. Waits for the disk, so use it only at the start.</summary>
    public string? Read(string name)
    {
        if (folder == null)
            return _inMemory.GetValueOrDefault(name)?.ToString();

        string? text = null;
        var read = _disk.Do(() =>
        {
            var path = Path.Combine(folder, name);
            if (Path.Exists(path))
                text = Disk.ReadText(path);
        }, $"[Backend] {name} can't be read and is ignored");
        if (Task.WaitAny([read], Disk.LongestWait) >= 0)
            return text;

        _disk.Warn($"[Backend] {name} can't be read in time and is ignored");
        return null;
    }

    /// <summary>Adds a line to a log. A full log is first renamed to <c>NAME.old</c>, replacing the one before.</summary>
    public void AppendLine(string name, string line, int fullBytes)
    {
        if (folder == null)
        {
            AppendInMemory(name, line, fullBytes);
            return;
        }

        _disk.Do(() =>
        {
            var path = Path.Combine(Directory.CreateDirectory(folder).FullName, name);
            if (new FileInfo(path) is { Exists: true } file && file.Length >= fullBytes)
                file.MoveTo($"{path}.old", overwrite: true);
            File.AppendAllText(path, $"{line}\n");
        }, $"[Backend] {name} can't be written and loses lines");
    }

    void AppendInMemory(string name, string line, int fullBytes)
    {
        if (_inMemory.TryGetValue(name, out var text) && text.Length >= fullBytes)
        {
            _inMemory[$"{name}.old"] = text;
            text = null;
        }
        _inMemory[name] = (text ?? new StringBuilder()).Append(line).Append('\n');
    }
}
