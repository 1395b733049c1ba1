using Newtonsoft.Json;

namespace Lampway;

/// <summary>How deep the player may go into the topaz depths, and when he next gets tickets for them.</summary>
public class DailyDungeonData : IChildrenData
{
    const EnergyType Tickets = EnergyType.DAILY_DUNGEON_TOPAZ;

    [JsonProperty("0")] long _refillSeconds;
    [JsonProperty("1")] int _deepest;

    /// <summary>A <see cref="DifficultyType"/>. Whoever raises it has the day saved.</summary>
    [JsonProperty] public int TopazMineDifficultyUnlocked { get => _deepest; set => _deepest = value; }

    /// <summary>Once a day there are new tickets, for whoever has none left.</summary>
    public override void RefreshData()
    {
        if (!BeginsPeriod(ref _refillSeconds, TimeManager.EndTimeOfDaySeconds))
            return;

        var energy = User.EnergyUserData;
        if (energy.GetEnergy(Tickets) < 1 && BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY, 0) is { } rules)
        {
            energy.AddEnergy(Tickets, rules.EnergyIncrease);
            energy.AddStackSaveData();
        }
    }

    public bool IsDifficultyUnlocked(DifficultyType difficulty) => _deepest >= (int)difficulty;

    public bool IsEnoughEnergy(DifficultyType difficulty) => User.EnergyUserData.GetEnergy(Tickets) >= DataUtils.GetEnergyPlay(GameMode.DAILY_DUNGEON_TOPAZ, difficulty);

    public bool CanPlayTopazMine(DifficultyType difficulty) => IsEnoughEnergy(difficulty) && IsDifficultyUnlocked(difficulty);

    // These two are for testers.
    public void ResetNextTime() => _refillSeconds = Now - 1;

    public void ResetDataDungeon()
    {
        InitData();
        RefreshData();
    }
}
