/*
 * Uses the number of an upgrade type or power to pick a row or a table.
 */
namespace Lampway;

// The permanent upgrades' tables: their trees, nodes and prices.
public sealed partial class BaseData
{
    public UpgradeScriptableObject UpgradeData => GetDataFromResources<UpgradeScriptableObject>("ScriptableObject/Upgrade", isCache: true)!;

    public TowerUpgradeData? GetTowerUpgradeData(UpgradeType type) => GetLocalData<TowerUpgradeData>(LocalDataType.TowerUpgrade, (int)type);

    public IUpgradeStarPurpleData? GetTowerUpgradePurpleData(UpgradeType type) => GetLocalData<IUpgradeStarPurpleData>(LocalDataType.UpgradeStarPurple, (int)type);

    /// <summary>
    /// The power's number is added to the first table's, so these tables must stay in PowerType's
    /// order in LocalDataType. Powers outside the range give null.
    /// </summary>
    public PowerUpUpgradeData? GetPowerUpUpgradeData(PowerType type, int indexItem) =>
        type is >= PowerType.Jupiter and <= PowerType.Nyx ? GetLocalData<PowerUpUpgradeData>(LocalDataType.PowerUpJupiterUpgradeStat + (int)type, indexItem) : null;
}
