using Newtonsoft.Json;

namespace Lampway;

/// <summary>The record of an offer that comes and goes. Its time starts when the player comes to the map and could have it.</summary>
public abstract class OfferData : IChildrenData
{
    /// <summary>True if the player has seen the offer's popup in this run.</summary>
    public virtual bool FirstOpened { get; set; }

    /// <summary>When the offer ends, in seconds since 1970; 0 if its time hasn't started.</summary>
    protected abstract ref long EndSeconds { get; }

    public long GetTimeRemainOpenPackage() => EndSeconds - Now;

    /// <summary>True if the offer's time is running or hasn't started.</summary>
    /// <param name="seconds">How long the offer lasts.</param>
    public virtual bool CheckOpenPackage(long seconds)
    {
        PullBack(ref EndSeconds, Now + seconds);
        return EndSeconds == 0 || Now < EndSeconds;
    }

    /// <summary>Starts the offer's time, unless it is running or has run out.</summary>
    public void SetTimeOpenPackage(long seconds)
    {
        if (EndSeconds != 0 || !CheckOpenPackage(seconds))
            return;

        EndSeconds = Now + seconds;
        AddStackSaveData();
    }
}

/// <summary>The record of an offer that also saves whether its popup was seen, but doesn't load that again.</summary>
public abstract class OfferPopupData : OfferData
{
    [JsonProperty, NotReadBack] public override bool FirstOpened { get; set; }
}

/// <summary>An offer that the player can hide until tomorrow. Callers must then save the shop's record.</summary>
public abstract class SnoozedOfferData : OfferPopupData
{
    [JsonProperty("0")] long _reopenSeconds;   // until when the offer is hidden; 0 if it isn't

    /// <summary>True if the player has hidden the offer for today.</summary>
    public bool IsPutOff => !CheckCanShowPromotion();

    public bool CheckCanShowPromotion()
    {
        PullBack(ref _reopenSeconds, TimeManager.GetEndTimeOfDaySeconds());
        return _reopenSeconds < Now;
    }

    public void SetNotShowAgainToDay() => _reopenSeconds = TimeManager.GetEndTimeOfDaySeconds();

    public void ResetNotShowAgainToDay() => _reopenSeconds = 0;
}

/// <summary>The record of any offer that has no entry of its own in the save format.</summary>
public class PlainOfferData : SnoozedOfferData
{
    [JsonProperty("1")] long _endSeconds;

    protected override ref long EndSeconds => ref _endSeconds;
}

public class FirstPurchaseData : SnoozedOfferData
{
    protected override ref long EndSeconds => ref User.ShopData.timeEndExpertPack;
}

public class StarterPackData : SnoozedOfferData
{
    protected override ref long EndSeconds => ref User.ShopData.timeEndStarterPack;
}

/// <summary>Outfits are offered until they are bought, so the end isn't saved.</summary>
public class SkinBundleData : SnoozedOfferData
{
    long _endSeconds;

    protected override ref long EndSeconds => ref _endSeconds;
}

public class TowerBundleData : OfferPopupData
{
    [JsonProperty("0")] public long timeOpenPackage;

    protected override ref long EndSeconds => ref timeOpenPackage;
}

/// <summary>An offer that returns a week after its time has run out.</summary>
public abstract class BundleLimitData : OfferData
{
    [JsonProperty("0")] long _closeSeconds;
    [JsonProperty("1")] long _reopenSeconds;   // when the offer returns; 0 or past if it isn't waiting for that

    [JsonProperty("2")] int _promotionId;

    [JsonProperty] public int PromotionId { get => _promotionId; set => _promotionId = value; }

    protected override ref long EndSeconds => ref _closeSeconds;

    static long RestSeconds => ConfigStatics.DAY_REOPEN_BUNDLE_PROMOTION * LockScene.Instance.TimeOfDaySeconds;

    public override bool CheckOpenPackage(long seconds)
    {
        PullBack(ref _reopenSeconds, Now + RestSeconds);
        if (_reopenSeconds <= Now && !base.CheckOpenPackage(seconds))
        {
            _reopenSeconds = _closeSeconds + RestSeconds;
            _closeSeconds = 0;
            FirstOpened = false;
            AddStackSaveData();
        }
        return _reopenSeconds <= Now;
    }
}

public class PromotionBundleData : BundleLimitData;

public class PromotionFlashSaleBundleData : BundleLimitData;
