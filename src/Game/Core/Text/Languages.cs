using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>The languages of the game, and which one it uses now.</summary>
public static partial class Languages
{
    public const string English = nameof(LanguageType.en);

    /// <summary>The codes of all languages, in the order of <see cref="LanguageType"/>.</summary>
    public static IReadOnlyList<string> Codes { get; } = Enum.GetNames<LanguageType>();

    public static LanguageType Current => Enum.Parse<LanguageType>(World.Current.Language);

    /// <summary>How numbers are written in the current language: 1.5 or 1,5.</summary>
    public static IFormatProvider Numbers => Grammar.NumbersOf(Current);

    /// <summary>Changes the language. Labels with a key follow at once. A missing text appears in English, an unknown key as it is.</summary>
    public static void Use(World world, string code)
    {
        var table = TableOf(world, code);
        var english = TableOf(world, English);
        world.Language = code;
        world.Translate = key => OfThisGame(table.Find(key) ?? english.Find(key) ?? Unknown(key));
        LocalizeUtils.ClearCachedLocalize();
    }

    /// <summary>The English text, whatever the current language; empty if there is none.</summary>
    public static string InEnglish(string key) => TableOf(World.Current, English).Find(key) ?? "";

    /// <summary>If nothing is sold for money, removes the passages that are marked for the store.</summary>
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
