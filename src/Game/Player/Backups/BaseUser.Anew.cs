namespace Lampway;

// The end of a profile, and the beginning of the next.
public partial class BaseUser
{
    /// <summary>
    /// What says that something was paid out isn't the player's to forget: the server would bring it again. Nor is what the server has yet to
    /// hear: it bears his name.
    /// </summary>
    static bool IsReceipt(string key) => key.StartsWith(PlayerPrefsConstants.PAID_PICKS) || key is PlayerPrefsConstants.GRANTED_GIFT_CODES
        or PlayerPrefsConstants.GRANTED_PURCHASES or PlayerPrefsConstants.GRANTED_SEASON_REWARDS or PlayerPrefsConstants.TOURNAMENT_RESULTS;

    /// <summary>Forgets all that is stored. The profile in memory goes too, or the next saves would write pieces of it back.</summary>
    public static void BeginAnew()
    {
        ResetData();
        World.Current.Settings.DeleteAll(except: IsReceipt);
        Instance.LoadData();
        Instance.RefreshData();
    }

    /// <summary>
    /// The same for the next who plays on this device. Its settings stay, and the title doesn't lead him into the prologue
    /// before he can sign in.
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
