namespace Lampway;

/// <summary>Tells the player when something is wrong with his saved game, and keeps him from leaving unawares while his latest progress isn't on the disk.</summary>
public class SavedGameWatch : RootService<SavedGameWatch>
{
    const float TroubleSeconds = 2;         // what is over sooner, as when a virus scanner holds the file, is no news
    const float DoubleClickSeconds = 1;     // a second click on the window's cross that comes sooner insists on nothing

    readonly SortedSet<string> _lost = [];
    bool _isOlder, _hasToldFound, _hasToldFailure;
    bool _isAsking, _quitsUnsaved;
    double _askedAt;

    /// <summary>Not in the midst of a battle: that would only disturb him.</summary>
    static bool CanTell => BaseUser.Instance.IsDataLoaded && (GameController.IsNull || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REWARD_POPUP));

    /// <summary>A section's text can't be read. It goes back to the save before, or begins anew.</summary>
    public static void NoteDamage(string section, bool isRescued)
    {
        if (IsNull)
            return;

        Instance._isOlder = true;
        if (!isRescued)
            Instance._lost.Add(section);
    }

    /// <summary>For the window, before it closes: the player is asked first if his latest progress can't be saved.</summary>
    public static bool LetsGo() => IsNull || Instance.MayQuit();

    public override void Created()
    {
        base.Created();
        if (World.Settings.Losses is not { } losses)
            return;

        _isOlder = losses.IsOlder;
        _lost.UnionWith(losses.Lost);
    }

    public override void Step()
    {
        if (_isAsking || !CanTell)
            return;

        var settings = World.Settings;
        _hasToldFailure &= settings.SecondsRefused > 0;

        if (_isOlder || _lost.Count > 0)
            TellLosses();
        if (!_hasToldFound && settings.Found is { } file)
        {
            _hasToldFound = true;
            Log.Warning($"[Settings] Another game's settings have come into the folder, and are kept as {file}");
            Tell(LocalizeKey.SAVE_FOUND, file);
        }
        if (!_hasToldFailure && settings.SecondsRefused > TroubleSeconds)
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
        if (_quitsUnsaved || World.Settings.Save())
            return true;

        // Who closes the window a second time is let go: should the popup never come, nothing else would free him.
        if (_isAsking)
            return World.Clock.RealNow - _askedAt > DoubleClickSeconds;

        Log.Info("[Settings] The latest progress isn't on the disk; the player is asked before the game ends");
        (_isAsking, _hasToldFailure, _askedAt) = (true, true, World.Clock.RealNow);
        SceneManager.Instance.PopUp(SceneNameConstants.UNSAVED_POPUP, onDeactive: _ => _isAsking = false);
        return false;
    }

    void TellLosses()
    {
        var parts = _lost.SelectMany(PartsOf).Distinct().OrderBy(part => part == LocalizeKey.SAVE_PART_OTHER).Select(LocalizeUtils.GetText);
        Tell(_lost.Count == 0 ? LocalizeKey.SAVE_OLDER : _lost.Contains("") ? LocalizeKey.SAVE_LOST_UNNAMED : LocalizeKey.SAVE_LOST, string.Join(", ", parts));
        _isOlder = false;
        _lost.Clear();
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

    static void Tell(string key, params object[] names) =>
        PopUpUtils.ShowNotifyRequirePopup(title: null, LocalizeKey.GetFormat(LocalizeUtils.GetText(key), names));
}
