using System.Globalization;
using System.Text;

namespace Runtime;

/// <summary>Settings as a file: a line of type, key and value for each, with tabs between, and at the end a checksum of them all.</summary>
static class SettingsText
{
    const int ChecksumLineLength = 26, CodeLength = 4;

    public static bool CanHold(object? value) => TypeOf(value) != null;

    public static byte[] Write(Dictionary<string, object> values)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values.OrderBy(it => it.Key, StringComparer.Ordinal))
        {
            text.Append(TypeOf(value)).Append('\t');
            AppendEscaped(text, key).Append('\t');
            AppendEscaped(text, Convert.ToString(value, CultureInfo.InvariantCulture)!).Append('\n');
        }

        var lines = Encoding.UTF8.GetBytes(text.ToString());
        return [.. lines, .. ChecksumLine(lines)];
    }

    /// <summary>Null if the file isn't exactly as it was written, or was written by rules that this version doesn't know.</summary>
    public static Dictionary<string, object>? Read(ReadOnlySpan<byte> file)
    {
        var lines = file[..Math.Max(0, file.Length - ChecksumLineLength)];
        if (!file[lines.Length..].SequenceEqual(ChecksumLine(lines)))
            return null;

        try
        {
            return Encoding.UTF8.GetString(lines).Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(line => line.Split('\t'))
                .ToDictionary(cells => Unescaped(cells[1]), cells => Parse(cells[0], Unescaped(cells[2])));
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
        {
            return null;
        }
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

    /// <summary>What would break a line, or not survive as UTF-8, is written as its code: <c>\000A</c>.</summary>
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

    /// <summary>FNV-1a: it finds damage, and is no defence against cheating.</summary>
    static byte[] ChecksumLine(ReadOnlySpan<byte> lines)
    {
        const ulong Start = 0xCBF29CE484222325, Prime = 0x100000001B3;
        var sum = Start;
        foreach (var part in lines)
            sum = (sum ^ part) * Prime;
        return Encoding.ASCII.GetBytes($"checksum\t{sum:X16}\n");
    }
}
