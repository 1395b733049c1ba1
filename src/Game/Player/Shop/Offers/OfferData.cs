using Newtonsoft.Json;

namespace Lampway;

/// <summary>The record of an offer on the world map: when it ends, and whether the player has seen it.</summary>
public abstract class OfferData : IChildrenData
{
    /// <summary>If true, the player has seen the offer's popup since the game was started.</summary>
    public virtual bool FirstOpened { get; set; }

    /// <summary>When the offer ends, in seconds since 1970; 0 if its time hasn't started.</summary>
    protected abstract ref long EndSeconds { get; }

    public long GetTimeRemainOpenPackage() => EndSeconds - Now;

    /// <summary>True if the offer's time is running, or could start now.</summary>
    /// <param name="seconds">How long the offer lasts. A saved end that is further away is corrected.</param>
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

/// <summary>The record of an offer that also saves whether the player has seen the popup. Loading ignores that.</summary>
public abstract class OfferPopupData : OfferData
{
    [JsonProperty, NotReadBack] public override bool FirstOpened { get; set; }
}

/// <summary>The record of an offer whose popup the player can keep from opening by itself today. Callers must save such a change.</summary>
public abstract class SnoozedOfferData : OfferPopupData
{
    [JsonProperty("0")] long _reopenSeconds;   // until when the popup doesn't open by itself; 0 or past if it may

    /// <summary>True if the player has asked that the popup doesn't open by itself today.</summary>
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

/// <summary>The record of a bundle of outfits. The bundle isn't limited in time, so no end is saved.</summary>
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

/// <summary>The record of an offer that can return a week after its time has run out.</summary>
public abstract class BundleLimitData : OfferData
{
    [JsonProperty("0")] long _closeSeconds;
    [JsonProperty("1")] long _reopenSeconds;   // when the offer can return; 0 or past if it isn't waiting for that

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
