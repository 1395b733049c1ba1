namespace Lampway;

/// <summary>How the energy of a game mode comes back, and what a battle costs.</summary>
public class EnergyCampaignLocalData(Row row)
{
    [Kept] public readonly int EnergyInit = row.Int("energy_init");                        // of a new player
    public readonly int MaxEnergy = row.Int("max_energy");                          // refilling stops here
    public readonly int EnergyIncrease = row.Int("energy_increase");                // points a refill
    public readonly long TimeIncreaseEnergy = row.Long("time_increase");            // seconds a refill
    public readonly int EnergyPlayNormal = row.Int("energy_play_normal");
    public readonly int EnergyPlayNightmare = row.Int("energy_play_nightmare");
    public readonly int EnergyPlayChallenge = row.Int("energy_play_challenge");
}
