namespace Lampway;

/// <summary>
/// Finds the texts that code shows, by key and in the current language. An unknown key is returned as it is. If values don't fit a text, logs an
/// error and returns an empty one.
/// </summary>
public static partial class LocalizeUtils
{
    /// <summary>The format of a date whose word, {0}, comes before its number, like "Day 3".</summary>
    [Kept] public const string PHONOGRAM_FORMAT = "{0} {1}";

    /// <summary>The format of a text like "Day 3" in Japanese, where the number, {1}, comes before the word, {0}.</summary>
    [Kept] public const string HIEROGLYPHICS_FORMAT = "{1} {0}";

    /// <summary>If this many texts are remembered, the next new one with values drops them all. A countdown can add one each second.</summary>
    const int MostRemembered = 4000;

    /// <summary>Separates the values in a remembered text's key. Without it, (1, 23) and (12, 3) would look the same.</summary>
    const char BetweenValues = '\0';

    static readonly PerWorld<Dictionary<string, string>> Cache = new(() => []);

    public static string GetText(string key)
    {
        try
        {
            return Cache.Value.TryGetValue(key, out var text) ? text : Cache.Value[key] = World.Current.Translate(key);
        }
        catch (Exception error)
        {
            return Failed(key, error);
        }
    }

    /// <summary>The text for a key, with values filled in and words in the right form. Remembered for each key with its values.</summary>
    public static string GetFormattedText(string key, params object[] input)
    {
        try
        {
            var cacheKey = string.Join(BetweenValues, [key, .. input.Select(value => value.ToString())]);
            if (Cache.Value.TryGetValue(cacheKey, out var text))
                return text;

            if (Cache.Value.Count >= MostRemembered)
                ClearCachedLocalize();
            return Cache.Value[cacheKey] = Grammar.Fill(World.Current.Translate(key), input);
        }
        catch (Exception error)
        {
            return Failed(key, error);
        }
    }

    /// <summary>A text like "Day 3". In Japanese, the number comes first.</summary>
    [Kept]
    public static string GetDateFormat(string key, int day) =>
        string.Format(Languages.Current == LanguageType.ja ? HIEROGLYPHICS_FORMAT : PHONOGRAM_FORMAT, GetText(key), day);

    public static void ClearCachedLocalize() => Cache.Value.Clear();

    static string Failed(string key, Exception error)
    {
        Log.Error($"Key: {key}, Language: {World.Current.Language}, Exception: {StringUtils.FlattenException(error)}");
        return "";
    }
}
