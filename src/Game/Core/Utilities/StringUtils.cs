using System.Text;
using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>Colours words for labels, and describes exceptions and listeners for the log.</summary>
public static partial class StringUtils
{
    [GeneratedRegex("<color=(#[0-9a-f]*)>", RegexOptions.IgnoreCase)]
    private static partial Regex ColorMark { get; }

    [Kept] public static string GetColorText(string text, Color color) => $"{MarkOf(color)}{text}</color>";

    /// <summary>Sets the opacity of all marks like &lt;color=#FF0000&gt; in a text. A mark with an invalid colour becomes white.</summary>
    [Kept] public static string ChangeAlphaColorText(string text, float alpha) => ColorMark.IsMatch(text) ? WithAlpha(text, alpha) : text;

    [Kept] public static string AddNewLine(string text) => text + "\n";

    /// <summary>The message and stack trace of an exception, then of its <c>InnerException</c>, and so on.</summary>
    public static string FlattenException(Exception? exception)
    {
        var lines = new StringBuilder();
        for (; exception != null; exception = exception.InnerException)
            lines.AppendLine(exception.Message).AppendLine(exception.StackTrace).AppendLine();
        return lines.ToString();
    }

    /// <summary>All listeners of an event, each as "target.Method / ".</summary>
    [Kept]
    public static string FlattenInvocationList(Delegate? action) =>
        string.Concat((action?.GetInvocationList() ?? []).Select(listener => $"{listener.Target}.{listener.Method.Name} / "));

    // Sets the opacity of all colour marks in a text. A method of its own, because one with this lambda allocates memory on every call, even for a
    // text without marks.
    static string WithAlpha(string text, float alpha) =>
        ColorMark.Replace(text, mark => MarkOf((Color.FromHex(mark.Groups[1].ValueSpan) ?? Color.White) with { A = alpha }));

    /// <summary>The mark that begins a coloured text. Always has eight digits, but a colour's own text leaves out two if it is opaque.</summary>
    static string MarkOf(Color color) => $"<color={color}{(color.A < 1 ? "" : "FF")}>";
}
