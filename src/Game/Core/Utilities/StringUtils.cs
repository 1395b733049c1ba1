using System.Text;
using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>Coloured words for labels, and failures and listeners put into words for the log.</summary>
public static partial class StringUtils
{
    [GeneratedRegex("<color=(#[0-9a-f]*)>", RegexOptions.IgnoreCase)]
    private static partial Regex ColorMark { get; }

    [Kept] public static string GetColorText(string text, Color color) => $"{MarkOf(color)}{text}</color>";

    /// <summary>Gives every colour mark that opacity. A mark whose digits are no colour becomes white.</summary>
    [Kept] public static string ChangeAlphaColorText(string text, float alpha) => ColorMark.IsMatch(text) ? WithAlpha(text, alpha) : text;

    [Kept] public static string AddNewLine(string text) => text + "\n";

    /// <summary>Message and stack trace of a failure, then of each one inside it.</summary>
    public static string FlattenException(Exception? exception)
    {
        var lines = new StringBuilder();
        for (; exception != null; exception = exception.InnerException)
            lines.AppendLine(exception.Message).AppendLine(exception.StackTrace).AppendLine();
        return lines.ToString();
    }

    /// <summary>Who listens to an event: "target.Method / " for each.</summary>
    [Kept]
    public static string FlattenInvocationList(Delegate? action) =>
        string.Concat((action?.GetInvocationList() ?? []).Select(listener => $"{listener.Target}.{listener.Method.Name} / "));

    // Apart from its caller, so that a fading text without marks makes no garbage: the lambda's closure is made on entry.
    static string WithAlpha(string text, float alpha) =>
        ColorMark.Replace(text, mark => MarkOf((Color.FromHex(mark.Groups[1].ValueSpan) ?? Color.White) with { A = alpha }));

    /// <summary>Always with eight digits, where a colour by itself leaves out a full opacity.</summary>
    static string MarkOf(Color color) => $"<color={color}{(color.A < 1 ? "" : "FF")}>";
}
