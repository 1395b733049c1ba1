namespace Lampway;

// Replaces the profile by a new, empty one.
public partial class BaseUser
{
    /// <summary>True for settings that survive a reset: what was already paid out (or it would be paid again), and tournament results not yet sent.</summary>
    static bool IsReceipt(string key) => key.StartsWith(PlayerPrefsConstants.PAID_PICKS) || key is PlayerPrefsConstants.GRANTED_GIFT_CODES
        or PlayerPrefsConstants.GRANTED_PURCHASES or PlayerPrefsConstants.GRANTED_SEASON_REWARDS or PlayerPrefsConstants.TOURNAMENT_RESULTS;

    /// <summary>Deletes the stored profile and loads an empty one. The one in memory is reset too, or later saves would write parts of it back.</summary>
    public static void BeginAnew()
    {
        ResetData();
        World.Current.Settings.DeleteAll(except: IsReceipt);
        Instance.LoadData();
        Instance.RefreshData();
    }

    /// <summary>Starts an empty profile for the next player on this device. Keeps the device's settings, and skips the prologue so they can sign in.</summary>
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
