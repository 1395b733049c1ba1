namespace Lampway;

/// <summary>The settings outside battles, with buttons to other popups, such as the player's account, the game's news and the credits.</summary>
public class WorldMapSettingScene : SceneController
{
    const string GiftCodeSwitch = "worldmap_setting_gift_code_enable";
    const float MostSecondsToApply = 1, SecondsToApply = .5f;

    static readonly PerWorld<PopupCallbackType> Wish = new(() => PopupCallbackType.None);

    public Node giftCodeButton = null!, homeButton = null!;

    /// <summary>Buttons. `community`: to the game's group on the social network; `feedback`: to its page; `ratingButton`: to rate the game.</summary>
    public Node community = null!, feedback = null!, ratingButton = null!;
    public SettingButton lowQuality = null!, mediumQuality = null!, highQuality = null!;
    public Image flag = null!;

    /// <summary>The parent of the buttons that open something else.</summary>
    public Box doors = null!;

    /// <summary>The panel of the popup. Its height in the template has room for one row of `doors`.</summary>
    public Box panel = null!;

    float _height;
    Action<PopupCallbackType>? _callback;

    /// <summary>What the opener is told when the settings close. If this is set several times, the first value counts.</summary>
    public static PopupCallbackType CallbackType
    {
        get => Wish.Value;
        set => Wish.Value = Wish.Value == PopupCallbackType.None ? value : Wish.Value;
    }

    static Setting Setting => BaseUser.Instance.SettingData;

    public override void Created() => _height = panel.size.Y;

    public override void Activated() => EventManager.OnLanguageChange += ShowFlag;

    public override void Deactivated() => EventManager.OnLanguageChange -= ShowFlag;

    public override void OnSet(object? data)
    {
        Wish.Value = PopupCallbackType.None;
        _callback = (data as WorldMapSettingData)?.Callback;
        giftCodeButton.Active = GameRemoteConfig.IsOn(GiftCodeSwitch) && LockScene.Instance.OpenGiftCode;
        community.Active = SocialUtils.HasGroup;
        feedback.Active = SocialUtils.HasPage;
        ratingButton.Active = RatingService.CanAsk;
        homeButton.Active = SceneManager.Instance.StackScreenBottom() != SceneNameConstants.MAIN_MENU;
        SpreadDoors();
        ShowFlag();
        Refresh();
    }

    public override void OnHide() => _callback?.Invoke(CallbackType);

    public void Refresh() => SettingButton.ShowQuality(lowQuality, mediumQuality, highQuality);

    /// <summary>Applies a graphics quality. That takes a moment, which the loading sign covers.</summary>
    /// <param name="level">0 for low, 1 for medium, 2 for high.</param>
    public void OnQualitySettingsChanged(int level)
    {
        SceneManager.Instance.ShowLoading(timeOut: MostSecondsToApply);
        Setting.QualityLevel = level;
        Refresh();
        InvokeProxy.Iinvoke.Invoke(this, Apply, SecondsToApply);
    }

    void Apply()
    {
        DeviceUtils.SetUpQualityLevel(Setting.qualityLevel);
        SceneManager.Instance.HideLoading();
    }

    /// <summary>Arranges the visible buttons in rows of full width.</summary>
    void SpreadDoors()
    {
        const int MostInARow = 5;
        const float Gap = 12;
        List<Box> shown = [.. doors.Node.Children.Where(door => door.Active).Select(door => door.Get<Box>()!)];
        var rows = (shown.Count + MostInARow - 1) / MostInARow;
        var height = shown[0].size.Y + Gap;
        foreach (var row in shown.Index().GroupBy(door => door.Index * rows / shown.Count, door => door.Item))
        {
            var width = (doors.size.X + Gap) / row.Count();
            foreach (var (place, door) in row.Index())
            {
                door.size = door.size with { X = width - Gap };
                door.offset = new Vector2(place * width, -row.Key * height);
            }
        }
        panel.size = panel.size with { Y = _height + (rows - 1) * height };
    }

    void ShowFlag() => flag.picture = BaseData.Instance.GetImageFromResources(PathUtils.LanguageIcon((int)Setting.Language));
}
