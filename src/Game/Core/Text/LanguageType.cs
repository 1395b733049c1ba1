namespace Lampway;

/// <summary>The languages of the game, by their codes.</summary>
public enum LanguageType { en, vi, pt, th, zh, ko, ja, de, it, es, fr, id, ru, nl, tr, pl }

/// <summary>Reads the names that systems have for languages.</summary>
public static class SystemLanguage
{
    /// <summary>True for "zh-CN", "zh-TW" and the like, but not for "zh" alone.</summary>
    public static bool IsSimplifiedOrTraditionalChinese(string name) => name.StartsWith("zh-");

    /// <summary>The country at the end of the name, like "BR" in "pt-BR"; null if there is none.</summary>
    public static string? CountryOf(string name) => name.Split('-') is [_, .., { Length: 2 } country] ? country : null;
}
