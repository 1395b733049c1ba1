namespace Lampway;

/// <summary>The languages that the game speaks; each is named by its code.</summary>
public enum LanguageType { en, vi, pt, th, zh, ko, ja, de, it, es, fr, id, ru, nl, tr, pl }

/// <summary>What a system's name for its language tells.</summary>
public static class SystemLanguage
{
    /// <summary>"zh-CN", "zh-TW" and their like; a bare "zh" is neither.</summary>
    public static bool IsSimplifiedOrTraditionalChinese(string name) => name.StartsWith("zh-");

    /// <summary>"BR" of "pt-BR"; null if it names none.</summary>
    public static string? CountryOf(string name) => name.Split('-') is [_, .., { Length: 2 } country] ? country : null;
}
