namespace Lampway;

/// <summary>The shop's rune chests: a small one, which is free every few hours, and a big one.</summary>
public class ContentRune : ContentShopTab
{
    const int Small = 0, SecondsAnHour = 3600;

    /// <summary>The names of the small and the big chest, in this order.</summary>
    public List<Text> names = [];

    /// <summary>The buttons that open the small and the big chest, in this order.</summary>
    public List<PriceButton> open = [];

    public Text bonus = null!, free = null!, gift = null!;
    public Button video = null!;

    IReadOnlyList<RuneSummomItemData> _chests = [];
    List<BaseItem> _prices = [];
    bool _isChestOpen;
    long _shownSecond;

    static ShopData Purchases => BaseUser.Instance.ShopData;

    public override void SetData(IReadOnlyList<ShopItemData> offers)
    {
        _chests = [.. offers.OfType<RuneSummomItemData>()];
        ReloadData();
    }

    public override void ReloadData()
    {
        _prices = [.. _chests.Select(RuneChest.PriceOf)];
        foreach (var (button, price) in open.Zip(_prices))
            button.Show(price);
        foreach (var (name, chest) in names.Zip(_chests))
            name.text = LocalizeUtils.GetFormattedText(RuneChest.IsSmall(chest) ? LocalizeKey.SHOP_RUNE_ITEM_0 : LocalizeKey.SHOP_RUNE_ITEM_1, chest.Quantity - 1, 1);
        bonus.text = LocalizeUtils.GetFormattedText(LocalizeKey.SHOP_RUNE_DETAIL_BONUS, RuneChest.BonusStars);
        gift.key = BaseUser.Instance.AdsData.CanWatchAds(AdsPlacementType.OPEN_RUNE) ? LocalizeKey.SHOP_RUNE_FOR_VIDEO : LocalizeKey.SHOP_RUNE_VIDEO_TOMORROW;
        SceneUtils.SetStateButton(video, AdsManager.Instance.IsCanShowAds(AdsPlacementType.OPEN_RUNE));
        ShowWait();
        ShopNews.Post();
    }

    /// <summary>From now on, the shelf is updated if the profile begins a new day, which allows another video.</summary>
    public override void Activated() => EventManager.OnNewDay += ReloadData;

    public override void Deactivated() => EventManager.OnNewDay -= ReloadData;

    public override void Step()
    {
        if (_shownSecond == TimeManager.NowInSeconds || _chests.Count == 0)
            return;

        if (Purchases.CheckCanFreeOpenRune() && _prices[Small].Quantity != 0)
            ReloadData();
        ShowWait();
    }

    public void OnClickOpen(int chest)
    {
        if (_isChestOpen)
            return;

        if (GlobalFunction.IsConnect(showNotify: false) && TimeManager.IsSyncedTimeWithServer)
            Show(RuneChest.Open(_chests[chest], _prices[chest]));
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
    }

    /// <summary>Opens a chest for watching a video. Its rune fits even into a full bag.</summary>
    public void OnClickVideo() =>
        AdsManager.Instance.ShowRewardAds(AdsPlacementType.OPEN_RUNE, isWatched => Show(isWatched ? RuneChest.OpenAsGift(_chests[Small]) : null));

    public void OnClickRates() => SceneManager.Instance.PopUp(SceneNameConstants.RUNE_DROP_INFO_SCENE);

    void Show(RuneDraw? draw)
    {
        ReloadData();
        if (draw == null)
            return;

        _isChestOpen = true;
        SceneManager.Instance.PopUp(SceneNameConstants.RUNE_CHEST, draw, onDeactive: _ =>
        {
            _isChestOpen = false;
            ReloadData();
        });
    }

    /// <summary>Shows after how long a chest is free again or, if one is free now, that this happens every few hours.</summary>
    void ShowWait()
    {
        _shownSecond = TimeManager.NowInSeconds;   // not game time, which stops in the background
        free.text = Purchases.CheckCanFreeOpenRune()
            ? LocalizeUtils.GetFormattedText(LocalizeKey.SHOP_RUNE_FREE_EVERY, ConfigStatics.RUNE_FREE_OPEN_TIME / SecondsAnHour)
            : LocalizeUtils.GetFormattedText(LocalizeKey.SHOP_RUNE_FREE_IN, TimeManager.FormatSecondsToHHMMSS((long)Math.Ceiling(Purchases.GetSecondsToFreeRune())));
    }
}
