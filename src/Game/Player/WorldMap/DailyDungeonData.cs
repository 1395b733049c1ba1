using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in the Topaz Mine, and when they get new tickets for it.</summary>
public class DailyDungeonData : IChildrenData
{
    const EnergyType Tickets = EnergyType.DAILY_DUNGEON_TOPAZ;

    [JsonProperty("0")] long _refillSeconds;
    [JsonProperty("1")] int _deepest;

    /// <summary>The highest <see cref="DifficultyType"/> that the player has unlocked. Callers must save the record after a change.</summary>
    [JsonProperty] public int TopazMineDifficultyUnlocked { get => _deepest; set => _deepest = value; }

    /// <summary>Gives the player new tickets for the Topaz Mine once a day, but only if they have none left.</summary>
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

    /// <summary>For testers: lets the next <see cref="RefreshData"/> give new tickets, as if a new day had begun.</summary>
    public void ResetNextTime() => _refillSeconds = Now - 1;

    /// <summary>For testers: locks the harder difficulties again, and gives new tickets if none are left.</summary>
    public void ResetDataDungeon()
    {
        InitData();
        RefreshData();
    }
}
