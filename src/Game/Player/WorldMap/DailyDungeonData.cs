using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in the topaz depths, and when they get new tickets for them.</summary>
public class DailyDungeonData : IChildrenData
{
    const EnergyType Tickets = EnergyType.DAILY_DUNGEON_TOPAZ;

    [JsonProperty("0")] long _refillSeconds;
    [JsonProperty("1")] int _deepest;

    /// <summary>The highest <see cref="DifficultyType"/> that the player has unlocked. Callers must save the record after a change.</summary>
    [JsonProperty] public int TopazMineDifficultyUnlocked { get => _deepest; set => _deepest = value; }

    /// <summary>Gives the player new tickets once a day, but only if they have none left.</summary>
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
