using Microsoft.Data.Sqlite;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The server's texts on disk, a row for each. Only the disk's work calls it, so it may take its time.</summary>
sealed class LeafFile(string folder)
{
    public const string Name = "database.db";

    /// <summary>Read if there is no database: a text under each path.</summary>
    const string OldName = "database.json";

    const int NoDatabase = 26, Damaged = 11;

    readonly string _path = Path.Combine(folder, Name);
    readonly Dictionary<string, string> _texts = [];             // what the file should hold
    readonly Dictionary<string, string?> _owed = [];             // and what of that it doesn't yet; null for one that is gone
    (DateTime, long)? _seen;                                     // how it looked when this run last read or wrote it

    /// <summary>When and how long it was written last.</summary>
    (DateTime, long) Look => new FileInfo(_path) is { Exists: true } file ? (file.LastWriteTimeUtc, file.Length) : default;

    public IReadOnlyDictionary<string, string> Load()
    {
        Disk.AwaitFree(_path);   // or the player would be signed out
        if (!File.Exists(_path) || !ReadRows())
            ReadOldFile();
        return new Dictionary<string, string>(_texts);
    }

    /// <summary>All or nothing. What the disk refuses is written with the next.</summary>
    public void Write(IReadOnlyDictionary<string, string?> changes)
    {
        foreach (var (path, text) in changes)
        {
            _owed[path] = text;
            if (text == null)
                _texts.Remove(path);
            else
                _texts[path] = text;
        }

        if (File.Exists(_path) && _seen != Look)
            Meet();
        if (!File.Exists(_path))
            OweAll();

        Directory.CreateDirectory(folder);
        try
        {
            Commit();
        }
        finally
        {
            _seen = Look;
        }
        _owed.Clear();
    }

    /// <summary>If somebody has removed it.</summary>
    public void BringBack()
    {
        if (_texts.Count > 0 && !File.Exists(_path))
            Write(new Dictionary<string, string?>());
    }

    void Commit()
    {
        using var connection = Open();
        using var transaction = connection.BeginTransaction();
        Run(connection, "CREATE TABLE IF NOT EXISTS leaf (path TEXT PRIMARY KEY, text TEXT NOT NULL) WITHOUT ROWID");
        foreach (var (path, text) in _owed)
        {
            if (text == null)
                Run(connection, "DELETE FROM leaf WHERE path = $path", ("$path", path));
            else
                Run(connection, "INSERT INTO leaf VALUES ($path, $text) ON CONFLICT DO UPDATE SET text = $text", ("$path", path), ("$text", text));
        }
        transaction.Commit();
    }

    /// <summary>One that couldn't be read at the start is read now. Any other has come from elsewhere: put there by hand, or synchronised.</summary>
    void Meet()
    {
        if (_seen != null)
        {
            KeepAside("found");
            return;
        }

        try
        {
            ReadRows();
        }
        catch (SqliteException) when (!File.Exists(_path))
        {
            // It was damaged, and lies aside.
        }
    }

    /// <summary>What is still owed to it is newer. False if it holds nothing, since its first writing was cut off.</summary>
    bool ReadRows()
    {
        try
        {
            using var connection = Open();
            using var command = connection.CreateCommand();
            command.CommandText = "SELECT 1 FROM sqlite_master WHERE name = 'leaf'";
            if (command.ExecuteScalar() == null)
                return false;

            command.CommandText = "SELECT path, text FROM leaf";
            using var rows = command.ExecuteReader();
            while (rows.Read())
            {
                if (!_owed.ContainsKey(rows.GetString(0)))
                    _texts[rows.GetString(0)] = rows.GetString(1);
            }
        }
        catch (SqliteException error) when (error.SqliteErrorCode is NoDatabase or Damaged)
        {
            KeepAside("damaged");
            throw;
        }
        _seen = Look;
        return true;
    }

    void ReadOldFile()
    {
        var old = Path.Combine(folder, OldName);
        if (!File.Exists(old))
            return;

        Write(JsonConvert.DeserializeObject<Dictionary<string, string?>>(Disk.ReadText(old)) ?? []);
        File.Move(old, $"{old}.old", overwrite: true);
    }

    void OweAll()
    {
        _owed.Clear();
        foreach (var (path, text) in _texts)
            _owed[path] = text;
    }

    void KeepAside(string why)
    {
        File.Move(_path, Disk.FreeName($"{_path}.{why}-"));
        File.Delete($"{_path}-journal");   // it would be played into the next database
    }

    /// <summary>Anew each time: no file is held that somebody wants to copy, move or unmount.</summary>
    SqliteConnection Open()
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = _path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    static void Run(SqliteConnection connection, string sql, params ReadOnlySpan<(string Name, string Value)> values)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        command.ExecuteNonQuery();
    }
}
