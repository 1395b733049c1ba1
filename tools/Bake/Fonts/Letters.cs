using System.Globalization;
using System.Text;

namespace Bake.Fonts;

/// <summary>The sets of letters that fonts are cut to.</summary>
static class Letters
{
    const int FirstCell = 0x40, LastCell = 0xFE;

    /// <summary>Further letters that Japanese names use: half-width ones and some rare characters.</summary>
    static readonly string InNames = string.Concat(Enumerable.Range(0xFF61, 0xFF9F - 0xFF61 + 1).Select(code => (char)code)) + "\u3094𠮷髙﨑";

    /// <summary>Letters that every language needs, because the game puts numbers, players' names and signs into texts.</summary>
    public static IEnumerable<Rune> Always =>
        Enumerable.Range(' ', '~' - ' ' + 1).Select(code => new Rune(code)).Concat($"\u00A0×·…{InNames}".EnumerateRunes());

    public static IEnumerable<Rune> OfTable(ContentFiles files, string language) =>
        TextTable.Of(files, language)!.Entries.Values.SelectMany(entry => entry.Text.EnumerateRunes()).Distinct();

    /// <summary>Returns letters from a national code table. A line of the font list says which, like <c>codepage=936 rows=A1,B0-F7</c>.</summary>
    public static IEnumerable<Rune> Common(SourceLine line)
    {
        if (line.Option("codepage") is not { } page)
            return [];

        var encoding = CodePagesEncodingProvider.Instance.GetEncoding((int)line.Float(page)) ?? throw line.Mistake($"no code page {page}");
        return
            from span in (line.Option("rows") ?? throw line.Mistake("a code page needs rows, like rows=A1,B0-F7")).Split(',')
            let ends = Convert.FromHexString(span.Replace("-", ""))
            from row in Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)
            from cell in Enumerable.Range(FirstCell, LastCell - FirstCell + 1)
            let written = encoding.GetString([(byte)row, (byte)cell])
            where written.Length == 1 && Rune.IsValid(written[0]) && char.GetUnicodeCategory(written[0]) != UnicodeCategory.PrivateUse
            select new Rune(written[0]);
    }

    public static bool IsHan(Rune letter) => letter.Value is (>= 0x3400 and <= 0x9FFF) or (>= 0xF900 and <= 0xFAFF) or (>= 0x20000 and <= 0x3FFFF);
}
