namespace Lampway;

/// <summary>Lets the player choose the game's language, or the country whose flag stands beside their name.</summary>
public class SelectLanguageScene : SceneController, IListSource
{
    [Authored] public LanguageItemUI SelectLanguagePrefab = null!, SelectCountryPrefab = null!;
    public RecyclingList scroller = null!;
    public Button? confirm;
    public float rowHeight = 80;

    SelectLanguageData? _data;
    List<List<string>> _rows = [];
    string? _current;
    bool _hasChosen;

    public override object? Sample =>
        Node.Name == SceneNameConstants.SELECT_COUNTRY ? SelectLanguageData.Countries(_ => { }) : SelectLanguageData.Languages();

    bool IsForLanguages => _data?.type == SelectLanguageType.SetLanguage;

    public override void OnSet(object? data)
    {
        var user = BaseUser.Instance;
        _data = data as SelectLanguageData;
        _hasChosen = false;
        _current = IsForLanguages ? user.SettingData.Language.ToString() : user.UserInfoData.country;
        _rows = GlobalFunction.SplitList(_data?.list, _data?.SplitCount ?? 0);
        confirm?.interactable = !string.IsNullOrEmpty(_current);
        scroller.Source = this;
    }

    public override void OnShow()
    {
        if (_data?.list == null)
            SceneManager.Instance.Close(this, PopUpUtils.ShowNotifyError);
    }

    public int Count(RecyclingList list) => _rows.Count;
    public float SizeOf(RecyclingList list, int index) => rowHeight;

    public Component Row(RecyclingList list, int index) => IsForLanguages
        ? list.Take(SelectLanguagePrefab).SetData(_rows[index], ImageType.Language, _current)
        : list.Take(SelectCountryPrefab).SetData(_rows[index], ImageType.None, _current);

    /// <summary>Chooses the language or country with this code, and closes the screen.</summary>
    public void SelectLanguage(string code)
    {
        if (_hasChosen || _data == null)
            return;

        // Closes first, so that anything the callback opens comes after that.
        SceneManager.Instance.Close(this, IsForLanguages ? BeginAnew : null);
        _current = code;
        _hasChosen = true;
        World.Guard(this, _data.callback, code);
        if (IsForLanguages)
            World.Guard(this, Speak, code);
        scroller.Refresh();
    }

    /// <summary>Called by the OK button below the countries. Confirms the player's present country, and closes the screen.</summary>
    public void SetLanguage()
    {
        if (!IsForLanguages && _current != null)
            SelectLanguage(_current);
    }

    /// <summary>Loads all data again, because records keep texts in the old language. Goes to the title screen first, if it isn't open.</summary>
    static void BeginAnew()
    {
        if (SceneManager.Instance.StackScreenBottom() == SceneNameConstants.MAIN_MENU)
            RootScene.Instance.Init();
        else
            SceneUtils.GoToTitle();
    }

    static void Speak(string code)
    {
        var setting = BaseUser.Instance.SettingData;
        var language = Enum.Parse<LanguageType>(code);
        if (setting.Language == language)
            return;

        setting.Language = language;
        setting.AddStackSaveData();
    }
}
