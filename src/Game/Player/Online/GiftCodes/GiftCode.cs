using System.Globalization;

namespace Lampway;

/// <summary>A gift code from the game's makers: its gifts, its last day, and how many accounts on one computer can use it.</summary>
public class GiftCode
{
    public const string File = "data/giftcodes.csv";

    const char Dash = '-';

    public readonly string code;
    public readonly DateTime lastDay;   // the last day on which the code works, by the server's clock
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

    /// <summary>The gift code with this text, spelt as by Tidy; null if the game has none.</summary>
    public static GiftCode? Find(string code) =>
        CSVReader.Read(World.Current.Content.Load<TextFile>(File)!).FirstOrDefault(row => row.Text("code") == code) is { } row ? new(row) : null;

    /// <summary>Changes a typed code to the spelling in the table: capital letters and plain dashes.</summary>
    public static string Tidy(string typed) => string.Concat(typed.Trim().ToUpperInvariant().Select(letter => IsDash(letter) ? Dash : letter));

    public static bool HasValidLength(string code) => code.Length is >= ConfigStatics.GIFT_CODE_MIN_LENGTH and <= ConfigStatics.GIFT_CODE_MAX_LENGTH;

    /// <summary>The codes whose gifts this account has already got on this device.</summary>
    public static IEnumerable<string> Granted =>
        from note in Receipts.GiftCodes.Notes
        where note.StartsWith(NoteOf(""), StringComparison.Ordinal)
        select Uri.UnescapeDataString(note[NoteOf("").Length..]);

    /// <summary>Tells the server again which codes were used. If it had missed one, the player could use that again on another machine.</summary>
    public static void TellServerAgain()
    {
        foreach (var code in Granted)
            FirebaseFunc.Instance.TellGiftGranted(code);
    }

    /// <summary>The text by which <see cref="Receipts"/> knows that this account has used the code. Escaped, because a space would end it.</summary>
    public static string NoteOf(string code) => $"{Auth.Instance.GetUserId()}/{Uri.EscapeDataString(code)}";

    /// <summary>True for every kind of dash, and for the minus sign.</summary>
    static bool IsDash(char letter) => char.GetUnicodeCategory(letter) == UnicodeCategory.DashPunctuation || letter == '\u2212';
}
