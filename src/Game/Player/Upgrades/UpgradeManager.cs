namespace Lampway;

/// <summary>Writes the trees of the power-ups into their records. All other upgrades are looked up whenever a number is asked for.</summary>
public class UpgradeManager : Singleton<UpgradeManager>
{
    public UpgradeManager() => EventManager.OnRestoreData += ApplyUpgrade;

    static BaseData Data => BaseData.Instance;

    /// <summary>After every load of tables or profile, and every change of a tree.</summary>
    public void ApplyUpgrade()
    {
        // A node adds to what its record says, so that must be the table's word again.
        DataStorage.Instance.ReloadData<PowerUpDataLoader>();
        foreach (var tree in BaseUser.Instance.InfoData.PowerUpUpgrades)
        {
            foreach (var (node, level) in (tree.itemLevels ?? []).Take(ConfigStatics.UPGRADE_MAX_NUMBER).Index())
                Data.GetPowerUpUpgradeData((PowerType)tree.Id, node)?.ApplyUpgrade(Data.GetLocalData<PowerUpItemData>(LocalDataType.Item, tree.Id)!, level);
        }
    }
}
