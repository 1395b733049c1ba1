namespace Lampway;

/// <summary>Adds the upgrades of power-ups to their records. Other upgrades need no such step, because they are read each time.</summary>
public class UpgradeManager : Singleton<UpgradeManager>
{
    public UpgradeManager() => EventManager.OnRestoreData += ApplyUpgrade;

    static BaseData Data => BaseData.Instance;

    /// <summary>Applies the upgrades again. Called after every load of tables or of the profile, and after every change of a tree.</summary>
    public void ApplyUpgrade()
    {
        // Upgrades are added to the values in the records, so these must first be loaded again from the tables.
        DataStorage.Instance.ReloadData<PowerUpDataLoader>();
        foreach (var tree in BaseUser.Instance.InfoData.PowerUpUpgrades)
        {
            foreach (var (node, level) in (tree.itemLevels ?? []).Take(ConfigStatics.UPGRADE_MAX_NUMBER).Index())
                Data.GetPowerUpUpgradeData((PowerType)tree.Id, node)?.ApplyUpgrade(Data.GetLocalData<PowerUpItemData>(LocalDataType.Item, tree.Id)!, level);
        }
    }
}
