namespace Lampway;

/// <summary>Adds the player's upgrades of power-ups to the power-ups' records.</summary>
public class UpgradeManager : Singleton<UpgradeManager>
{
    public UpgradeManager() => EventManager.OnRestoreData += ApplyUpgrade;

    static BaseData Data => BaseData.Instance;

    /// <summary>Loads the power-ups' records again and adds the player's upgrades to them. Call it after every change of these upgrades.</summary>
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
