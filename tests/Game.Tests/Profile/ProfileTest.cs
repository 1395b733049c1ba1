namespace Lampway.Tests;

/// <summary>Base of tests that can write the stored profile as text.</summary>
public abstract class ProfileTest : GameTest
{
    protected const int Hour = 3600, Day = 24 * Hour;

    protected static BaseUser User => BaseUser.Instance;

    [SetUp]
    public void BeginGame() => StartServices();

    /// <summary>Starts the game again with the same stored settings, but only up to the root scene, so that the profile isn't loaded yet.</summary>
    protected void RestartUnloaded()
    {
        Restart();
        Startup.Start(World).FirstScreen = null;
    }

    protected string Stored(string key) => World.Settings.Get(key, "");

    /// <summary>Loads the stored profile again. Changes that weren't saved are lost.</summary>
    protected static void Reload() => User.LoadData();

    protected void StartAgain()
    {
        Restart();
        StartServices();
    }

    /// <summary>Loads the profile from these texts, in which ' is written instead of ".</summary>
    protected void Load(params (string Key, string Text)[] stored)
    {
        AutoSaveData.Instance!.ClearStack();
        foreach (var (key, text) in stored)
            World.Settings.Set(key, text.Replace('\'', '"'));
        User.LoadData();
    }

    protected static void SyncClock() => TimeManager.Setup(TimeManager.Now, isSyncSuccess: true);

    protected static void UseTable<T>(LocalDataType type, string text, Func<Row, T> parse) where T : class =>
        BaseData.Instance.SetLocalData(CSVReader.ReadAndParseData(new TextFile("test.csv", text), parse), type);

    protected static void WinMaps(int last = int.MaxValue)
    {
        User.InfoData.Maps.ForEach(map => map.Star = map.Id <= last ? 3 : 0);
        User.InfoData.AddStackSaveData();
    }

    /// <summary>Sets the rules of the campaign's energy: at most 20, and one point in six minutes.</summary>
    protected static void UseEnergyRules() => UseTable(LocalDataType.CONFIG_CAMPAIGN_ENERGY,
        "energy_init,max_energy,energy_increase,time_increase,energy_play_normal,energy_play_nightmare,energy_play_challenge\n20,20,1,360,1,1,1",
        row => new EnergyCampaignLocalData(row));

    protected void LoadEnergy(int points, long nextPointSeconds) =>
        Load(("energy_user_data", $"{{'00':{{'0':{points}}},'01':{{'0':{nextPointSeconds}}}}}"));
}
