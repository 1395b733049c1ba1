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
    /// tutorials, savings plans, membership, flash sales, and which runes are marked as new.
    /// </summary>
    static readonly ImmutableArray<string> Passing = ["1", "cm", "qe.li", "03", "da", "05", "06", "07", "08", "ui", "09", "sh.12", "sh.13", "sh.20", "sh.28", "0.0.4[*].4"];

    /// <summary>JSON paths of seasonal events' money, trades, passes and difficulties: the only event data in the hash of <see cref="DeedsIn"/>.</summary>
    static readonly ImmutableArray<string> FeastDeeds = ["2.*['00','02','04','05','06','08']", "2.9.0.*['00','02','04','05','06','08']"];

    const long FirstMoment = 1_000_000_000;   // a number this large is a date in Unix seconds, not something owned. The hash of progress ignores it

    /// <summary>What a new player has (<see cref="ValuesIn(string)"/>). The hash of progress ignores it, so an update that adds a hero changes no hash.</summary>
    static readonly PerWorld<HashSet<(string Place, string Value)>> FirstValues = new(() =>
    {
        BaseUser user = new() { IsDataLoaded = true };
        foreach (var section in user.Parts)
            section.InitData();
        return [.. ValuesIn(user.GetDataCloud())];
    });

    /// <summary>The last result of <see cref="DeedsIn"/> and its profile, because the same one is often asked about several times in a row.</summary>
    static readonly PerWorld<(string Data, string Deeds)> Latest = new(() => default);

    /// <summary>The profile's sections by their names in backups.</summary>
    Dictionary<string, IData> OwnSections => RecordJson.MembersOf(this).Select(it => (Name: it.PropertyName!, Section: it.ValueProvider!.GetValue(this) as IData))
        .Where(it => it.Section != null).ToDictionary(it => it.Name, it => it.Section!);

    /// <summary>The keys in the settings of all sections that any version of the game has had on this device, by their names in backups.</summary>
    static Dictionary<string, string> SectionKeys => Stored<Dictionary<string, string>>(PlayerPrefsConstants.SECTION_KEYS);

    /// <summary>The <see cref="Deeds"/> of a new player.</summary>
    public static string NoDeeds => HashOf([]);

    /// <inheritdoc cref="DeedsIn"/>
    public string Deeds => DeedsIn(GetDataCloud());

    public string GetDataCloud() => RecordJson.Write(this);

    /// <inheritdoc cref="FirebaseRDB.AutoSaveToCloud"/>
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
        var before = Sections.Select(it => it.Key).Union(SectionKeys.Values).Append(PlayerPrefsConstants.OTHER_SECTIONS).ToDictionary(key => key, key => Settings.Get(key, ""));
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

    /// <summary>A hash of what the player owns and has done, from a profile's text. Ignores what new players have, and most of what changes by itself.</summary>
    public static string DeedsIn(string data)
    {
        if (Latest.Value.Data != data)
            Latest.Value = (data, HashIn(data));
        return Latest.Value.Deeds;
    }

    static string HashIn(string data)
    {
        var (values, first) = (ValuesIn(data).ToList(), FirstValues.Value);
        var spent = first.Select(it => it.Place).Where(place => place.StartsWith(".mo.")).Except(values.Select(it => it.Place));   // balances of 0
        return HashOf([.. values.Except(first).Select(it => $"{it.Place}: {it.Value}"), .. spent]);
    }

    static string HashOf(IEnumerable<string> lines) =>
        Convert.ToHexString(Sha256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines.Order(StringComparer.Ordinal)))));

    /// <summary>The values in a profile's text by their place, except those that the hash of progress ignores.</summary>
    static IEnumerable<(string Place, string Value)> ValuesIn(string data)
    {
        var profile = JObject.Parse(data);
        profile["2"] = new JObject(FeastDeeds.SelectMany(place => profile.SelectTokens(place)).Select(it => new JProperty(it.Path, it)));
        foreach (var passing in Passing.SelectMany(place => profile.SelectTokens(place)).ToList())
            passing.Parent!.Remove();
        return ValuesIn(profile, "");
    }

    /// <summary>Leaves out dates, whether an offer has been shown, and empty values, which may or may not be written.</summary>
    static IEnumerable<(string Place, string Value)> ValuesIn(JToken token, string place) => token switch
    {
        JObject members => members.Properties().Where(it => it.Name != nameof(OfferPopupData.FirstOpened)).SelectMany(it => ValuesIn(it.Value, $"{place}.{it.Name}")),
        JArray entries => entries.SelectMany((it, index) => ValuesIn(it, $"{place}[{IdOf(it, place) ?? index}]")),
        JValue { Value: null or "" or false or 0L or 0.0 or >= FirstMoment } => [],
        _ => [(place, token.ToString(Formatting.None))],
    };

    /// <summary>The id of an entry in a list whose order may change: runes are sorted at each start, and an update may add heroes or maps anywhere.</summary>
    static JToken? IdOf(JToken entry, string list) => (entry as JObject)?[list == ".0.0.4" ? "3" : list.StartsWith(".i.") ? "i" : ""];

    /// <summary>Saves the restored profile, and resets the settings. The analytics counters and finished tutorials of the device stay.</summary>
    void SaveDataAfterRestore()
    {
        SettingData.InitData();
        foreach (var section in LoadOrder.Where(section => section != AnalyticData && section != TutorialData))
            section.SaveData();
        foreach (var (_, key) in SectionKeys.ExceptBy(OwnSections.Keys, it => it.Key))
            Settings.Delete(key);   // a newer version's, from before the restore
        Settings.Set(PlayerPrefsConstants.OTHER_SECTIONS, RecordJson.UnknownIn(this).ToString(Formatting.None));
    }

    /// <summary>
    /// Reads the sections that only a newer version knows, so that backups contain them: from when it ran on this device, and from the last restored
    /// backup. Those of that backup that this version knows become its own.
    /// </summary>
    void LoadOtherSections()
    {
        var (own, keys) = (OwnSections, SectionKeys);
        var others = RecordJson.UnknownIn(this);
        others.RemoveAll();
        foreach (var (name, text) in Stored<JObject>(PlayerPrefsConstants.OTHER_SECTIONS))
        {
            if (own.GetValueOrDefault(name) is { } section)
                Settings.Set(section.Key, $"{text}");
            else
                others[name] = text;
        }
        Settings.Set(PlayerPrefsConstants.OTHER_SECTIONS, others.ToString(Formatting.None));
        foreach (var (name, key) in keys.Where(it => !own.ContainsKey(it.Key) && !others.ContainsKey(it.Key) && Settings.Get(it.Value, "") != ""))
            World.Current.Guard(this, () => others[name] = (JToken?)RecordJson.Read(Settings.Get(key, ""), typeof(JToken)));
        foreach (var (name, section) in own)
            keys[name] = section.Key;
        Settings.Set(PlayerPrefsConstants.SECTION_KEYS, RecordJson.Write(keys));
    }

    /// <summary>Reads a JSON object from the settings. Empty if there is none, or if its text is damaged.</summary>
    static T Stored<T>(string key) where T : class, new()
    {
        try
        {
            return RecordJson.Read(Settings.Get(key, ""), typeof(T)) as T ?? new();
        }
        catch (JsonException error)
        {
            Log.Warning($"[Data] '{key}' is damaged and begins anew: {error.Message}");
            return new();
        }
    }

    void TakeBack(Dictionary<string, string> texts)
    {
        ResetData();
        InsertData(this);
        foreach (var (key, text) in texts)
        {
            if (text == "")
                Settings.Delete(key);
            else
                Settings.Set(key, text);
        }

        SettingData.Apply();
        BaseData.Instance.UpdateCacheHero();
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
