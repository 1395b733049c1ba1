namespace Lampway;

/// <summary>The service that loads the tables and the profile, and loads them again after a change of language, for example.</summary>
public class MainMenuController : RootService<MainMenuController>
{
    const int MistakesTold = 4;

    public DataStorage dataStorage = null!;

    string _obstacle = "";

    /// <summary>Loads everything. Throws at a mistake in a table. If the game can go on in spite of it, tells the player once instead.</summary>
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

    /// <summary>Tells the player that the game can't start, and why if that is known.</summary>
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
