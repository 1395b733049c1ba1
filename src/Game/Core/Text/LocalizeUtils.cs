namespace Lampway;

/// <summary>Every text that code shows the player, by key, in the present language. A lookup that fails is logged and gives an empty text.</summary>
public static partial class LocalizeUtils
{
    /// <summary>The two orders of a date, whose word is {0} and whose number is {1}.</summary>
    [Kept] public const string PHONOGRAM_FORMAT = "{0} {1}", HIEROGLYPHICS_FORMAT = "{1} {0}";

    /// <summary>A countdown says something new each second, so what is remembered begins anew now and then.</summary>
    const int MostRemembered = 4000;

    /// <summary>Without it, (1, 23) would be (12, 3).</summary>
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

    /// <summary>With its values filled in, and words in the form that suits them. It is remembered under the key and the values.</summary>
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

    /// <summary>"Day 3", or in Japanese the number first.</summary>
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
