using System.Buffers;

namespace Runtime;

/// <summary>Where a line may end.</summary>
static class LineBreaks
{
    /// <summary>Thai has no spaces between words, nor Japanese between phrases; their texts carry this instead.</summary>
    const char WordEnd = '\u200B';

    /// <summary>In letters. Longer words would leave too much of a narrow line empty.</summary>
    const int LongestCounted = 7;

    static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        ",.!?:;)]}%…”’»、。，．！？：；）］｝」』】》〉〕％・～〜—ー々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ");
    static readonly SearchValues<char> NeverLast = SearchValues.Create("([{“‘«（［｛「『【《〈〔");

    /// <summary>What takes no room at the end of a line.</summary>
    public static bool IsGap(char letter) => letter is ' ' or '\n' or '\u3000' or WordEnd;

    /// <summary>Such a text breaks nowhere else, but for its spaces.</summary>
    public static bool HasMarks(ReadOnlySpan<char> text) => text.Contains(WordEnd);

    /// <summary>Whether the letter at that place, which is not the first, may begin a line.</summary>
    public static bool MayBreakBefore(ReadOnlySpan<char> text, int at, bool hasMarks)
    {
        var before = text[at - 1];
        var letter = text[at];
        if (IsGap(letter))
            return false;
        if (IsGap(before))
            return before != ' ' || !IsCounted(text, at);
        if (before is '-' or '‐' or '–' or '〜')
            return at > 1 && char.IsLetter(text[at - 2]) && char.IsLetter(letter);   // neither "-5" nor "5-star" is torn
        return !hasMarks && (StandsAlone(before) || StandsAlone(letter)) && !NeverFirst.Contains(letter) && !NeverLast.Contains(before)
            && !char.IsAsciiDigit(before);   // "30秒": what is counted stays with its number
    }

    /// <summary>One such letter and its full stop, with nothing after them.</summary>
    public static bool IsLonely(ReadOnlySpan<char> end) => end.Length < 3 && StandsAlone(end[0]) && end[1..].IndexOfAnyExcept(NeverFirst) < 0;

    /// <summary>A short word stays with the number before it: "2 s", "5 giây", "30 Tage".</summary>
    static bool IsCounted(ReadOnlySpan<char> text, int at)
    {
        if (at < 2 || !char.IsDigit(text[at - 2]) || !char.IsLetter(text[at]))
            return false;

        var end = at;
        while (end < text.Length && !IsGap(text[end]) && text[end] != '\u00A0' && !NeverFirst.Contains(text[end]))
            end++;
        return end - at <= LongestCounted;
    }

    /// <summary>Han letters, kana and their punctuation. Korean has spaces, and reads best with its words whole.</summary>
    static bool StandsAlone(char letter) =>
        letter is (>= '\u3000' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF9F');
}
