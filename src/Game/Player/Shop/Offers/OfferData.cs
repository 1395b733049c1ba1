using Newtonsoft.Json;

namespace Lampway;

/// <summary>What is kept of an offer that comes and goes. Its time begins when the player first comes to the map and could have it, never by asking.</summary>
public abstract class OfferData : IChildrenData
{
    /// <summary>The player has seen its popup in this run.</summary>
    public virtual bool FirstOpened { get; set; }

    /// <summary>When its time ends; 0 before it begins.</summary>
    protected abstract ref long EndSeconds { get; }

    public long GetTimeRemainOpenPackage() => EndSeconds - Now;

    /// <summary>Its time runs, or could begin.</summary>
    /// <param name="seconds">How long it is offered.</param>
    public virtual bool CheckOpenPackage(long seconds)
    {
        PullBack(ref EndSeconds, Now + seconds);
        return EndSeconds == 0 || Now < EndSeconds;
    }

    /// <summary>Begins its time, unless that runs or has run out.</summary>
    public void SetTimeOpenPackage(long seconds)
    {
        if (EndSeconds != 0 || !CheckOpenPackage(seconds))
            return;

        EndSeconds = Now + seconds;
        AddStackSaveData();
    }
}

/// <summary>One whose popup profiles note, though only for the run.</summary>
public abstract class OfferPopupData : OfferData
{
    [JsonProperty, NotReadBack] public override bool FirstOpened { get; set; }
}

/// <summary>One that the player can send away until tomorrow. Whoever does has the shop saved.</summary>
public abstract class SnoozedOfferData : OfferPopupData
{
    [JsonProperty("0")] long _reopenSeconds;   // 0 unless he has

    /// <summary>He has, today.</summary>
    public bool IsPutOff => !CheckCanShowPromotion();

    public bool CheckCanShowPromotion()
    {
        PullBack(ref _reopenSeconds, TimeManager.GetEndTimeOfDaySeconds());
        return _reopenSeconds < Now;
    }

    public void SetNotShowAgainToDay() => _reopenSeconds = TimeManager.GetEndTimeOfDaySeconds();

    public void ResetNotShowAgainToDay() => _reopenSeconds = 0;
}

/// <summary>What any offer can do with that has no place of its own in the save format.</summary>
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

/// <summary>Outfits stay until they are bought, so no end is saved.</summary>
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

/// <summary>An offer that comes back a week after its time has run out.</summary>
public abstract class BundleLimitData : OfferData
{
    [JsonProperty("0")] long _closeSeconds;
    [JsonProperty("1")] long _reopenSeconds;   // 0 while it doesn't rest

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
