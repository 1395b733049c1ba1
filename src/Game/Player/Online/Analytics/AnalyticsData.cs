using Newtonsoft.Json;

namespace Lampway;

/// <summary>Counts on this device how often and how long the game is played, and how much the player earns and spends.</summary>
public class AnalyticsData() : IData(PlayerPrefsConstants.ANALYTICS_DATA)
{
    // How many real seconds of this run are already counted in timeUserOnline. A restore doesn't change it.
    static readonly PerWorld<double> CountedSeconds = new(() => 0);

    // How often each event's screen was opened in this run, by the event's key. A restore doesn't change it.
    static readonly PerWorld<Dictionary<string, int>> Openings = new(() => []);

    [JsonProperty("0")] public double RubyEarned;
    [JsonProperty("1")] public double RubyUse;
    [JsonProperty("00")] public double TopazEarned;
    [JsonProperty("01")] public double TopazUse;
    [JsonProperty("03")] public double KeyEarned;
    [JsonProperty("04")] public double KeySpent;

    [JsonProperty("10")] public float timeUserOnline;         // seconds the game has run since this record began; updated when the world map opens
    [JsonProperty("13")] public int NumberClickRewardVideo;
    [JsonProperty("14")] public int NumberWatchRewardVideo;
    [JsonProperty("15")] public int NumberDayPlay;
    [JsonProperty("16")] public long EndDayPlayedSeconds;     // the end of the last day that NumberDayPlay counts, in seconds since 1970
    [JsonProperty("17")] public int LogTextureFormat;
    [JsonProperty("20")] public long StartMapCount;
    [JsonProperty("21")] public long StartGameTime;           // when this record began, in seconds since 1970

    // The stamps earned, counted anew in each run. Like the values below, they are saved, but not loaded again.
    [JsonProperty("002"), NotReadBack] public double MileageEarned;
    [JsonProperty("003"), NotReadBack] public double MileageUse;
    [JsonProperty("2"), NotReadBack] public bool firstOpenIAP;
    [JsonProperty("4"), NotReadBack] public int numberPlayTournament;
    [JsonProperty("5"), NotReadBack] public int numberSelectTournament;
    [JsonProperty("6"), NotReadBack] public bool firstUseRubyUpLevelHero;
    [JsonProperty("11"), NotReadBack] public int numberMapCurrent;

    // The last known balances of gems, crystals, rune keys and stamps, to see how much each change adds or takes
    double _ruby, _topaz, _runeKey, _mileage;

    [JsonProperty("12")] public long SessionNumber { get; private set; }

    public override void InsertData(IChildrenData? data)
    {
        base.InsertData(data);
        if (StartGameTime <= 0)
            StartGameTime = Now;
    }

    /// <summary>Stores the balances. If earned minus spent isn't the balance, as after a restore, begins both sums anew, except for stamps.</summary>
    public override void RefreshData()
    {
        var money = User.MoneyData;
        _ruby = money.Ruby;
        _topaz = money.Topaz;
        _runeKey = money.RuneKey;
        _mileage = money.Mileage;
        Reconcile(_ruby, ref RubyEarned, ref RubyUse, anew: Math.Max(_ruby, 0));
        Reconcile(_topaz, ref TopazEarned, ref TopazUse, anew: Math.Max(_topaz, 0));
        Reconcile(_runeKey, ref KeyEarned, ref KeySpent, anew: _runeKey);
        numberPlayTournament = numberSelectTournament = 0;
    }

    // Called by the wallet with each new balance. Adds the difference to what the player has earned or spent.
    public void SetRuby(double ruby) => Count(ruby, ref _ruby, ref RubyEarned, ref RubyUse);
    public void SetTopaz(double topaz) => Count(topaz, ref _topaz, ref TopazEarned, ref TopazUse);
    public void SetKey(double key) => Count(key, ref _runeKey, ref KeyEarned, ref KeySpent);
    public void SetMileage(double mileage) => Count(mileage, ref _mileage, ref MileageEarned, ref MileageUse);

    public bool CheckFirstOpenIAP() => firstOpenIAP;
    public void SetFirstOpenIAP() => firstOpenIAP = true;

    public int GetNumberMapCurrent() => numberMapCurrent;
    public void SetNumberMapCurrent(int idMap) => numberMapCurrent = idMap;

    // How often the screen of a feast or another event was opened in this run, to decide whether it opens by itself. The key is the event's.
    public int GetNumberOpen(string key) => Openings.Value.GetValueOrDefault(key);
    public bool CanFirstOpen(string key) => GetNumberOpen(key) == 0;
    public void AddNumberOpen(string key) => Openings.Value[key] = GetNumberOpen(key) + 1;

    public void AddSessionNumber(int number)
    {
        SessionNumber += number;
        AddStackSaveData();
    }

    /// <summary>Adds the time that the game has been running since the last call.</summary>
    public void CountTimeOnline()
    {
        var now = World.Current.Clock.RealNow;
        timeUserOnline += (float)(now - CountedSeconds.Value);
        CountedSeconds.Value = now;
        AddStackSaveData();
    }

    /// <summary>Counts today as a day on which the game was played, but only once.</summary>
    public void CheckAndSetDailyDay()
    {
        PullBack(ref EndDayPlayedSeconds, TimeManager.EndTimeOfDaySeconds);
        if (Now <= EndDayPlayedSeconds)
            return;

        EndDayPlayedSeconds = TimeManager.EndTimeOfDaySeconds;
        NumberDayPlay++;
        AddStackSaveData();
    }

    static void Reconcile(double balance, ref double earned, ref double spent, double anew)
    {
        if (earned == 0 || Math.Truncate(balance) != Math.Truncate(earned - spent))
        {
            earned = anew;
            spent = 0;
        }
    }

    static void Count(double balance, ref double last, ref double earned, ref double spent)
    {
        earned += Math.Max(balance - last, 0);
        spent += Math.Max(last - balance, 0);
        last = balance;
    }
}
