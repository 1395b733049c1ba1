namespace Lampway;

/// <summary>Reads the stats of the archer who helps the player from a fixed place on a map.</summary>
public sealed class SupportDataLoader : DataLoader
{
    public TextFile supportArcher = null!;

    public override void LoadData() => Register(LocalDataType.SupportArcher, supportArcher, row => new BaseUnitData(row) { Id = 0 });
}
