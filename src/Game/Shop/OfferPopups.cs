using Newtonsoft.Json;

namespace Lampway;

/// <summary>An offer whose popup opens by itself, once a run.</summary>
public abstract class OfferPopupData : IChildrenData
{
    [JsonProperty, NotReadBack] public bool FirstOpened { get; set; }
}

/// <summary>One that the player can send away until tomorrow. Whoever does has the shop saved.</summary>
public abstract class SnoozedOfferData : OfferPopupData
{
    [JsonProperty("0")] long _reopenSeconds;

    public bool CheckCanShowPromotion()
    {
        PullBack(ref _reopenSeconds, TimeManager.GetEndTimeOfDaySeconds());
        return _reopenSeconds < Now;
    }

    public void SetNotShowAgainToDay() => _reopenSeconds = TimeManager.GetEndTimeOfDaySeconds();

    public void ResetNotShowAgainToDay() => _reopenSeconds = 0;
}

public class FirstPurchaseData : SnoozedOfferData;

public class StarterPackData : SnoozedOfferData;

public class SkinBundleData : SnoozedOfferData;

public class TowerBundleData : OfferPopupData
{
    [JsonProperty("0")] public long timeOpenPackage;   // when the offer ends; 0 before it has begun

    public long GetTimeRemainOpenPackage() => timeOpenPackage - Now;
}
