namespace Lampway;

/// <summary>Reads all that the game stands on. It outlives the main menu, since upgrades and a new language read the tables again.</summary>
public class MainMenuController : RootService<MainMenuController>
{
    const int MistakesTold = 4;

    public DataStorage dataStorage = null!;

    string _obstacle = "";

    /// <summary>A table that has no row to go on with ends this; else the player hears which cells are wrong, and plays.</summary>
    public void Init()
    {
        BadCells.Excuse();
        var known = BadCells.Told.Count;
        try
        {
            ReadAll();
        }
        catch (Exception error)
        {
            _obstacle = error.Message;
            throw;
        }

        if (BadCells.Told.Count > known)
            Tell(LocalizeKey.TITLE_BAD_CELLS, string.Join('\n', BadCells.Told.Skip(known).Take(MistakesTold)));
    }

    /// <summary>Why the game can't be played.</summary>
    public void TellObstacle()
    {
        if (_obstacle == "")
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SERVER_MAINTAINANCE));
        else
            Tell(LocalizeKey.TITLE_BAD_TABLE, _obstacle);
    }

    static void Tell(string key, string mistakes) => PopUpUtils.ShowNotifyRequireLargePopup(null, LocalizeUtils.GetFormattedText(key, mistakes));

    /// <summary>Tables first: the profile's records are measured against them.</summary>
    void ReadAll()
    {
        dataStorage.LoadData();
        BaseUser.Instance.LoadData();
        UpgradeManager.Instance.ApplyUpgrade();
        DescriptionUtils.Init();
        BaseUser.Instance.RefreshData();
        QuestManager.Instance.ReadQuestData();
        RatingService.Instance.Init();
        EventService.Instance.ReadSchedule();
    }
}
