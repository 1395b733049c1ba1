using System.Text;

namespace Lampway;

/// <summary>The local backend's files. A disk that refuses is reported once, and the game goes on.</summary>
/// <param name="folder">Without one, as in a blind world, the files are kept in memory.</param>
public sealed class LocalFiles(string? folder)
{
    readonly Dictionary<string, StringBuilder> _inMemory = [];

    /// <summary>Null if there is no such file, or it can't be read.</summary>
    public string? Read(string name)
    {
        if (folder == null)
            return _inMemory.GetValueOrDefault(name)?.ToString();

        try
        {
            var path = Path.Combine(folder, name);
            return Path.Exists(path) ? File.ReadAllText(path) : null;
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
            var path = Path.Combine(Directory.CreateDirectory(folder).FullName, name);
            using (var next = File.Create($"{path}.next"))
            {
                next.Write(Encoding.UTF8.GetBytes(text));
                next.Flush(flushToDisk: true);
            }
            File.Move($"{path}.next", path, overwrite: true);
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

    void AppendInMemory(string name, string line, int fullBytes)
    {
        if (_inMemory.TryGetValue(name, out var text) && text.Length >= fullBytes)
            (_inMemory[$"{name}.old"], text) = (text, null);
        _inMemory[name] = (text ?? new StringBuilder()).Append(line).Append('\n');
    }
}
