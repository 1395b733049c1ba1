namespace Lampway;

public enum SelectLanguageType { SetLanguage, SetCountry }

/// <summary>What the player chooses from in the list of languages or countries, and the callback that gets the chosen code.</summary>
public class SelectLanguageData
{
    public List<string>? list;
    public int SplitCount;
    public SelectLanguageType type;
    public Action<string>? callback;

    /// <summary>The list for "SelectLanguageScene". The callback is called before the game changes its language.</summary>
    public static SelectLanguageData Languages(Action<string>? callback = null) => new()
    {
        list = LockScene.Instance.GetLanguageList(),
        SplitCount = ConfigStatics.LANGUAGE_MAX_NUMBER_PER_LINE,
        type = SelectLanguageType.SetLanguage,
        callback = callback,
    };

    /// <summary>The list for "SelectCountryScene". The callback gets the two letters of the chosen country.</summary>
    public static SelectLanguageData Countries(Action<string> callback) => new()
    {
        list = [.. BaseData.Instance.countries.Keys],
        SplitCount = ConfigStatics.COUNTRY_MAX_NUMBER_PER_LINE,
        type = SelectLanguageType.SetCountry,
        callback = callback,
    };
}
