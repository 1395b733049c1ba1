using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway;

// The whole profile as one text, and the way back from it.
public partial class BaseUser
{
    /// <summary>What changes by itself or by looking, or belongs to the device: the encyclopedia, the mine, achievements, events, the day's own records, his quests of the day and of the week, videos, energy, name, lessons, free gifts and promotions.</summary>
    static readonly ImmutableArray<string> Passing = ["1", "cm", "qe", "03", "da", "05", "06", "07", "08", "ui", "09", "sh.12", "sh.20", "sh.28"];

    /// <summary>Of the feasts, what he has earned and taken there.</summary>
    static readonly ImmutableArray<string> FeastDeeds = ["2.*['00','02','04','05','06','08']", "2.9.0.*['00','02','04','05','06','08']"];

    const long FirstMoment = 1_000_000_000;   // in seconds; nothing that he owns comes to so much

    public string GetDataCloud() => RecordJson.Write(this);

    public string Deeds => DeedsIn(GetDataCloud());

    /// <summary>Asks for a backup. The database decides whether one is due.</summary>
    /// <param name="description">The occasion, which is noted beside the backup.</param>
    public void AutoSaveToCloud(string description)
    {
        if (!FirebaseRDB.IsNull)
            FirebaseRDB.Instance.AutoSaveToCloud(description);
    }

    /// <summary>Replaces this profile by the one in the text, which is <see cref="Instance"/> from then on. If it answers false, nothing has changed.</summary>
    public bool SetDataFromCloud(string? data)
    {
        if (Parse(data) is not { } restored)
            return false;

        AutoSaveData.Instance?.CheckAndSaveData();
        var before = Sections.ToDictionary(section => section, section => section.LoadData());
        try
        {
            restored.KeepIfNewer("backup", data!);   // before the device's own lessons take the place of those in it
            InsertData(restored);
            restored.SaveDataAfterRestore();
            restored.LoadData();
            restored.Refresh((_, refresh) => refresh());
        }
        catch (Exception error)
        {
            Log.Exception(new InvalidDataException("[CLOUD] The backup can't be played with; the profile stays as it was", error));
            TakeBack(before);
            return false;
        }

        Retire();
        restored.LoadVersionData();
        restored.SettingData.ApplyLanguage();
        Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);   // the title leads nobody into the prologue who has come home
        return true;
    }

    /// <summary>Null if it holds no profile, which is logged.</summary>
    public static BaseUser? Parse(string? data)
    {
        if (string.IsNullOrEmpty(data))
        {
            Log.Warning("[CLOUD] Data could is empty");
            return null;
        }

        try
        {
            // Any object would be read as a profile without progress.
            return Read(data, typeof(BaseUser)) is BaseUser { IsDataLoaded: true, InfoData.Heroes.Count: > 0 } restored
                ? restored
                : throw new InvalidDataException("It holds no profile");
        }
        catch (Exception error)
        {
            Log.Exception(new InvalidDataException("[CLOUD] The backup can't be read; the profile stays as it was", error));
            return null;
        }
    }

    /// <summary>Stands for what he owns and has done, as such a text has it: it is the same as long as only time passes, or he only looks.</summary>
    public static string DeedsIn(string data)
    {
        var profile = JObject.Parse(data);
        profile["2"] = new JArray(FeastDeeds.SelectMany(place => profile.SelectTokens(place)));
        foreach (var place in Passing)
            profile.SelectToken(place)?.Parent!.Remove();

        // A place that holds nothing may be there or not yet. Moments only tell when, and an offer that was shown is no deed.
        var deeds = profile.Descendants().OfType<JValue>()
            .Where(it => it.Value is not (null or "" or false or 0L or 0.0 or >= FirstMoment) && it.Parent is not JProperty { Name: nameof(OfferPopupData.FirstOpened) })
            .Select(it => $"{it.Path}: {it.ToString(Formatting.None)}");
        return Convert.ToHexString(Sha256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', deeds))));
    }

    /// <summary>The device keeps its own counters and the tutorials that it has shown.</summary>
    void SaveDataAfterRestore()
    {
        SettingData.InitData();
        foreach (var section in LoadOrder.Where(section => section != AnalyticData && section != TutorialData))
            section.SaveData();
    }

    void TakeBack(Dictionary<IData, string?> texts)
    {
        ResetData();
        InsertData(this);
        foreach (var (section, text) in texts)
        {
            if (string.IsNullOrEmpty(text))
                Settings.Delete(section.Key);
            else
                Settings.Set(section.Key, text);
        }

        SettingData.Apply();
        BaseData.Instance.UpdateCacheHero();
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
