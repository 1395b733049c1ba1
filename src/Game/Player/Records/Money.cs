using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's wallet. Change it through <see cref="RewardUtils"/>, which can also save it.</summary>
public partial class Money() : IData(PlayerPrefsConstants.MONEY)
{
    const int StarAllowance = 1000;

    // The player's gems: a whole number, like all balances. A double, because a float couldn't count single gems above 16 million.
    [JsonProperty("g")] double _ruby;
    [JsonProperty("0")] double _topaz;
    [JsonProperty("1")] double _runeKey;
    [JsonProperty("2")] bool _hasFirstKeys;   // false in a wallet from before the game had rune keys, which then gets the first ones
    [JsonProperty("3")] double _mileage;

    /// <summary>The player's gems.</summary>
    public double Ruby { get => _ruby; set => Change(ref _ruby, value, Totals.SetRuby, EventManager.InvokeSpentGem); }

    /// <summary>The player's crystals.</summary>
    public double Topaz { get => _topaz; set => Change(ref _topaz, value, Totals.SetTopaz, EventManager.InvokeSpentCrystal); }

    /// <summary>The player's stamps.</summary>
    public double Mileage { get => _mileage; set => Change(ref _mileage, value, Totals.SetMileage, EventManager.InvokeSpentMileage); }

    public double RuneKey { get => _runeKey; set => Change(ref _runeKey, value, Totals.SetKey, spent: null); }

    // How many stars the player has won in the campaign on normal. Like those on nightmare and hell, calculated from the results on its maps.
    public int Star { get; set => ChangeStars(out field, value); }
    public int NightmareStar { get; set => ChangeStars(out field, value); }
    [JsonProperty, NotReadBack] public int HellStar { get; set => ChangeStars(out field, value); }

    // The player's stars on normal minus those that count as used by upgrades. Only for analytics, because in truth upgrades don't use up stars.
    public int StarUpgradeRemain { get; set; }
    public int NightmareStarUpgradeRemain { get; set; }
    public int HellStarUpgradeRemain { get; set; }

    // A fixed limit, not the player's stars: an upgrade node that needs more stars than this can't be opened.
    public int StarUpgrade => StarAllowance;
    public int NightmareStarUpgrade => StarAllowance;
    public int HellStarUpgrade => StarAllowance;

    static AnalyticsData Totals => User.AnalyticData;

    public override void InitData()
    {
        base.InitData();
        var build = LockScene.Instance;
        _ruby = build.InitialGem;
        _topaz = build.InitialCrystal;
        _runeKey = build.InitialRuneKey;
        _hasFirstKeys = true;
    }

    /// <summary>Takes over a stored wallet. Negative balances become 0, except for rune keys.</summary>
    public override void InsertData(IChildrenData? data)
    {
        if (data is not Money saved)
            return;

        base.InsertData(saved);
        _ruby = Credit(_ruby);
        _topaz = Credit(_topaz);
        _mileage = Credit(_mileage);
        _runeKey = _hasFirstKeys ? Amounts.Limit(_runeKey) : LockScene.Instance.InitialRuneKey;
        _hasFirstKeys = true;

        static double Credit(double balance) => Math.Max(Amounts.Limit(balance), 0);
    }

    public override void RefreshData()
    {
        UpdateStar();
        _ruby = (int)_ruby;
        _topaz = (int)_topaz;
        _runeKey = (int)_runeKey;
    }

    public void UpdateStar()
    {
        var info = User.InfoData;
        Star = info.GetNormalStar();
        NightmareStar = info.GetNightmareStar();
        HellStar = info.GetChallengeStar();
        StarUpgradeRemain = Star - info.GetStarsTiedUp(StarType.NORMAL);
        NightmareStarUpgradeRemain = NightmareStar - info.GetStarsTiedUp(StarType.HARD);
        HellStarUpgradeRemain = HellStar - info.GetStarsTiedUp(StarType.CHALLENGE);
    }

    /// <summary>Sets the stamps, without counting them at once as earned or spent.</summary>
    [Kept]
    public void SetMileagePoint(double value)
    {
        _mileage = Amounts.Limit(value);
        Announce();
    }

    public void SetRuneKeyNumber(double value) => RuneKey = value;

    static void Change(ref double balance, double value, Action<double> count, Action<int>? spent)
    {
        var before = balance;
        balance = Amounts.Limit(value);

        // If a quest fails to count what was spent, the purchase must still go on.
        if (balance < before)
            World.Current.Guard(nameof(Money), spent, (int)Math.Round(before - balance));
        count(balance);
        Totals.AddStackSaveData();
        Announce();
    }

    static void ChangeStars(out int stars, int value)
    {
        stars = value;
        Announce();
    }

    static void Announce() => SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
}
