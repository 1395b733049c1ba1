using System.Text;

namespace Lampway;

/// <summary>The player's backup. While this device doesn't know it, only he can say whether it may be replaced.</summary>
/// <param name="Profile">Null if it can't be read: it is damaged, gone, or from a newer version.</param>
public record FoundBackup(ProfileSummary? Profile, string Mark)
{
    const char Between = ' ';

    /// <summary>The mark of what stands there once the account has been deleted.</summary>
    const string Deleted = "deleted";

    static SettingsStore Settings => World.Current.Settings;

    /// <summary>The marks of the one that this device has written, brought home or given up, and of those on their way. Before the first, there is none to be known.</summary>
    static string Known
    {
        get => Settings.Get(PlayerPrefsConstants.KNOWN_BACKUP, "");
        set => Settings.Set(PlayerPrefsConstants.KNOWN_BACKUP, value);
    }

    public static bool IsNoneKnown => Known == "";

    public bool IsKnown => Knows(Mark);

    public bool IsDeleted => Mark == Deleted;

    /// <param name="payload">Null if there is no backup.</param>
    public static string MarkOf(string? payload) => payload switch
    {
        null => "",
        "" => Deleted,
        _ => Convert.ToHexString(Sha256.HashData(Encoding.UTF8.GetBytes(payload))),
    };

    public static bool Knows(string mark) => Known.Split(Between).Contains(mark);

    /// <summary>Tells which payloads a backup may replace that is sent now, however late it gets there.</summary>
    public static Func<string?, bool> ReplaceableNow()
    {
        var known = Known.Split(Between);
        return payload => known.Contains(MarkOf(payload));
    }

    /// <summary>Nobody has to ask him about it any more. If this device has sent it, those before it have gone with it, and those after it are still on their way.</summary>
    public static void Know(string mark)
    {
        var known = Known.Split(Between);
        Known = string.Join(Between, known.Contains(mark) ? known.SkipWhile(it => it != mark) : [.. known.Where(it => it != ""), mark]);
        FirebaseRDB.Instance.StrangeBackup = null;
    }

    /// <summary>It may get there although its answer is lost, or comes when somebody else is playing.</summary>
    public static void Expect(string mark)
    {
        Known = $"{Known}{Between}{mark}";
        Settings.SaveSoon();
    }
}
