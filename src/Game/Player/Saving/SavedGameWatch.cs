namespace Lampway;

/// <summary>Tells the player about problems with their saved game. Also asks before they close the game while their latest progress can't be saved.</summary>
public class SavedGameWatch : RootService<SavedGameWatch>
{
    const float TroubleSeconds = 2;         // shorter problems, for example with a virus scanner, aren't reported during the game
    const float DoubleClickSeconds = 1;     // a second click on the window's close button within this time is ignored: it may be a double click

    // The settings key of the list of lost sections. It is stored until the player has read of them, because the game may end before.
    const string Losses = PlayerPrefsConstants.SAVE_LOSSES;

    // The settings key of the name of a file with another saved game. It is stored until the player has read of it.
    const string Found = PlayerPrefsConstants.SAVE_FOUND;

    const char Separator = ',';

    string? _found;
    bool _hasToldLosses, _hasToldFound, _hasToldFailure;
    bool _isAsking, _quitsUnsaved;
    double _askedAt;

    SettingsStore Settings => World.Settings;

    /// <summary>True if the profile is loaded and no battle is going on, in which a notice would disturb the player.</summary>
    static bool CanTell => BaseUser.Instance.IsDataLoaded && (SceneManager.Instance.GetRoot(SceneNameConstants.GAME_PLAY) == null
        || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REWARD_POPUP) || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.TOURNAMENT_RESULT));

    /// <summary>Called when a section's text can't be read.</summary>
    /// <param name="isRescued">True if the section was loaded from the previous save. False if it begins anew.</param>
    public static void NoteDamage(string section, bool isRescued)
    {
        if (!IsNull)
            Instance.NoteLosses(isRescued ? [] : [section]);
    }

    /// <summary>True if the window may close now. If not, the game makes a last backup and then closes by itself, or warns the player.</summary>
    /// <param name="mayAsk">False if the game must end even if its latest progress can't be saved, because nobody may be there to answer.</param>
    public static bool LetsGo(bool mayAsk = true)
    {
        if (IsNull)
            return true;
        if (!Instance.MayQuit(mayAsk))
            return false;

        StartGameData.LeaveNight();
        return BackupController.Instance.LetsGo();
    }

    public override void Created()
    {
        base.Created();
        if (Settings.Losses is { } losses)
            NoteLosses(losses.Lost);
    }

    public override void Step()
    {
        NoteFound();
        if (_isAsking || !CanTell)
            return;

        if (!_hasToldLosses && Settings.Has(Losses))
            TellLosses();
        if (!_hasToldFound && Settings.Has(Found))
            TellFound();
        _hasToldFailure &= Settings.SecondsRefused > 0;
        if (!_hasToldFailure && Settings.SecondsRefused > TroubleSeconds)
        {
            _hasToldFailure = true;
            Tell(LocalizeKey.SAVE_FAILED);
        }
    }

    /// <summary>Ends the game although it can't be saved. The player has agreed to lose their latest progress.</summary>
    public void QuitUnsaved()
    {
        _quitsUnsaved = true;
        World.Host.Device.Quit();
    }

    bool MayQuit(bool mayAsk)
    {
        if (_quitsUnsaved || (Settings.Save() && (!NoteFound() || Settings.Save())))
            return true;

        if (!mayAsk)
        {
            // An error, because the terminal shows no warnings, and the log is usually on the same disk.
            Log.Error("[Settings] The system has asked the game to end, but the latest progress can't be written and may be lost");
            return _quitsUnsaved = true;
        }

        // If the player closes the window a second time, the game ends. Otherwise they couldn't leave if the popup failed to appear.
        if (_isAsking)
            return World.Clock.RealNow - _askedAt > DoubleClickSeconds;

        Log.Info("[Settings] The latest progress isn't on the disk; the player is asked before the game ends");
        _isAsking = true;
        _hasToldFailure = true;
        _askedAt = World.Clock.RealNow;
        SceneManager.Instance.PopUp(SceneNameConstants.UNSAVED_POPUP, onDeactive: _ => _isAsking = false);
        return false;
    }

    string[] LostSections() => Settings.Get(Losses, "").Split(Separator, StringSplitOptions.RemoveEmptyEntries);

    void NoteLosses(IEnumerable<string> sections)
    {
        Settings.Set(Losses, string.Join(Separator, LostSections().Union(sections)));
        _hasToldLosses = false;
        KnownBackups.NoteDamage();   // the backups may contain more than the profile now does, so none may be taken for outdated
    }

    /// <summary>Remembers that another saved game has turned up in the game's folder. True once for each file.</summary>
    bool NoteFound()
    {
        if (Settings.Found is not { } file || file == _found)
            return false;

        _found = file;
        Settings.Set(Found, file);
        Log.Warning($"[Settings] A file with another saved game has come into the folder, and is kept as {file}");
        return true;
    }

    void TellFound()
    {
        _hasToldFound = true;
        var file = Settings.Get(Found, "");
        Tell(LocalizeKey.SAVE_FOUND, file, () =>
        {
            // Another file may have been found while the player was reading.
            _hasToldFound = false;
            if (Settings.Get(Found, "") == file)
                Settings.Delete(Found);
        });
    }

    /// <summary>Tells the player which sections are lost, as far as that is known. If none are, says that some come from the previous save.</summary>
    void TellLosses()
    {
        _hasToldLosses = true;
        var lost = LostSections();
        var parts = lost.SelectMany(PartsOf).Distinct().OrderBy(part => part == LocalizeKey.SAVE_PART_OTHER).Select(LocalizeUtils.GetText);
        var text = lost is [] ? LocalizeKey.SAVE_OLDER : lost.Contains(SettingsLosses.Unnamed) ? LocalizeKey.SAVE_LOST_UNNAMED : LocalizeKey.SAVE_LOST;
        Tell(text, LocalizeUtils.List(parts), () => Settings.Delete(Losses));
    }

    /// <summary>Text keys of the parts of the game that a lost section affects.</summary>
    static string[] PartsOf(string section) => section switch
    {
        PlayerPrefsConstants.INFO => [LocalizeKey.SAVE_PART_CAMPAIGN],
        PlayerPrefsConstants.MONEY => [LocalizeKey.GEM_NAME, LocalizeKey.CRYSTAL_NAME],
        PlayerPrefsConstants.ACCESSORIES_DATA => [LocalizeKey.GUIDE_NAME_RUNES, LocalizeKey.HERO_SKIN],
        PlayerPrefsConstants.QUEST or PlayerPrefsConstants.QUEST_DAILY or PlayerPrefsConstants.QUEST_WEEKLY => [LocalizeKey.SAVE_PART_QUESTS],
        PlayerPrefsConstants.SETTING => [LocalizeKey.POPUP_TITLE_SETTING],
        _ => [LocalizeKey.SAVE_PART_OTHER],
    };

    static void Tell(string key, string name = "", Action? onRead = null) =>
        PopUpUtils.ShowNotifyRequirePopup(title: null, LocalizeKey.GetFormat(LocalizeUtils.GetText(key), name), onDeactive: onRead);
}
