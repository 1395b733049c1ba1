namespace Lampway;

/// <summary>Reads all that the game stands on. It outlives the main menu, since upgrades and a new language read the tables again.</summary>
public class MainMenuController : RootService<MainMenuController>
{
    public DataStorage dataStorage = null!;

    /// <summary>Tables first: the profile's records are measured against them.</summary>
    public void Init()
    {
        dataStorage.LoadData();
        BaseUser.Instance.LoadData();
        UpgradeManager.Instance.ApplyUpgrade();
        DescriptionUtils.Init();
        BaseUser.Instance.RefreshData();
        QuestManager.Instance.ReadQuestData();
        EventService.Instance.ReadSchedule();
    }
}
