namespace Lampway;

/// <summary>Remembers for one run how the last check of the version ended, and whether the title screen has loaded the profile.</summary>
public class DataService : Singleton<DataService>
{
    public enum VerifyResponseCode { Normal, ShouldUpdate, ForceUpdate, None }

    public VerifyResponseCode GameVerifyResponseCode { get; set; }
    public int NumberLoadMainMenu { get; private set; }

    /// <summary>Checks whether this version may take part in the tournament. If not, or if that can't be found out, the player is told why.</summary>
    public void CheckVerifyVersion(Action<bool> callback)
    {
        if (!GlobalFunction.IsConnect(showNotify: true))
        {
            callback(false);
            return;
        }
        if (!GameRemoteConfig.Instance.canRemote)   // without remote settings, nothing is known about the version
        {
            PopUpUtils.ShowNotify<ServerMessageModel>((int)ServerMessageKey.SERVER_ERROR);
            callback(false);
            return;
        }

        var valid = TournamentService.Instance.Config.valid_version;
        var isValid = valid.Count > 0 && LockScene.Instance.GetVersionToInt() >= valid.Min();
        GameVerifyResponseCode = isValid ? VerifyResponseCode.Normal : VerifyResponseCode.ForceUpdate;
        if (!isValid)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.NOTIFY_UPDATE_CLIENT));
        callback(isValid);
    }

    public bool CheckCanUpdateClient() => GameVerifyResponseCode is VerifyResponseCode.ShouldUpdate or VerifyResponseCode.ForceUpdate;

    public bool CheckFirstLoadData() => NumberLoadMainMenu == 0;

    public void AddNumberLoadMainMenu(int number) => NumberLoadMainMenu += number;
}
