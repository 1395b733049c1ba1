namespace Lampway;

/// <summary>Loads the tables and the profile. Exists longer than the main menu, because upgrades and a change of language load the tables again.</summary>
public class MainMenuController : RootService<MainMenuController>
{
    const int MistakesTold = 4;

    public DataStorage dataStorage = null!;

    string _obstacle = "";

    /// <summary>Loads everything. Throws if a table has no usable row. Single wrong cells are shown to the player, who can play on.</summary>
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

    /// <summary>Tells the player why the game can't start.</summary>
    public void TellObstacle()
    {
        if (_obstacle == "")
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SERVER_MAINTAINANCE));
        else
            Tell(LocalizeKey.TITLE_BAD_TABLE, _obstacle);
    }

    static void Tell(string key, string mistakes) => PopUpUtils.ShowNotifyRequireLargePopup(null, LocalizeUtils.GetFormattedText(key, mistakes));

    /// <summary>Loads the tables first, because loading the profile needs them.</summary>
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
