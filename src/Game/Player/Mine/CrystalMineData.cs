namespace Lampway;

/// <summary>What one level of the crystal mine gives and costs.</summary>
public class CrystalMineData(Row row)
{
    [Kept] public readonly int level = row.Int("level");
    public readonly int storage = row.Int("storage");                  // how many crystals the mine can hold
    public readonly int productionRate = row.Int("production_rate");   // crystals an hour
    public readonly int gemCost = row.Int("gem_cost");
    public readonly int time = row.Int("time");                        // seconds that the upgrade to this level takes
}

public sealed class CrystalMineDataLoader : DataLoader
{
    public TextFile crystalMine = null!;

    public override void LoadData() => Register(LocalDataType.CrystalMine, crystalMine, row => new CrystalMineData(row));
}
