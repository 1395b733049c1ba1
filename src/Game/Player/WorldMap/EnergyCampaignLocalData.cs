namespace Lampway;

/// <summary>How the energy of a game mode is refilled, and how much a battle costs.</summary>
public class EnergyCampaignLocalData(Row row)
{
    [Kept] public readonly int EnergyInit = row.Int("energy_init");                        // what a new player begins with
    public readonly int MaxEnergy = row.Int("max_energy");                          // refilling stops at this amount
    public readonly int EnergyIncrease = row.Int("energy_increase");                // how much each refill gives
    public readonly long TimeIncreaseEnergy = row.Long("time_increase");            // seconds between refills
    public readonly int EnergyPlayNormal = row.Int("energy_play_normal");
    public readonly int EnergyPlayNightmare = row.Int("energy_play_nightmare");
    public readonly int EnergyPlayChallenge = row.Int("energy_play_challenge");
}
