using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Lampway.Desktop;

/// <summary>
/// The log beside the saved game: what one run reports, and how it ended. The run before, or what has grown too long, is kept as <see cref="OldName"/>.
/// It may be handed on: whose machine it was can't be read there.
/// </summary>
sealed partial class LogFile
{
    public const string Name = "log.txt", OldName = "log.old.txt";
    public const int MostBytes = 256 * 1024;   // of each

    const int LongestEntry = 8000, MostWaiting = MostBytes / 4;   // letters; none has more than three bytes

    // The game's folder first: people name theirs after themselves, and it may lie in their home.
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

    /// <summary>From any thread. It is on its way to the disk at once, but nobody waits for that; if the disk is silent for long, what comes meanwhile is lost.</summary>
    public void Add(string entry)
    {
        lock (_waiting)
        {
            if (_waiting.Length < MostWaiting)
                Hand(entry);
        }
    }

    /// <summary>Returns when the disk has the last words too, unless it is silent.</summary>
    public void Finish(string lastWords)
    {
        lock (_waiting)
            Hand(lastWords);
        Task.WaitAny([_write], Disk.LongestWait);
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
                // The game tells the player by itself when his disk refuses.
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
            // There is none yet, or it is overwritten.
        }
    }

    /// <summary>Mail addresses, and what is as long and has as many digits as an account's id or a token.</summary>
    [GeneratedRegex(@"(?<![\w.+-])[\w.+-]{1,64}@[\w-]+\.[\w.]+|(?<![\w-])(?=(?:[A-Za-z-]{0,64}\d){4})[A-Za-z\d-]{20,}")]
    private static partial Regex Secrets();
}
