namespace Lampway;

/// <summary>
/// Can offer a battle's reward again for watching a video, even after a defeat. The offer can be several times as high if the player hadn't won
/// the map at that difficulty before.
/// </summary>
public class VideoBonus : Component
{
    const AdsPlacementType Placement = AdsPlacementType.END_GAME;

    /// <summary>The place of the offer in the window. After the video it stays empty, so that the other buttons don't move.</summary>
    public Node place = null!;
    public Text amount = null!;
    public Image currency = null!;

    /// <summary>Shown if the offer is several times as high as the reward.</summary>
    public Text textMultiplierReward = null!;

    BaseItem _gift = null!;
    int _multiplier;

    public void Offer(RewardGamePlayData result)
    {
        _multiplier = MultiplierFor(result);
        _gift = result.CreateGift(_multiplier);
        place.Active = Node.Active = _gift.Quantity > 0 && AdsManager.Instance.CanShowRewardAds(Placement);
        amount.text = $"+{_gift.Quantity}";
        currency.picture = PathUtils.GetIcon(_gift, isLarge: false);
        textMultiplierReward.text = $"X{_multiplier}";
        textMultiplierReward.Node.Active = _multiplier > 1;
    }

    public void OnClickRewardVideoBtn() => AdsManager.Instance.ShowRewardAds(Placement, Grant);

    static int MultiplierFor(RewardGamePlayData result)
    {
        var table = BaseData.Instance.GamePlayData;
        var mode = StartGameData.selectedMode;
        return mode switch
        {
            _ when FeastKind.Of(mode) != null => 0,
            _ when mode == GameMode.DAILY_DUNGEON_TOPAZ || !TimeManager.IsSyncedTimeWithServer => 1,
            _ when result.IsFisrtNightmareWin || result.IsFisrtHellWin => table.GetNumberMultiplierReward(0),
            _ when result.IsMapUnlocked && GameStatic.IsCampaignMode(mode) => table.GetNumberMultiplierReward(BaseUser.Instance.AdsData.GetNumberAdsShowed(Placement)),
            _ => 1,
        };
    }

    void Grant(bool isWatched)
    {
        if (!isWatched || !Node.Active)
            return;

        Node.Active = false;
        RewardUtils.AddData(_gift, isSaveData: true, $"end_game_x{_multiplier}_ads", $"{_gift.Id}");
        PopUpUtils.ShowGiftPopup([_gift]);
        this.PostEvent(EventID.RewardVideo, RewardVideoType.CampaignBonus);
        SocialManager.Instance.analytics.RewardVideo(RewardVideoType.CampaignBonus);
    }
}
