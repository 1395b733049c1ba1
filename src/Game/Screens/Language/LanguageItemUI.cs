/*
 * Fills one row of the choice in SelectLanguageScene: the row hands each code to a cell through
 * Init, and a cell's Select passes its code back up to the scene.
 */
namespace Lampway;

/// <summary>A row of languages or of countries.</summary>
public class LanguageItemUI : Component
{
    public List<LanguageItemItemUI> listUI = [];

    /// <summary>Shows the languages or countries of this row. If there isn't room for all of them, shows none.</summary>
    public LanguageItemUI SetData(List<string> countryCodes, ImageType imgType, string? current)
    {
        // With 5 cells, 3 codes fill the first three and hide two, while 6 codes give 0 and hide
        // all five.
        var shown = countryCodes.Count <= listUI.Count ? countryCodes.Count : 0;
        for (var i = 0; i < listUI.Count; i++)
        {
            listUI[i].Node.Active = i < shown;
            if (i < shown)
                listUI[i].Init(countryCodes[i], imgType, isCurrent: countryCodes[i].Equals(current, StringComparison.OrdinalIgnoreCase));
        }
        return this;
    }
}

/// <summary>A country's flag, or a language's flag and its name in that language.</summary>
public class LanguageItemItemUI : Component
{
    static readonly Color ClosedColor = new(.5f, .5f, .5f, 1);

    public Button button = null!;
    public Image flagImage = null!;
    public Text? titleText;
    public List<Node> selectGlow = [];

    string _code = "";
    /// <summary>
    /// The text's colour before its first change. Read only once, since a cell filled again may
    /// already be grey.
    /// </summary>
    Color? _openColor;

    public void Init(string countryCode, ImageType imgType, bool isCurrent)
    {
        Node.Name = _code = countryCode;
        selectGlow.ForEach(mark => mark.Active = isCurrent);
        if (imgType == ImageType.Language)
            ShowLanguage();
        else
            flagImage.picture = BaseData.Instance.GetImageFromResources(PathUtils.CountryImagePath(countryCode.ToLower()));
    }

    public void Select() => Node.GetAbove<SelectLanguageScene>()!.SelectLanguage(_code);

    void ShowLanguage()
    {
        // The code must match an enum name, including case, because the scene parses it again when
        // it is chosen. On failure, language is the enum's zero value, which still picks the icon,
        // but the button is disabled.
        var isKnown = Enum.TryParse(_code, out LanguageType language);
        flagImage.picture = BaseData.Instance.GetImageFromResources(PathUtils.LanguageIcon((int)language));
        button.interactable = isKnown && LockScene.Instance.languageOpen.Contains(language);
        if (titleText == null)
            return;

        _openColor ??= titleText.color;
        titleText.color = button.interactable ? _openColor.Value : ClosedColor;
        titleText.language = language.ToString();
        // Without a record for this code, the code itself is shown.
        titleText.text = BaseData.Instance.GetAllLocalData<LanguageData>(LocalDataType.Language)?.Find(it => it.code == _code)?.language ?? _code;
    }
}
