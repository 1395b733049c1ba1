namespace Lampway;

/// <summary>The languages that the game speaks.</summary>
public static class Languages
{
    public const string English = "en";

    /// <summary>In the order in which they are offered.</summary>
    public static IReadOnlyList<string> Codes { get; } = [English, "vi", "pt", "th", "zh", "ko", "ja", "de", "it", "es", "fr", "id", "ru", "nl", "tr", "pl"];

    /// <summary>Every label follows at once. What the language has no text for is said in English; an unknown key gives itself.</summary>
    public static void Use(World world, string code)
    {
        var (table, english) = (TableOf(world, code), TableOf(world, English));
        world.Language = code;
        world.Translate = key => table.Find(key) ?? english.Find(key) ?? key;
    }

    static TextTable TableOf(World world, string code) =>
        TextTable.Of(world.Content.Files, code) ?? throw new ArgumentException($"There is no language '{code}'", nameof(code));
}
