using Newtonsoft.Json;

namespace Lampway;

/// <summary>The kinds of energy with which battles are paid.</summary>
public enum EnergyType { None = -1, CAMPAIGN, TOURNAMENT, DAILY_DUNGEON_TOPAZ, HALLOWEEN, CHRISTMAS, NEWYEAR }

/// <summary>The player's energies, except the tournament's. Time refills the campaign's up to a maximum. Gifts and purchases can exceed it.</summary>
public class EnergyUserData() : IData(ParseDataKeyConstant.ENERGY_USER_DATA)
{
    [JsonProperty("00")] readonly Dictionary<int, int> _points = [];
    [JsonProperty("01")] readonly Dictionary<int, long> _nextPointSeconds = [];

    /// <summary>How many minutes it takes until one more point of campaign energy comes back.</summary>
    public static float MinutesAPoint => Rules!.TimeIncreaseEnergy / 60f;

    static EnergyCampaignLocalData? Rules => BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_CAMPAIGN_ENERGY, 0);

    /// <summary>The kind of energy that this item gives; null if it gives none, or the tournament's, which is stored on a server.</summary>
    public static EnergyType? EnergyOf(ItemType type) => type switch
    {
        ItemType.CampaignEnergy or ItemType.Stamina => EnergyType.CAMPAIGN,
        ItemType.DailyDungeonTopazEnergy => EnergyType.DAILY_DUNGEON_TOPAZ,
        _ => FeastKind.WithEnergy(type)?.Energy,
    };

    public int GetEnergy(EnergyType type) => _points.GetValueOrDefault((int)type);

    /// <summary>Adds to an energy, or takes from it if the quantity is below 0. The caller must save the record.</summary>
    public void AddEnergy(EnergyType type, int quantity)
    {
        _points[(int)type] = Amounts.Add(GetEnergy(type), quantity);
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }

    /// <summary>True if the energy has reached the campaign's maximum.</summary>
    public bool IsEnergyMax(EnergyType type) => GetEnergy(type) >= Rules?.MaxEnergy;

    public long GetNextTimeCalculateEnergy(EnergyType type) => Math.Max(0, _nextPointSeconds.GetValueOrDefault((int)type));

    public void SetNextTimeCalculateEnergy(EnergyType type, long time) => _nextPointSeconds[(int)type] = time;

    /// <summary>Seconds until the next point of campaign energy comes back; below 0 if it is due. Means nothing while the energy is full.</summary>
    public long GetTimeRemainIncreaseEnergy(EnergyType type) => GetNextTimeCalculateEnergy(type) - Now;

    /// <summary>How many minutes it takes until the player has that much campaign energy: more than they have now, but not above the maximum.</summary>
    public long GetMinutesUntil(int points)
    {
        var missing = points - GetEnergy(EnergyType.CAMPAIGN);
        var seconds = Math.Max(GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN), 0) + (missing - 1) * Rules!.TimeIncreaseEnergy;
        return (seconds + 59) / 60;   // rounded up
    }

    /// <summary>Adds the campaign energy that is due, up to the maximum, and sets the time of the next point.</summary>
    public void CalculateEnergy()
    {
        const EnergyType Campaign = EnergyType.CAMPAIGN;
        if (Rules is not { } rules)
            return;

        // If the wait is longer than a point takes, the clock has been put back since the wait began, so it begins again.
        var secondsLeft = GetTimeRemainIncreaseEnergy(Campaign);
        if (secondsLeft >= 0 && secondsLeft <= rules.TimeIncreaseEnergy)
            return;

        SetNextTimeCalculateEnergy(Campaign, Now + rules.TimeIncreaseEnergy);
        AddStackSaveData();

        var energy = GetEnergy(Campaign);
        if (secondsLeft < 0 && energy < rules.MaxEnergy)
        {
            var due = (rules.TimeIncreaseEnergy - 1 - secondsLeft) / rules.TimeIncreaseEnergy;   // rounded up
            var points = Amounts.Of(Math.Clamp(energy + due, 0, rules.MaxEnergy) - energy);
            RewardUtils.AddData(new BaseItem(0, points, ItemType.CampaignEnergy), isSaveData: true, AnalyticsConstants.CAMPAIGN);
        }
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
