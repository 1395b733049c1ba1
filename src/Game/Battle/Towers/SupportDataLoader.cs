namespace Lampway;

/// <summary>Reads the stats of the archer who stands on a map without a tower.</summary>
public sealed class SupportDataLoader : DataLoader
{
    public TextFile supportArcher = null!;

    public override void LoadData() => Register(LocalDataType.SupportArcher, supportArcher, row => new BaseUnitData(row) { Id = 0 });
}
