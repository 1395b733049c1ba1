using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Lampway.Desktop;

/// <summary>
/// The log file beside the saved game: what a run reports, and how it ended. The previous run's log, or one that has grown too long, is kept as
/// <see cref="OldName"/>. Players may pass it on, so their name, mail addresses and the like are removed.
/// </summary>
sealed partial class LogFile
{
    public const string Name = "log.txt", OldName = "log.old.txt";
    public const int MostBytes = 256 * 1024;   // the largest size of the log and, separately, of the older one that is kept

    const int LongestEntry = 8000, MostWaiting = MostBytes / 4;   // in letters, which have three bytes at most

    // What could tell who the player is: folders and their account's name. The program's own folder is first: the others may be parts of its path.
    static readonly string[] Private =
    [
        System.IO.Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory),
        Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments), Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), Environment.UserName,
    ];
    static readonly Regex Names = new(
        string.Join('|', Private.Where(name => name.Length > 1).Select(name => $@"(?<!\w){Regex.Escape(name)}(?!\w)").Append("(?!)")),
        OperatingSystem.IsWindows() ? RegexOptions.IgnoreCase : RegexOptions.None);

    readonly string _old;
    readonly StringBuilder _waiting = new();
    Task _write = Task.CompletedTask;
    bool _isWriting, _hasBegun;

    public LogFile(string folder)
    {
        Path = System.IO.Path.Combine(folder, Name);
        _old = System.IO.Path.Combine(folder, OldName);
        Add($"{LockScene.Title} {typeof(LogFile).Assembly.GetName().Version?.ToString(3)}{LockScene.Commit}, started {DateTime.Now:yyyy-MM-dd}, {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}");
    }

    public string Path { get; }

    /// <summary>Adds an entry, from any thread, without waiting for the disk. If the disk doesn't respond for long, further entries are lost.</summary>
    public void Add(string entry)
    {
        lock (_waiting)
        {
            if (_waiting.Length < MostWaiting)
                Hand(entry);
        }
    }

    /// <summary>Adds the last entry, and returns when all is written, unless the disk doesn't respond.</summary>
    public void Finish(string lastWords)
    {
        lock (_waiting)
            Hand(lastWords);
        Task.WaitAny([_write], Disk.LongestWait);
    }

    /// <summary>Tells the terminal where the log is, unless it couldn't be written.</summary>
    public void PointOut()
    {
        if (File.Exists(Path))
            Console.Error.Say($"The log says more: {Path}");
    }

    void Hand(string entry)
    {
        _waiting.Append($"{DateTime.Now:HH:mm:ss.fff} ").Append(entry, 0, Math.Min(entry.Length, LongestEntry)).Append('\n');
        if (_isWriting)
            return;

        _isWriting = true;
        _write = Disk.Begin(WriteAll, after: _write);
    }

    void WriteAll()
    {
        while (true)
        {
            string text;
            lock (_waiting)
            {
                _isWriting = _waiting.Length > 0;
                if (!_isWriting)
                    return;

                text = _waiting.ToString();
                _waiting.Clear();
            }

            try
            {
                Write(Encoding.UTF8.GetBytes(Secrets().Replace(Names.Replace(text, "~"), "[hidden]")));
            }
            catch (Exception error) when (Disk.Refuses(error))
            {
                // No need to report it here: the game itself tells the player when the disk can't be written.
            }
        }
    }

    void Write(byte[] text)
    {
        var isNew = !_hasBegun || !File.Exists(Path) || new FileInfo(Path).Length + text.Length > MostBytes;
        if (isNew)
            TurnOver();
        _hasBegun = true;
        using var file = new FileStream(Path, isNew ? FileMode.Create : FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        file.Write(text);
    }

    void TurnOver()
    {
        try
        {
            File.Move(Path, _old, overwrite: true);
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            // There is no log yet, or it can't be moved and is overwritten.
        }
    }

    /// <summary>Finds mail addresses, and anything as long and with as many digits as an account's id or a token.</summary>
    [GeneratedRegex(@"(?<![\w.+-])[\w.+-]{1,64}@[\w-]+\.[\w.]+|(?<![\w-])(?=(?:[A-Za-z-]{0,64}\d){4})[A-Za-z\d-]{20,}")]
    private static partial Regex Secrets();
}
