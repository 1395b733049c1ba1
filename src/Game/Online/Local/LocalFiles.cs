using System.Text;

namespace Lampway;

/// <summary>The local backend's files. A disk that refuses is reported once, and the game goes on.</summary>
/// <param name="folder">Without one, as in a blind world, the files are kept in memory.</param>
public sealed class LocalFiles(string? folder)
{
    readonly Dictionary<string, StringBuilder> _inMemory = [];
    readonly DiskQueue _disk = World.Current.Disk;
    readonly Dictionary<string, string> _known = [];   // what this run last read from a file, or wrote there; touched only by the disk's work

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
                text = _known[name] = File.ReadAllText(path);
        }, $"[Backend] {name} can't be read and is ignored");
        if (Task.WaitAny([read], Disk.LongestWait) >= 0)
            return text;

        // What comes after all is nobody's knowledge, so that it is kept aside instead of replaced.
        _disk.Do(() => _known.Remove(name), $"[Backend] {name} can't be forgotten");
        _disk.Warn($"[Backend] {name} can't be read in time and is ignored");
        return null;
    }

    /// <summary>Replaces a file, whole or not at all. The task fails if the disk refuses.</summary>
    public Task Write(string name, string text)
    {
        if (folder != null)
            return _disk.Do(() => Replace(folder, name, text), $"[Backend] {name} can't be written and stays as it is");

        _inMemory[name] = new StringBuilder(text);
        return Task.CompletedTask;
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

    void Replace(string folder, string name, string text)
    {
        var (path, bytes) = (Path.Combine(Directory.CreateDirectory(folder).FullName, name), Encoding.UTF8.GetBytes(text));
        string next;
        using (var file = CreateNext(path))
        {
            file.Write(bytes);
            Disk.Flush(file);
            next = file.Name;
        }
        if (File.Exists(path) && File.ReadAllText(path) != _known.GetValueOrDefault(name))
            KeepAside(path);
        File.Move(next, path, overwrite: true);
        _known[name] = Encoding.UTF8.GetString(bytes);   // half an emoji, as in a name cut short, comes back as another letter
    }

    /// <summary>What another user left under the first name mustn't stop the writing.</summary>
    static FileStream CreateNext(string path)
    {
        try
        {
            return File.Create($"{path}.next");
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            return File.Create($"{path}.next-2");
        }
    }

    /// <summary>It came into the folder while the game ran: mounted late, synchronised, or put there by hand.</summary>
    void KeepAside(string path)
    {
        var aside = Disk.FreeName($"{path}.found-");
        File.Move(path, aside);
        _disk.Warn($"[Backend] {path} has come from elsewhere since the start, and is kept as {aside}");
    }

    void AppendInMemory(string name, string line, int fullBytes)
    {
        if (_inMemory.TryGetValue(name, out var text) && text.Length >= fullBytes)
            (_inMemory[$"{name}.old"], text) = (text, null);
        _inMemory[name] = (text ?? new StringBuilder()).Append(line).Append('\n');
    }
}
