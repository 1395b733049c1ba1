using System.Globalization;

namespace Lampway;

/// <summary>A code that the game's makers give out: what it brings, until when, and to how many accounts on one computer.</summary>
public class GiftCode
{
    public const string File = "data/giftcodes.csv";

    const char Dash = '-';

    public readonly string code;
    public readonly DateTime lastDay;   // on which it works, by the server's clock
    public readonly int uses;
    public readonly List<BaseItem> gifts;

    public GiftCode(Row row)
    {
        code = row.Text("code");
        uses = row.Int("uses");
        gifts = row.Items("gifts");
        if (!HasValidLength(code) || code != Tidy(code) || !code.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == Dash))
            throw row.Mistake("code", $"'{code}' is not made of 4 to 32 capital letters, digits and dashes");
        if (!DateTime.TryParseExact(row.Text("last_day"), "yyyy-MM-dd", null, DateTimeStyles.None, out lastDay))
            throw row.Mistake("last_day", $"'{row.Text("last_day")}' is no day like 2027-02-28");
    }

    /// <summary>Null if the game ships no such code.</summary>
    public static GiftCode? Find(string code) =>
        CSVReader.Read(World.Current.Content.Load<TextFile>(File)!).FirstOrDefault(row => row.Text("code") == code) is { } row ? new(row) : null;

    /// <summary>A code as it is written in the table, whichever dashes and small letters it was typed with.</summary>
    public static string Tidy(string typed) => string.Concat(typed.Trim().ToUpperInvariant().Select(letter => IsDash(letter) ? Dash : letter));

    public static bool HasValidLength(string code) => code.Length is >= ConfigStatics.GIFT_CODE_MIN_LENGTH and <= ConfigStatics.GIFT_CODE_MAX_LENGTH;

    /// <summary>The codes whose gifts the player has, as he typed them.</summary>
    public static IEnumerable<string> Granted =>
        from note in Receipts.GiftCodes.Notes
        where note.StartsWith(NoteOf(""), StringComparison.Ordinal)
        select Uri.UnescapeDataString(note[NoteOf("").Length..]);

    /// <summary>The server may have missed it, and another machine would bring the gift again.</summary>
    public static void TellServerAgain()
    {
        foreach (var code in Granted)
            FirebaseFunc.Instance.TellGiftGranted(code);
    }

    /// <summary>A space would end the note.</summary>
    public static string NoteOf(string code) => $"{Auth.Instance.GetUserId()}/{Uri.EscapeDataString(code)}";

    static bool IsDash(char letter) => char.GetUnicodeCategory(letter) == UnicodeCategory.DashPunctuation || letter == '\u2212';   // a minus
}
