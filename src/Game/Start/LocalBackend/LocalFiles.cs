using System.Text;

namespace Lampway;

/// <summary>The local backend's files. A disk that refuses is reported once, and the game goes on.</summary>
/// <param name="folder">Without one, as in a blind world, the files are kept in memory.</param>
public sealed class LocalFiles(string? folder)
{
    readonly Dictionary<string, StringBuilder> _inMemory = [];
    readonly DiskQueue _disk = World.Current.Disk;

    /// <summary>Null if there is no such file, or it can't be read, or not in time. The only call that waits for the disk: for the start.</summary>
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

    /// <summary>Adds a line to a log. One that is full becomes <c>NAME.old</c>, in place of the last such, and a new one is begun.</summary>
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
