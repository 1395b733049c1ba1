namespace Lampway;

/// <summary>Lists the tables of levels, except for feasts; battles read them when they begin. Also reads energy costs and side gates.</summary>
public sealed class MapDataLoader : DataLoader
{
    public List<TextFile> maps = [], challengeMaps = [], tournamentMaps = [], trialHeroMaps = [], dailyDungeonsTopazMaps = [];
    public TextFile configEnergyCampaign = null!, configEnergyDailyDungeonTopaz = null!, sideGateData = null!;

    public override void LoadData()
    {
        Data.ClearMap();
        Data.map_data.AddRange(maps);
        Data.tournament_map_data.AddRange(tournamentMaps);
        Data.trialhero_map_data.AddRange(trialHeroMaps);
        Data.chanllenge_map_data.AddRange(challengeMaps);
        Data.daily_dungeon_toppaz_data.AddRange(dailyDungeonsTopazMaps);

        Register(LocalDataType.Map, Data.map_data);
        Register(LocalDataType.CONFIG_CAMPAIGN_ENERGY, configEnergyCampaign, row => new EnergyCampaignLocalData(row));
        Register(LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY, configEnergyDailyDungeonTopaz, row => new EnergyCampaignLocalData(row));
        Register(LocalDataType.SIDE_GATE_DATA, sideGateData, row => new SideGateLocalData(row));
    }
}
