namespace Lampway;

/// <summary>Reads the power-ups without any upgrades.</summary>
public sealed class PowerUpDataLoader : DataLoader
{
    /// <summary>The table of each power-up, in the order of <see cref="PowerType"/>. Each has one row.</summary>
    public List<TextFile> powerUpItem = [];

    public override void LoadData()
    {
        foreach (var powerUp in Register(LocalDataType.Item, [.. powerUpItem.Select(Read)]))
            powerUp.MyName = LocalizeUtils.GetPowerUpName(powerUp.Id);
    }

    static PowerUpItemData Read(TextFile table, int id) => (PowerType)id switch
    {
        PowerType.Jupiter => new JupiterItemData(CSVReader.Read(table).FirstRow),
        PowerType.Glacia => new GlaciaItemData(CSVReader.Read(table).FirstRow),
        PowerType.Sol => new SolItemData(CSVReader.Read(table).FirstRow),
        PowerType.Asura => new AsuraItemData(CSVReader.Read(table).FirstRow),
        PowerType.Nyx => new NixItemData(CSVReader.Read(table).FirstRow),
        _ => new PowerUpItemData(id),
    };
}
