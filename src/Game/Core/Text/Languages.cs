using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>The languages that the game speaks, and the one that it speaks now.</summary>
public static partial class Languages
{
    public const string English = nameof(LanguageType.en);

    /// <summary>In the order in which they are offered.</summary>
    public static IReadOnlyList<string> Codes { get; } = Enum.GetNames<LanguageType>();

    public static LanguageType Current => Enum.Parse<LanguageType>(World.Current.Language);

    /// <summary>How numbers are written in a text: 1.5 or 1,5.</summary>
    public static IFormatProvider Numbers => Grammar.NumbersOf(Current);

    /// <summary>Every label follows at once. What the language has no text for is said in English; an unknown key gives itself.</summary>
    public static void Use(World world, string code)
    {
        var table = TableOf(world, code);
        var english = TableOf(world, English);
        world.Language = code;
        world.Translate = key => OfThisGame(table.Find(key) ?? english.Find(key) ?? Unknown(key));
        LocalizeUtils.ClearCachedLocalize();
    }

    /// <summary>What the text says in English, whatever the game speaks now; empty if there is none.</summary>
    public static string InEnglish(string key) => TableOf(World.Current, English).Find(key) ?? "";

    /// <summary>Without a store, nothing is said of money: what a text marks as said for the store is left out.</summary>
    static string OfThisGame(string text) =>
        text.Contains("<store>") ? ForTheStore().Replace(text, Backend.Get<IStore>().IsOpen ? "$1" : "") : text;

    [GeneratedRegex("<store>(.*?)</store>", RegexOptions.Singleline)]
    private static partial Regex ForTheStore();

    static TextTable TableOf(World world, string code) =>
        TextTable.Of(world.Content.Files, code) ?? throw new ArgumentException($"There is no language '{code}'", nameof(code));

    static string Unknown(string key)
    {
        Log.Once(Severity.Warning, $"[Localize] No text '{key}'; the key is shown instead");
        return key;
    }
}
