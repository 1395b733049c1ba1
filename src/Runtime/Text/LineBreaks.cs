using System.Buffers;

namespace Runtime;

/// <summary>Decides where a line can end.</summary>
static class LineBreaks
{
    /// <summary>Marks where a line can end. Thai has no spaces between words, and Japanese none between phrases, so their texts contain this sign.</summary>
    const char WordEnd = '\u200B';

    /// <summary>The longest word that is kept together with a number, in letters. Longer ones would leave too much of a narrow line empty.</summary>
    const int LongestCounted = 7;

    static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        ",.!?:;)]}%…”’»、。，．！？：；）］｝」』】》〉〕％・～〜—ー々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ");
    static readonly SearchValues<char> NeverLast = SearchValues.Create("([{“‘«（［｛「『【《〈〔");

    /// <summary>True for a letter that takes no room at the end of a line.</summary>
    public static bool IsGap(char letter) => letter is ' ' or '\n' or '\u3000' or WordEnd;

    /// <summary>True if the text has marks for line ends. <see cref="MayBreakBefore"/> then allows only these, gaps, hyphens and dashes.</summary>
    public static bool HasMarks(ReadOnlySpan<char> text) => text.Contains(WordEnd);

    /// <summary>True if the letter at this place can begin a line. Only call it for places after the first letter of the text.</summary>
    /// <param name="hasMarks">What <see cref="HasMarks"/> returns for the text.</param>
    public static bool MayBreakBefore(ReadOnlySpan<char> text, int at, bool hasMarks)
    {
        var before = text[at - 1];
        var letter = text[at];
        if (IsGap(letter))
            return false;
        if (IsGap(before))
            return before != ' ' || !IsCounted(text, at);
        if (before is '-' or '‐' or '–' or '〜')
            return at > 1 && char.IsLetter(text[at - 2]) && char.IsLetter(letter);   // doesn't break "-5" or "5-star"
        return !hasMarks && (StandsAlone(before) || StandsAlone(letter)) && !NeverFirst.Contains(letter) && !NeverLast.Contains(before)
            && !char.IsAsciiDigit(before);   // "30秒" stays together, because it is a number with its unit
    }

    /// <summary>True if the rest of a text is only a single Chinese or Japanese letter, perhaps with a sign that can't begin a line.</summary>
    public static bool IsLonely(ReadOnlySpan<char> end) => end.Length < 3 && StandsAlone(end[0]) && end[1..].IndexOfAnyExcept(NeverFirst) < 0;

    /// <summary>True if a short word after a number begins here, as in "2 s", "5 giây" or "30 Tage". The two mustn't be separated.</summary>
    static bool IsCounted(ReadOnlySpan<char> text, int at)
    {
        if (at < 2 || !char.IsDigit(text[at - 2]) || !char.IsLetter(text[at]))
            return false;

        var end = at;
        while (end < text.Length && !IsGap(text[end]) && text[end] != '\u00A0' && !NeverFirst.Contains(text[end]))
            end++;
        return end - at <= LongestCounted;
    }

    /// <summary>True for Chinese and Japanese letters and punctuation, between which lines can break. Korean reads best with whole words.</summary>
    static bool StandsAlone(char letter) =>
        letter is (>= '\u3000' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF9F');
}
