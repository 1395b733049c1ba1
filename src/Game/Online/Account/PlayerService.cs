namespace Lampway;

/// <summary>Makes sure that there is an account where one is needed, and that others see the player as he wants to be seen.</summary>
public class PlayerService : Singleton<PlayerService>
{
    static UserTournamentModel Record => FirebaseRDB.Instance.currUserTournament;

    public void UpdateUserInfo(string name, string country, string language, Action<bool>? callback = null)
    {
        (Record.userName, Record.country, Record.language) = (name, country, language);
        FirebaseRDB.Instance.UpdateUserData(callback);
    }

    /// <summary>The one that the profile says, as after a restore.</summary>
    public void PublishName()
    {
        var user = BaseUser.Instance.UserInfoData;
        if (string.IsNullOrWhiteSpace(user.name))
            return;

        user.AutoSetData();
        UpdateUserInfo(user.name, user.country!, user.language!);
    }
}
