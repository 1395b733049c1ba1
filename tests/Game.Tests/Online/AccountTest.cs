namespace Lampway.Tests;

/// <summary>Base of tests with accounts and backups on a server that a test can disconnect.</summary>
public abstract class AccountTest : CalendarTest
{
    protected const string Account = SceneNameConstants.BACKUP_RESTORE_POPUP, Title = SceneNameConstants.MAIN_MENU;

    protected static LocalBackend Server => LocalBackend.Current;

    protected static int Stars => ProfileSummary.Of(User).Stars;

    /// <summary>Returns how many stars the account's latest backup has. Null if there is none.</summary>
    protected static int? StarsOfBackup(string id) =>
        Backend.Get<LocalBackups>().All().Result.FirstOrDefault(it => it.Account == id && it.Data != "") is { } backup
            ? ProfileSummary.Of(BaseUser.Parse(StringCompressor.DecompressString(backup.Data))!).Stars : null;

    /// <summary>Makes the local profile continue from an account's backup.</summary>
    protected static void HoldBackup(string id) => KnownBackups.Add(Backend.Get<LocalBackups>().All().Result.First(it => it.Account == id).Id!, deeds: "");

    /// <summary>Writes a backup as if the player had played on another machine.</summary>
    /// <param name="aside">Ids of the backups that the player decided against.</param>
    /// <param name="past">Ids of the backups that the new one continues from.</param>
    protected static void PutBackup(string id, string name, int mapsWon, long time = 0, int? star = null, string? backup = null, string[]? aside = null, params string[] past)
    {
        var before = User.InfoData.Maps.ConvertAll(map => map.Star);
        WinMaps(mapsWon);
        if (star is { } each)
            User.InfoData.Maps.ForEach(map => map.Star = each);
        var data = StringCompressor.CompressString(User.GetDataCloud());
        User.InfoData.Maps.ForEach(map => map.Star = before[map.Id]);
        Backend.Get<LocalBackups>().Write(new(LocalBackups.Format, id, time, data, new() { [$"users/{id}/username"] = name, [$"users/{id}/country"] = "de" }, past, backup, aside)).Wait();
    }

    /// <summary>Presses widgets one after the other, each as soon as it appears.</summary>
    protected void PressAll(params string[] widgets)
    {
        foreach (var widget in widgets)
            Press(widget);
    }

    protected void OpenAccount() => Do(() => Scenes.PopUpOnce(Account));

    /// <summary>Closes everything with the back key, except for the title screen.</summary>
    protected void LeaveAll()
    {
        for (var left = 8; Front != "" && Front != Title; left--)
        {
            Assert.That(left, Is.Positive, Player.Describe);
            Do(() => Player.Press(Key.Escape));
            Player.Step(.5f);   // notices disappear by themselves
        }
    }
}
