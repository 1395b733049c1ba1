using System.Globalization;
using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>How each language writes numbers, and which form of a word it uses beside them.</summary>
public static partial class Grammar
{
    static readonly NumberFormatInfo WithComma = new() { NumberDecimalSeparator = ",", NumberGroupSeparator = "." };

    /// <summary>The number format of a language: 1.5 or 1,5.</summary>
    public static NumberFormatInfo NumbersOf(LanguageType language) => language switch
    {
        LanguageType.en or LanguageType.th or LanguageType.zh or LanguageType.ko or LanguageType.ja => NumberFormatInfo.InvariantInfo,
        _ => WithComma,
    };

    /// <summary>How many forms a word has in texts like {0|day|days}. Languages with only one simply write the word.</summary>
    public static int FormsOf(LanguageType language) => language switch
    {
        LanguageType.pl or LanguageType.ru => 3,
        LanguageType.en or LanguageType.de or LanguageType.es or LanguageType.fr or LanguageType.it or LanguageType.nl or LanguageType.pt => 2,
        _ => 1,
    };

    /// <summary>
    /// The index of the form for this many things, for words with several forms. In Russian: 0 for 1, 21, 31 …, 1 for fractions, 2–4, 22–24 …,
    /// 2 for all others.
    /// </summary>
    public static int FormFor(LanguageType language, double count) => language switch
    {
        LanguageType.fr => count < 2 ? 0 : 1,
        LanguageType.ru or LanguageType.pl when count % 1 != 0 => 1,
        LanguageType.ru when count % 10 == 1 && count % 100 != 11 => 0,
        LanguageType.pl when count == 1 => 0,
        LanguageType.ru or LanguageType.pl => count % 10 is >= 2 and <= 4 && count % 100 is < 12 or > 14 ? 1 : 2,
        _ => count == 1 ? 0 : 1,
    };

    /// <summary>
    /// Fills in {0}, {1} and so on, and chooses between the words of {0|day|days} by the value of {0}, or by the last number in it ("1 › 2").
    /// Throws if the text doesn't fit its values.
    /// </summary>
    public static string Fill(string text, params object?[] values)
    {
        var language = Languages.Current;
        var numbers = NumbersOf(language);
        if (text.Contains('|'))
            text = WordByNumber().Replace(text, match => FormOf(match.Groups[2].Value.Split('|'), int.Parse(match.Groups[1].Value)));
        return string.Format(numbers, text, values);

        string FormOf(string[] forms, int place)
        {
            if (place >= values.Length)
                throw new FormatException($"There is no value for {{{place}}} in '{text}'");

            var value = Mark().Replace(Convert.ToString(values[place], numbers) ?? "", "");
            var number = Number().Matches(value).LastOrDefault()?.Value;
            return number == null ? forms[^1] : forms[Math.Min(FormFor(language, double.Parse(number, numbers)), forms.Length - 1)];
        }
    }

    [GeneratedRegex(@"\{(\d+)\|([^{}]*)\}")]
    private static partial Regex WordByNumber();

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Mark();

    [GeneratedRegex(@"\d+([.,]\d+)?")]
    private static partial Regex Number();
}
