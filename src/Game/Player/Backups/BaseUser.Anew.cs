namespace Lampway;

// The profile's new beginning: deletes it and starts an empty one.
public partial class BaseUser
{
    /// <summary>
    /// True for settings that survive a reset: notes of what was already granted (or it would be granted again), the player's choices for purchases
    /// that haven't arrived yet, and tournament results that the server doesn't have yet.
    /// </summary>
    static bool IsReceipt(string key) => key.StartsWith(PlayerPrefsConstants.PAID_PICKS) || key is PlayerPrefsConstants.GRANTED_GIFT_CODES
        or PlayerPrefsConstants.GRANTED_PURCHASES or PlayerPrefsConstants.GRANTED_SEASON_REWARDS or PlayerPrefsConstants.TOURNAMENT_RESULTS;

    /// <summary>Deletes the profile and all settings but a few that must outlast it (<see cref="IsReceipt"/>), and loads an empty profile.</summary>
    public static void BeginAnew()
    {
        ResetData();   // or later saves would write parts of the old profile back
        World.Current.Settings.DeleteAll(except: IsReceipt);
        Instance.LoadData();
        Instance.RefreshData();
    }

    /// <summary>
    /// Starts an empty profile for the next player on this device, and keeps the device's settings. The prologue waits until they leave the title
    /// screen, so that they can sign in there first.
    /// </summary>
    public static void BeginAnewForNext()
    {
        var settings = World.Current.Settings;
        var choices = Instance.SettingData.ForNext();
        var device = Instance.UserInfoData.ForNext();
        var language = settings.Get(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)choices.Language);
        BeginAnew();
        settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, language);

        Instance.SettingData.InsertData(choices);
        Instance.SettingData.ApplyLanguage();
        Instance.SettingData.AddStackSaveData();
        Instance.UserInfoData.InsertData(device);
        Instance.UserInfoData.AutoSetData();
        Instance.UserInfoData.AddStackSaveData();
        World.Current.Guard(Instance, EventManager.RestoreData);
        settings.Save();
    }
}
