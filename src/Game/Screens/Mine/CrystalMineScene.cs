namespace Lampway;

/// <summary>The crystal mine: how much it contains, what the next level would bring, and how far work on that is.</summary>
public class CrystalMineScene : SceneController
{
    const string Source = "crystal_mine";
    const int SecondsOfVideo = ConfigStatics.REWARD_VIDEO_CRYSTAL_MINE_DECREASE_TIME, HoursOfVideo = SecondsOfVideo / 3600;

    public MineView view = null!;
    public MineHaul haul = null!;

    public Text level = null!, currentStorage = null!, currentProductionRate = null!, currentMaxStorage = null!, timeToFullMineStorage = null!;
    public Image currentStorageProgress = null!;

    /// <summary>How many crystals can be collected. At 0, the button is grey, but a click still says why.</summary>
    public Text ready = null!;
    public Image collectFace = null!;

    public Node collectButton = null!, collectDoubleButton = null!, atWork = null!;

    /// <summary>`nextMineStatPanel`: what the next level brings and costs; `best`: what replaces it at the highest level.</summary>
    public Node nextMineStatPanel = null!, best = null!;

    public Text nextTitle = null!, nextProductionRate = null!, nextMaxStorage = null!, takes = null!, remainingUpgradeTime = null!, sooner = null!;
    public PriceButton upgradeButton = null!;
    public Button decreaseTimeButton = null!;

    long _shownSecond;
    BaseItem? _haul;

    static MineData Mine => BaseUser.Instance.CrystalMine;
    static AdsManager Ads => AdsManager.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;

    /// <summary>Prepares the showroom's example: a mine at level 5, more than half full.</summary>
    public override object? Sample
    {
        get
        {
            Mine.SetLevel(5);
            Mine.CollectCrystal();
            Mine.SetStorage(Mine.GetDataByLevel().storage * 3 / 5);
            return null;
        }
    }

    public override void OnSet(object? data) => Refresh();

    /// <summary>Updates the screen once a second, because no text changes more often.</summary>
    public override void Step()
    {
        if (TimeManager.NowInSeconds != _shownSecond)
            Refresh();
    }

    public void OnClickCollectButton() => TimeManager.ExecuteIfSyncedTime(CollectCrystal);
    public void OnClickCollectDoubleButton() => TimeManager.ExecuteIfSyncedTime(CollectDoubleCrystal);
    public void OnClickUpgradeButton() => TimeManager.ExecuteIfSyncedTime(UpgradeCrystalMine);

    public void OnClickUpgradeDecreaseTimeButton()
    {
        if (Mine.IsUpgrading())
            PopUpUtils.AskFirst(LocalizeUtils.GetFormattedText(LocalizeKey.CRYSTAL_MINE_SPEED_UP_CONFIRM, HoursOfVideo), [], SpeedUp);
        else
            PopUpUtils.ShowNotifyError();
    }

    void Refresh()
    {
        _shownSecond = TimeManager.NowInSeconds;
        if (Mine.CheckUpgradeDone())
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.STAR);

        var now = Mine.GetDataByLevel();
        var crystals = Mine.GetCrystalToCollect();
        var isUpgrading = Mine.IsUpgrading();
        var fill = Math.Clamp((float)crystals / now.storage, 0, 1);
        view.Show(Mine.level, fill, isUpgrading);
        currentStorageProgress.fill = fill;
        currentStorage.Write($"{crystals}/{now.storage}");
        level.text = LocalizeUtils.GetLevelText(Mine.level);
        currentProductionRate.text = AnHour(now);
        currentMaxStorage.text = $"{now.storage}";
        timeToFullMineStorage.text = TimeManager.FormatSecondsToHHMMSS(Mine.GetSecondsToFullMineStorage());

        ready.Write($"{crystals}");
        collectFace.look = crystals > 0 ? Look.Normal : Look.Grey;
        collectButton.Active = !isUpgrading;
        atWork.Active = isUpgrading;
        collectDoubleButton.Active = !isUpgrading && crystals > 0 && Ads.IsCanShowAds(AdsPlacementType.DOUBLE_REWARD_MINE);
        ShowNext(Mine.NextLevel, isPaid: Mine.finishUpgrade > 0);
    }

    /// <param name="isPaid">True if the upgrade is paid, even if its time is over and it only waits for the server's time.</param>
    void ShowNext(CrystalMineData? next, bool isPaid)
    {
        nextMineStatPanel.Active = next != null;
        best.Active = next == null;
        if (next == null)
            return;

        nextTitle.key = isPaid ? LocalizeKey.CRYSTAL_MINE_BUILDING : LocalizeKey.CRYSTAL_MINE_NEXT;
        takes.key = isPaid ? LocalizeKey.CRYSTAL_MINE_READY_IN : LocalizeKey.CRYSTAL_MINE_TAKES;
        nextProductionRate.text = AnHour(next);
        nextMaxStorage.text = $"{next.storage}";
        remainingUpgradeTime.text = TimeManager.FormatSecondsToHHMMSS(isPaid ? Math.Max(Mine.GetRemainingUpgradeTime(), 0) : next.time);

        upgradeButton.Node.Active = !isPaid;
        upgradeButton.Show(PriceOf(next));
        decreaseTimeButton.Node.Active = isPaid;
        sooner.text = Mine.GetRemainingUpgradeTime() <= SecondsOfVideo ? LocalizeUtils.GetText(LocalizeKey.CRYSTAL_MINE_FINISH_NOW)
            : LocalizeUtils.GetFormattedText(LocalizeKey.CRYSTAL_MINE_SOONER, HoursOfVideo);
        SceneUtils.SetStateButton(decreaseTimeButton,
            Mine.IsUpgrading() && Ads.IsCanShowAds(AdsPlacementType.UPGRADE_MINE) && Ads.GetRemainingTimeToViewAds() > AdsManager.VIEW_ADS_INTERVAL);
    }

    void CollectCrystal()
    {
        if (!TryCollectCrystal())
            return;

        Analytics.CrystalMineCollect();
        Collect(times: 1);
    }

    void CollectDoubleCrystal()
    {
        if (!TryCollectCrystal())
            return;

        Analytics.CrystalMineCollectDouble();
        Ads.ShowRewardAds(AdsPlacementType.DOUBLE_REWARD_MINE, isWatched =>
        {
            if (isWatched)
                Collect(times: 2);
            Analytics.RewardVideo(RewardVideoType.CollectDoubleCrystal);
        });
    }

    /// <summary>True if the player can collect crystals now. Otherwise says why not, except while those just collected are flying.</summary>
    bool TryCollectCrystal()
    {
        Refresh();
        if (_haul != null)
            return false;

        if (!Mine.IsUpgrading() && Mine.GetCrystalToCollect() > 0)
            return true;

        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(Mine.IsUpgrading() ? LocalizeKey.CRYSTAL_MINE_UPGRADING : LocalizeKey.NOT_REWARD));
        return false;
    }

    /// <summary>Gives the mine's crystals to the player at once, and then shows them flying.</summary>
    /// <param name="times">2 if a video has doubled the crystals, otherwise 1.</param>
    void Collect(int times)
    {
        _haul = new BaseItem(0, Mine.GetCrystalToCollect() * times, ItemType.Topaz);
        RewardUtils.AddData(_haul, isSaveData: true, Source);
        Mine.CollectCrystal();
        Log.Info($"Collected crystal: {_haul.Quantity}");
        Refresh();
        haul.Fly();
        InvokeProxy.Iinvoke.Invoke(this, ShowHaul, MineHaul.Seconds);
    }

    void ShowHaul()
    {
        PopUpUtils.ShowGiftPopup([_haul!]);
        _haul = null;
    }

    void UpgradeCrystalMine()
    {
        Refresh();
        if (Mine.IsUpgrading())
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.CRYSTAL_MINE_UPGRADING));
        else if (Mine.NextLevel is not { } next)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.CRYSTAL_MINE_MAX_LEVEL));
        else
            PopUpUtils.AskFirst(LocalizeUtils.GetFormattedText(LocalizeKey.CRYSTAL_MINE_UPGRADE_CONFIRM, next.gemCost), [PriceOf(next)], () => Upgrade(next));
    }

    /// <summary>Starts the upgrade. Checks everything again, because gems may have been spent while the question was open.</summary>
    void Upgrade(CrystalMineData next)
    {
        if (Mine.IsUpgrading() || Mine.NextLevel != next || !BaseUser.Instance.MoneyData.CheckCanBuyItem(PriceOf(next), isShowNotifyPopup: true))
            return;

        Analytics.CrystalMineUpgrade();
        RewardUtils.AddSpentData(PriceOf(next), isSaveData: true, Source);
        Mine.Upgrade(next);
        Refresh();
    }

    void SpeedUp()
    {
        Analytics.CrystalMineSpeedUp();
        Ads.ShowRewardAds(AdsPlacementType.UPGRADE_MINE, isWatched =>
        {
            if (!isWatched)
                return;

            Mine.DecreaseUpgradeTime();
            Refresh();
            Analytics.RewardVideo(RewardVideoType.ReduceTimeUpgradeCrystalMine);
        });
    }

    static string AnHour(CrystalMineData row) => LocalizeUtils.GetFormattedText(LocalizeKey.CRYSTAL_MINE_AN_HOUR, row.productionRate);

    static BaseItem PriceOf(CrystalMineData row) => new(0, row.gemCost, ItemType.Ruby);
}
