using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Runtime;

/// <summary>
/// The settings as a file. Each setting has a line with its type, key, value and checksum, separated by tabs. A checksum of everything is at the end.
/// The first line lists all keys, which tells what a damaged file has lost. Older versions only read the first three cells of a line.
/// </summary>
static class SettingsText
{
    const string KeyOfList = "\0";   // the key of the first line, which lists all others; no setting has this name
    const int ChecksumLineLength = 26, CodeLength = 4;

    public static bool CanHold(object? value) => TypeOf(value) != null;

    public static byte[] Write(Dictionary<string, object> values)
    {
        var keys = values.Keys.Order(StringComparer.Ordinal).ToList();
        var file = new List<byte>();
        AppendLine(file, KeyOfList, string.Join('\n', keys));
        foreach (var key in keys)
            AppendLine(file, key, values[key]);

        file.AddRange(ChecksumLine(CollectionsMarshal.AsSpan(file)));
        return [.. file];
    }

    /// <summary>Reads everything usable: in a damaged file, the lines with a correct checksum or, if none has one, those that make sense.</summary>
    public static SettingsCopy Read(ReadOnlySpan<byte> file)
    {
        var lines = file[..Math.Max(0, file.Length - ChecksumLineLength)];
        var isAsWritten = file[lines.Length..].SequenceEqual(ChecksumLine(lines));
        var text = Encoding.Latin1.GetString(isAsWritten ? lines : file);   // one letter for each byte
        var all = text.Split('\n')[..^1];
        var proven = isAsWritten ? all : ProvenLinesIn(text);
        var isProven = isAsWritten || proven is not [];

        var values = new Dictionary<string, object>();
        var isUnderstood = true;
        foreach (var line in isProven ? proven : all)
        {
            if (ReadLine(line) is { } entry)
                values[entry.Key] = entry.Value;
            else
                isUnderstood = false;
        }

        var isWhole = isAsWritten && isUnderstood;
        var list = values.Remove(KeyOfList, out var keys) && isProven ? ((string)keys).Split('\n', StringSplitOptions.RemoveEmptyEntries) : null;
        return new SettingsCopy(values, isWhole ? [.. values.Keys] : list, isWhole, isProven);
    }

    static string? TypeOf(object? value) => value switch
    {
        string => "string",
        int => "int",
        long => "long",
        float => "float",
        bool => "bool",
        _ => null,
    };

    static object Parse(string type, string text) => type switch
    {
        "int" => int.Parse(text, CultureInfo.InvariantCulture),
        "long" => long.Parse(text, CultureInfo.InvariantCulture),
        "float" => float.Parse(text, CultureInfo.InvariantCulture),
        "bool" => bool.Parse(text),
        _ => text,
    };

    static void AppendLine(List<byte> file, string key, object value)
    {
        var text = new StringBuilder(TypeOf(value)).Append('\t');
        AppendEscaped(text, key).Append('\t');
        AppendEscaped(text, Convert.ToString(value, CultureInfo.InvariantCulture)!);
        var cells = Encoding.UTF8.GetBytes(text.ToString());
        file.AddRange(cells);
        file.AddRange(Encoding.ASCII.GetBytes($"\t{Checksum(cells):X16}\n"));
    }

    /// <summary>Finds all lines with a correct checksum. Damage may have joined or broken lines, so they can begin anywhere.</summary>
    static string[] ProvenLinesIn(string text) =>
    [
        .. Regex.Matches(text, @"(?=((?:string|int|long|float|bool)\t[^\t\n]*\t[^\t\n]*)\t([0-9A-F]{16}))")
            .Where(found => $"{Checksum(Encoding.Latin1.GetBytes(found.Groups[1].Value)):X16}" == found.Groups[2].Value)
            .Select(found => found.Groups[1].Value),
    ];

    static KeyValuePair<string, object>? ReadLine(string line)
    {
        try
        {
            return Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(line)).Split('\t') is [var type, var key, var value, ..] ? new(Unescaped(key), Parse(type, Unescaped(value))) : null;
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Appends a text. Replaces line breaks, tabs, backslashes and the like with their codes, such as <c>\000A</c>.</summary>
    static StringBuilder AppendEscaped(StringBuilder into, string text)
    {
        var done = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is < ' ' or '\\' || char.IsSurrogate(text[i]))
            {
                into.Append(text, done, i - done).Append($"\\{(int)text[i]:X4}");
                done = i + 1;
            }
        }
        return into.Append(text, done, text.Length - done);
    }

    static string Unescaped(string text) => string.Concat(text.Split('\\').Select((piece, index) =>
        index == 0 ? piece : (char)Convert.ToInt32(piece[..CodeLength], fromBase: 16) + piece[CodeLength..]));

    static byte[] ChecksumLine(ReadOnlySpan<byte> lines) => Encoding.ASCII.GetBytes($"checksum\t{Checksum(lines):X16}\n");

    /// <summary>An FNV-1a checksum. It detects damage, but doesn't prevent cheating.</summary>
    static ulong Checksum(ReadOnlySpan<byte> bytes)
    {
        const ulong Start = 0xCBF29CE484222325, Prime = 0x100000001B3;
        var sum = Start;
        foreach (var part in bytes)
            sum = (sum ^ part) * Prime;
        return sum;
    }
}
