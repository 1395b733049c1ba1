using System.Text;

namespace Lampway;

/// <summary>The local backend's files. A disk that refuses is reported once, and the game goes on.</summary>
/// <param name="folder">Without one, as in a blind world, the files are kept in memory.</param>
public sealed class LocalFiles(string? folder)
{
    readonly Dictionary<string, StringBuilder> _inMemory = [];
    readonly Dictionary<string, string> _known = [];   // what this run last read from a file, or wrote there

    /// <summary>Null if there is no such file, or it can't be read.</summary>
    public string? Read(string name)
    {
        if (folder == null)
            return _inMemory.GetValueOrDefault(name)?.ToString();

        try
        {
            var path = Path.Combine(folder, name);
            return Path.Exists(path) ? _known[name] = File.ReadAllText(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(Severity.Warning, $"[Backend] {name} can't be read and is ignored: {error.Message}");
            return null;
        }
    }

    /// <summary>Replaces a file, whole or not at all, and says which.</summary>
    public bool Write(string name, string text)
    {
        if (folder == null)
        {
            _inMemory[name] = new StringBuilder(text);
            return true;
        }

        try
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
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(Severity.Warning, $"[Backend] {name} can't be written and stays as it is: {error.Message}");
            return false;
        }
    }

    /// <summary>Adds a line to a log. One that is full becomes <c>NAME.old</c>, in place of the last such, and a new one is begun.</summary>
    public void AppendLine(string name, string line, int fullBytes)
    {
        if (folder == null)
        {
            AppendInMemory(name, line, fullBytes);
            return;
        }

        try
        {
            var path = Path.Combine(Directory.CreateDirectory(folder).FullName, name);
            if (new FileInfo(path) is { Exists: true } file && file.Length >= fullBytes)
                file.MoveTo($"{path}.old", overwrite: true);
            File.AppendAllText(path, $"{line}\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(Severity.Warning, $"[Backend] {name} can't be written and loses lines: {error.Message}");
        }
    }

    /// <summary>What another user left under the first name mustn't stop the writing.</summary>
    static FileStream CreateNext(string path)
    {
        try
        {
            return File.Create($"{path}.next");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return File.Create($"{path}.next-2");
        }
    }

    /// <summary>It came into the folder while the game ran: mounted late, synchronised, or put there by hand.</summary>
    static void KeepAside(string path)
    {
        var aside = Disk.FreeName($"{path}.found-");
        File.Move(path, aside);
        Log.Warning($"[Backend] {path} has come from elsewhere since the start, and is kept as {aside}");
    }

    void AppendInMemory(string name, string line, int fullBytes)
    {
        if (_inMemory.TryGetValue(name, out var text) && text.Length >= fullBytes)
            (_inMemory[$"{name}.old"], text) = (text, null);
        _inMemory[name] = (text ?? new StringBuilder()).Append(line).Append('\n');
    }
}
