/*
 * Turns three tables into one object each when LoadData runs; until then the properties are null,
 * so nothing may use their numbers earlier.
 */
namespace Lampway;

/// <summary>Reads the tables for poison, bleeding and the tree with the cones.</summary>
public sealed class EnvironmentDataLoader : DataLoader
{
    public TextFile pinealExplodeData = null!, posionData = null!, bleedData = null!;

    public PinealExplodeData PinealExplodeItem { get; private set; } = null!;
    public PoisonAffectStatData PoisonAffectStatData { get; private set; } = null!;
    public BleedAffectStatData BleedAffectStatData { get; private set; } = null!;

    public override void LoadData()
    {
        // Only the first row of each table is used; a column missing there falls back to the
        // default in the row's class.
        PinealExplodeItem = new(CSVReader.Read(pinealExplodeData).FirstRow);
        PoisonAffectStatData = new(CSVReader.Read(posionData).FirstRow);
        BleedAffectStatData = new(CSVReader.Read(bleedData).FirstRow);

        // The tree's numbers aren't registered here, because PinealExplode reads them through
        // PinealExplodeItem.
        Register(LocalDataType.POISON_AFFECT_STAT_DATA, [PoisonAffectStatData]);
        Register(LocalDataType.BLEED_AFFECT_STAT_DATA, [BleedAffectStatData]);
    }
}
