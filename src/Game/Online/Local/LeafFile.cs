using Microsoft.Data.Sqlite;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The server's texts on disk, a row for each. Only the disk's work calls it, so it may take its time.</summary>
sealed class LeafFile(string folder)
{
    public const string Name = "database.db";

    /// <summary>From before there were rows: each text under its path.</summary>
    public const string OldName = "database.json";

    const int NoDatabase = 26, Damaged = 11;

    readonly string _path = Path.Combine(folder, Name);
    readonly Dictionary<string, string> _texts = [];             // what the file should hold
    readonly Dictionary<string, string?> _owed = [];             // and what of that it doesn't yet; null for one that is gone
    bool _isKnown;

    public IReadOnlyDictionary<string, string> Load()
    {
        try
        {
            if (File.Exists(_path))
                ReadRows();
            else
                ReadOldFile();
        }
        catch (SqliteException error) when (error.SqliteErrorCode is NoDatabase or Damaged)
        {
            _texts.Clear();
            KeepAside("damaged");
            throw;
        }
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

        // One that this run neither read nor wrote has come from elsewhere: mounted late, or put there by hand.
        if (File.Exists(_path) && !_isKnown)
            KeepAside("found");
        if (!File.Exists(_path))
            OweAll();

        Directory.CreateDirectory(folder);
        _isKnown = true;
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
        _owed.Clear();
    }

    void ReadRows()
    {
        using var connection = Open();
        using var command = connection.CreateCommand();
        command.CommandText = "SELECT path, text FROM leaf";
        using var rows = command.ExecuteReader();
        while (rows.Read())
            _texts[rows.GetString(0)] = rows.GetString(1);
        _isKnown = true;
    }

    void ReadOldFile()
    {
        var old = Path.Combine(folder, OldName);
        if (!File.Exists(old))
            return;

        Write(JsonConvert.DeserializeObject<Dictionary<string, string?>>(File.ReadAllText(old)) ?? []);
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
