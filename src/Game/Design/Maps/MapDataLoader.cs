namespace Lampway;

/// <summary>Reads what it costs to play a map.</summary>
public sealed class MapDataLoader : DataLoader
{
    public TextFile configEnergyCampaign = null!;

    public override void LoadData() => Register(LocalDataType.CONFIG_CAMPAIGN_ENERGY, configEnergyCampaign, row => new EnergyCampaignLocalData(row));
}
