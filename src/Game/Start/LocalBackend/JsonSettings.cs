using System.Globalization;
using System.Text.Json;

namespace Lampway;

/// <summary>Settings from a JSON file that somebody wrote by hand. If a switch or number is wrong, that is logged, and its default applies.</summary>
public sealed class JsonSettings
{
    /// <summary>Allows comments and trailing commas: people write them.</summary>
    public static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    readonly string _file;
    readonly Dictionary<string, string> _texts = [];
    readonly HashSet<string> _read = [];

    /// <param name="json">Null if the file is missing or can't be read.</param>
    public JsonSettings(string file, string? json)
    {
        _file = file;
        if (json == null)
            return;

        try
        {
            using var document = JsonDocument.Parse(json, Lenient);
            foreach (var member in document.RootElement.EnumerateObject())
                _texts[member.Name] = member.Value.ValueKind == JsonValueKind.String ? member.Value.GetString()! : member.Value.GetRawText();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            _texts.Clear();
            Report(error is JsonException { LineNumber: { } line } ? $"line {line + 1} is no JSON" : "it holds no JSON object", "the file");
        }
    }

    /// <summary>All values as text: strings without their quotes, everything else as it is written.</summary>
    public IReadOnlyDictionary<string, string> Texts => _texts;

    public string? Text(string key)
    {
        _read.Add(key);
        return _texts.GetValueOrDefault(key);
    }

    public bool Switch(string key, bool or) =>
        Text(key) is not { } text ? or
        : bool.TryParse(text, out var value) ? value
        : Refuse(key, "true or false", or);

    public double Number(string key, double or, double least, double most) =>
        Text(key) is not { } text ? or
        : double.TryParse(text, NumberStyles.Float, null, out var value) && value >= least && value <= most ? value
        : Refuse(key, $"a number from {least} to {most}", or);

    /// <summary>Warns of settings that no service has read: most likely their names are misspelt.</summary>
    public void ReportUnread()
    {
        foreach (var key in _texts.Keys)
        {
            if (!_read.Contains(key))
                Log.Warning($"[Backend] {_file}: '{key}' is no setting and is ignored{Spelling.Hint(key, _read)}");
        }
    }

    T Refuse<T>(string key, string wanted, T instead)
    {
        Report($"'{key}' must be {wanted}", "it");
        return instead;
    }

    void Report(string mistake, string ignored) => Log.Warning($"[Backend] {_file}: {mistake}; {ignored} is ignored");
}
