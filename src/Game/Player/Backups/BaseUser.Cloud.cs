using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway;

// The profile's text in backups: written without what belongs to the device, and read back.
public partial class BaseUser
{
    /// <summary>
    /// JSON paths that the hash of the player's progress (<see cref="DeedsIn"/>) ignores because they may change while the player gains and spends
    /// nothing: the encyclopedia, the mine, achievements, events that run all year, daily records, daily and weekly quests, videos, energy, name,
    /// tutorials, the small savings plan, membership and flash sales.
    /// </summary>
    static readonly ImmutableArray<string> Passing = ["1", "cm", "qe", "03", "da", "05", "06", "07", "08", "ui", "09", "sh.12", "sh.20", "sh.28"];

    /// <summary>JSON paths of seasonal events' money, trades, passes and difficulties: the only event data in the hash of <see cref="DeedsIn"/>.</summary>
    static readonly ImmutableArray<string> FeastDeeds = ["2.*['00','02','04','05','06','08']", "2.9.0.*['00','02','04','05','06','08']"];

    const long FirstMoment = 1_000_000_000;   // a number this large is a date in Unix seconds, not something owned. The hash of progress ignores it

    public string GetDataCloud() => RecordJson.Write(this);

    public string Deeds => DeedsIn(GetDataCloud());

    /// <summary>Makes a backup if the player is signed in and has won the first maps, but at most every ten seconds of game time.</summary>
    /// <param name="description">The reason for the backup, which the server logs.</param>
    public void AutoSaveToCloud(string description)
    {
        if (!FirebaseRDB.IsNull)
            FirebaseRDB.Instance.AutoSaveToCloud(description);
    }

    /// <summary>Replaces <see cref="Instance"/> by the profile in a backup's text. Returns false and changes nothing if it can't be used.</summary>
    public bool SetDataFromCloud(string? data)
    {
        if (Parse(data) is not { } restored)
            return false;

        AutoSaveData.Instance?.CheckAndSaveData();
        var before = Sections.ToDictionary(section => section.Key, section => section.LoadData());
        before[PlayerPrefsConstants.OTHER_SECTIONS] = Settings.Get(PlayerPrefsConstants.OTHER_SECTIONS, "");
        try
        {
            InsertData(restored);
            restored.SaveDataAfterRestore();
            restored.LoadData();
            restored.Refresh((_, refresh) => refresh());
        }
        catch (Exception error)
        {
            Log.Exception(new InvalidDataException("[CLOUD] The backup can't be loaded into the game; the profile stays as it was", error));
            TakeBack(before);
            return false;
        }

        Retire();
        restored.LoadVersionData();
        restored.SettingData.ApplyLanguage();
        Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);   // otherwise the title screen would start the prologue
        return true;
    }

    /// <summary>Reads a profile from a backup's text. Null if the text holds none, which is logged.</summary>
    public static BaseUser? Parse(string? data)
    {
        if (string.IsNullOrEmpty(data))
        {
            Log.Warning("[CLOUD] Data could is empty");
            return null;
        }

        try
        {
            // Otherwise a text that lacks most of a profile would replace the player's progress by an empty one.
            return Read(data, typeof(BaseUser)) is BaseUser { IsDataLoaded: true, InfoData.Heroes.Count: > 0 } restored
                ? restored
                : throw new InvalidDataException("The backup holds no complete profile");
        }
        catch (Exception error)
        {
            Log.Exception(new InvalidDataException("[CLOUD] The backup can't be read; the profile stays as it was", error));
            return null;
        }
    }

    /// <summary>A hash of what the player owns and has done, from a profile's text. Ignores most of what changes without their doing.</summary>
    public static string DeedsIn(string data)
    {
        var profile = JObject.Parse(data);
        profile["2"] = new JArray(FeastDeeds.SelectMany(place => profile.SelectTokens(place)));
        foreach (var place in Passing)
            profile.SelectToken(place)?.Parent!.Remove();

        // Ignores dates, whether an offer has been shown, and empty values, which may or may not be written.
        var deeds = profile.Descendants().OfType<JValue>()
            .Where(it => it.Value is not (null or "" or false or 0L or 0.0 or >= FirstMoment) && it.Parent is not JProperty { Name: nameof(OfferPopupData.FirstOpened) })
            .Select(it => $"{it.Path}: {it.ToString(Formatting.None)}");
        return Convert.ToHexString(Sha256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', deeds))));
    }

    /// <summary>Saves the restored profile, and resets the settings. The analytics counters and finished tutorials of the device stay.</summary>
    void SaveDataAfterRestore()
    {
        SettingData.InitData();
        foreach (var section in LoadOrder.Where(section => section != AnalyticData && section != TutorialData))
            section.SaveData();
        Settings.Set(PlayerPrefsConstants.OTHER_SECTIONS, RecordJson.UnknownIn(this).ToString(Formatting.None));
    }

    /// <summary>
    /// Reads the sections that no version of the game on this device has known so far, so that backups contain them. Those that this version knows
    /// become its own.
    /// </summary>
    void LoadOtherSections()
    {
        var others = RecordJson.UnknownIn(this);
        others.RemoveAll();
        if (RecordJson.Read(Settings.Get(PlayerPrefsConstants.OTHER_SECTIONS, ""), typeof(JObject)) is not JObject saved)
            return;

        var known = RecordJson.MembersOf(this).ToDictionary(member => member.PropertyName!, member => member.ValueProvider!.GetValue(this) as IData);
        foreach (var (name, text) in saved)
        {
            if (known.GetValueOrDefault(name) is { } section)
                Settings.Set(section.Key, $"{text}");
            else
                others[name] = text;
        }
        if (others.Count < saved.Count)
            Settings.Set(PlayerPrefsConstants.OTHER_SECTIONS, others.ToString(Formatting.None));
    }

    void TakeBack(Dictionary<string, string?> texts)
    {
        ResetData();
        InsertData(this);
        foreach (var (key, text) in texts)
        {
            if (string.IsNullOrEmpty(text))
                Settings.Delete(key);
            else
                Settings.Set(key, text);
        }

        SettingData.Apply();
        BaseData.Instance.UpdateCacheHero();
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
