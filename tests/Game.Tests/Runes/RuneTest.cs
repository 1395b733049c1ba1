namespace Lampway.Tests;

/// <summary>Base of tests with runes from tables of their own.</summary>
public abstract class RuneTest : DesignTest
{
    protected const string SetColumns = "set_2,set_3,set_4", SetCells = "HP@0.25,HP_REGEN@0.5,RESPAWN_TIME@2";

    protected static RuneDataLoader Loader => DataStorage.Instance.GetDataLoader<RuneDataLoader>()!;

    [SetUp]
    public void Start() => StartServices();

    protected static Row KindRow(string columns, string cells) => Rows($"{SetColumns},{columns}", $"{SetCells},{cells}")[0];

    protected static RuneItemData Kind(RuneType type, string columns, string cells) => RuneDataLoader.InitRuneData(type, KindRow(columns, cells))!;

    protected static string? Written(BaseItemData? item) => item == null ? null : $"{item.Id}@{item.Quantity}@{item.ItemType}";
}
