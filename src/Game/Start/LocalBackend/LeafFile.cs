using Microsoft.Data.Sqlite;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>Stores the local server's data on disk, as texts by path in an SQLite table. Called on the disk queue: it may take long.</summary>
sealed class LeafFile(string folder)
{
    public const string Name = "database.db";

    /// <summary>The database file of older versions: a JSON object of texts by path. Read only if the new one is missing or unfinished.</summary>
    const string OldName = "database.json";

    const int NoDatabase = 26, Damaged = 11;

    readonly string _path = Path.Combine(folder, Name);
    readonly Dictionary<string, string> _texts = [];             // what the file should hold, by path
    readonly Dictionary<string, string?> _owed = [];             // changes that the file doesn't hold yet, by path; null for a deleted text
    (DateTime, long)? _seen;                                     // the file's time and length when this run last read or wrote it; null before that

    /// <summary>The file's time and length now. If they differ from those that this run last saw, another program has changed the file.</summary>
    (DateTime, long) Look => new FileInfo(_path) is { Exists: true } file ? (file.LastWriteTimeUtc, file.Length) : default;

    public IReadOnlyDictionary<string, string> Load()
    {
        Disk.AwaitFree(_path);   // while another program holds the file, it can't be read, and the player would be signed out
        if (!File.Exists(_path) || !ReadRows())
            ReadOldFile();
        return new Dictionary<string, string>(_texts);
    }

    /// <summary>Writes all changes or none; null deletes a text. Those that the disk refuses are written with the next ones.</summary>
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

    /// <summary>Writes the file again if somebody has deleted it.</summary>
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

    /// <summary>Handles a file that isn't as this run left it: renames it, or reads it if this run has neither read nor written one yet.</summary>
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
            // It was damaged and has been renamed.
        }
    }

    /// <summary>Reads all texts, except those with newer changes still to be written. False if the file has no table yet.</summary>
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
        File.Delete($"{_path}-journal");   // or SQLite would apply it to the next database
    }

    /// <summary>Opens the database for a single use, so that it isn't locked when somebody wants to copy, move or unmount it.</summary>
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
