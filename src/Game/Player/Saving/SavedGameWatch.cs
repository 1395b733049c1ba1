namespace Lampway;

/// <summary>Tells the player when something is wrong with his saved game, and keeps him from leaving unawares while his latest progress isn't on the disk.</summary>
public class SavedGameWatch : RootService<SavedGameWatch>
{
    const float TroubleSeconds = 2;         // what is over sooner, as when a virus scanner holds the file, is no news
    const float DoubleClickSeconds = 1;     // a second click on the window's cross that comes sooner insists on nothing

    // What the player hasn't read yet lies in the settings: the game may end before he can.
    const string Losses = PlayerPrefsConstants.SAVE_LOSSES, Found = PlayerPrefsConstants.SAVE_FOUND;
    const char Separator = ',';

    string? _found;
    bool _hasToldLosses, _hasToldFound, _hasToldFailure;
    bool _isAsking, _quitsUnsaved;
    double _askedAt;

    SettingsStore Settings => World.Settings;

    /// <summary>Not in the midst of a battle: that would only disturb him.</summary>
    static bool CanTell => BaseUser.Instance.IsDataLoaded && (SceneManager.Instance.GetRoot(SceneNameConstants.GAME_PLAY) == null
        || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REWARD_POPUP) || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.TOURNAMENT_RESULT));

    /// <summary>A section's text can't be read. It goes back to the save before, or begins anew.</summary>
    public static void NoteDamage(string section, bool isRescued)
    {
        if (!IsNull)
            Instance.NoteLosses(isRescued ? [] : [section]);
    }

    /// <summary>For the window, before it closes: the player is asked first if his latest progress can't be saved, and it is backed up.</summary>
    public static bool LetsGo() => IsNull || (Instance.MayQuit() && BackupController.Instance.LetsGo());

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

    /// <summary>The player knows what he loses.</summary>
    public void QuitUnsaved()
    {
        _quitsUnsaved = true;
        World.Host.Device.Quit();
    }

    bool MayQuit()
    {
        if (_quitsUnsaved || (Settings.Save() && (!NoteFound() || Settings.Save())))
            return true;

        // Who closes the window a second time is let go: should the popup never come, nothing else would free him.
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
        KnownBackups.Forget();   // they may hold more than what is here now, also if that is from the save before
    }

    /// <summary>True once for each file.</summary>
    bool NoteFound()
    {
        if (Settings.Found is not { } file || file == _found)
            return false;

        _found = file;
        Settings.Set(Found, file);
        Log.Warning($"[Settings] Another game's settings have come into the folder, and are kept as {file}");
        return true;
    }

    void TellFound()
    {
        _hasToldFound = true;
        var file = Settings.Get(Found, "");
        Tell(LocalizeKey.SAVE_FOUND, file, () =>
        {
            // Another may have turned up while he read of this one.
            _hasToldFound = false;
            if (Settings.Get(Found, "") == file)
                Settings.Delete(Found);
        });
    }

    /// <summary>If no section is lost, some are those of the save before.</summary>
    void TellLosses()
    {
        _hasToldLosses = true;
        var lost = LostSections();
        var parts = lost.SelectMany(PartsOf).Distinct().OrderBy(part => part == LocalizeKey.SAVE_PART_OTHER).Select(LocalizeUtils.GetText);
        var text = lost is [] ? LocalizeKey.SAVE_OLDER : lost.Contains(SettingsLosses.Unnamed) ? LocalizeKey.SAVE_LOST_UNNAMED : LocalizeKey.SAVE_LOST;
        Tell(text, LocalizeUtils.List(parts), () => Settings.Delete(Losses));
    }

    /// <summary>What a player would miss of a section.</summary>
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
