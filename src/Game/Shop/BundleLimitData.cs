using Newtonsoft.Json;

namespace Lampway;

/// <summary>An offer that is open for a while and then rests for a week. Asking whether it is open begins its time.</summary>
public abstract class BundleLimitData : IChildrenData
{
    /// <summary>In place of a flash sale's id: the record's own. A promotion's record doesn't know its id.</summary>
    public const int OwnId = -1;

    [JsonProperty("0")] long _closeSeconds;    // 0 while it isn't open
    [JsonProperty("1")] long _reopenSeconds;   // 0 while it doesn't rest
    [JsonProperty("2")] int _promotionId;

    [JsonProperty] public int PromotionId { get => _promotionId; set => _promotionId = value; }

    protected abstract LocalDataType Table { get; }

    protected bool IsResting => _reopenSeconds > Now;

    static long RestSeconds => ConfigStatics.DAY_REOPEN_BUNDLE_PROMOTION * LockScene.Instance.TimeOfDaySeconds;

    public long GetTimeRemainOpenPackage() => _closeSeconds - Now;

    public long GetTimeRemainReopenPackage() => _reopenSeconds - Now;

    public abstract bool CheckOpenPackage(int promotionId);

    public bool CheckCanReOpenPackage(int promotionId) => CheckOpenPackage(promotionId) && !IsResting;

    /// <summary>Opens the offer, unless it has been opened or still rests.</summary>
    public virtual void SetTimeOpenPackage(int promotionId)
    {
        if (OfferOf(promotionId) is not { } offer)
            return;

        PullBack(ref _closeSeconds, Now + OpenSeconds(offer));
        PullBack(ref _reopenSeconds, Now + RestSeconds);
        if (_closeSeconds > 0 || IsResting)
            return;

        (_closeSeconds, _reopenSeconds) = (Now + OpenSeconds(offer), 0);
        AddStackSaveData();
    }

    /// <summary>Closes the offer for its rest.</summary>
    public void SetTimeWaitReopenPackage()
    {
        (_closeSeconds, _reopenSeconds) = (0, Now + RestSeconds);
        AddStackSaveData();
    }

    protected abstract long OpenSeconds(SaleBundleItemData offer);

    protected int IdOf(int promotionId) => promotionId < 0 ? _promotionId : promotionId;

    /// <summary>The offer, if the player has come far enough for it and hasn't bought it.</summary>
    protected SaleBundleItemData? OfferToShow(int promotionId) =>
        OfferOf(promotionId) is { } offer && User.ShopData.IsOnOffer(offer) ? offer : null;

    SaleBundleItemData? OfferOf(int promotionId) => BaseData.Instance.RowsOf<SaleBundleItemData>(Table).ElementAtOrDefault(IdOf(promotionId));
}

/// <summary>A promotion counts its days down, but is sold until it is bought.</summary>
public class PromotionBundleData : BundleLimitData
{
    protected override LocalDataType Table => LocalDataType.ShopPromotion;

    public override bool CheckOpenPackage(int promotionId)
    {
        if (OfferToShow(promotionId) == null)
            return false;

        SetTimeOpenPackage(promotionId);
        return true;
    }

    protected override long OpenSeconds(SaleBundleItemData offer) => offer.TimeResetNextBuy * LockScene.Instance.TimeOfDaySeconds;
}

/// <summary>A flash sale is gone when its seconds are, and is held only where the remote settings allow it.</summary>
public class PromotionFlashSaleBundleData : BundleLimitData
{
    protected override LocalDataType Table => LocalDataType.ShopPromotionFlashSale;

    public override bool CheckOpenPackage(int promotionId)
    {
        if (!GameRemoteConfig.IsOn(GameRemoteConfig.FlashSale + IdOf(promotionId)) || !DataUtils.CanBuyBundle(OfferToShow(promotionId), checkChoices: false))
            return false;

        SetTimeOpenPackage(promotionId);
        return GetTimeRemainOpenPackage() > 0;
    }

    public override void SetTimeOpenPackage(int promotionId)
    {
        base.SetTimeOpenPackage(promotionId);
        if (GetTimeRemainOpenPackage() <= 0 && !IsResting)
            SetTimeWaitReopenPackage();
    }

    protected override long OpenSeconds(SaleBundleItemData offer) => offer.TimeResetNextBuy;
}
