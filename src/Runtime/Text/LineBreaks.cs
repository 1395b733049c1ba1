using System.Buffers;

namespace Runtime;

/// <summary>Where a line may end.</summary>
static class LineBreaks
{
    /// <summary>Thai has no spaces between words, nor Japanese between phrases; their texts carry this instead.</summary>
    const char WordEnd = '\u200B';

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
        var (before, letter) = (text[at - 1], text[at]);
        if (IsGap(letter))
            return false;
        if (IsGap(before))
            return before != ' ' || !IsUnit(text, at);
        if (before is '-' or '‐' or '–')
            return at > 1 && char.IsLetter(text[at - 2]) && char.IsLetter(letter);   // neither "-5" nor "5-star" is torn
        return !hasMarks && (StandsAlone(before) || StandsAlone(letter)) && !NeverFirst.Contains(letter) && !NeverLast.Contains(before)
            && !char.IsAsciiDigit(before);   // "30秒": what is counted stays with its number
    }

    /// <summary>One such letter and its full stop, with nothing after them.</summary>
    public static bool IsLonely(ReadOnlySpan<char> end) => end.Length < 3 && StandsAlone(end[0]) && end[1..].IndexOfAnyExcept(NeverFirst) < 0;

    /// <summary>A lone letter after a number, as in "2 s", stays with it.</summary>
    static bool IsUnit(ReadOnlySpan<char> text, int at) =>
        at > 1 && char.IsDigit(text[at - 2]) && char.IsLower(text[at]) && (at + 1 == text.Length || !char.IsLetterOrDigit(text[at + 1]));

    /// <summary>Han letters, kana and their punctuation. Korean has spaces, and reads best with its words whole.</summary>
    static bool StandsAlone(char letter) =>
        letter is (>= '\u3000' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF9F');
}
