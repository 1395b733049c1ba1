namespace Lampway;

/// <summary>How energy for the campaign or for the Topaz Mine comes back, and how much of it a battle costs.</summary>
public class EnergyCampaignLocalData(Row row)
{
    [Kept] public readonly int EnergyInit = row.Int("energy_init");                 // not used: what a new player would begin with
    public readonly int MaxEnergy = row.Int("max_energy");                          // campaign only: refilling stops at this amount
    public readonly int EnergyIncrease = row.Int("energy_increase");                // Topaz Mine only: what a player without any gets on a new day
    public readonly long TimeIncreaseEnergy = row.Long("time_increase");            // campaign only: seconds until one more point
    public readonly int EnergyPlayNormal = row.Int("energy_play_normal");
    public readonly int EnergyPlayNightmare = row.Int("energy_play_nightmare");
    public readonly int EnergyPlayChallenge = row.Int("energy_play_challenge");
}
