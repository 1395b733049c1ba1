namespace Lampway;

/// <summary>What follows from the design data and the player's profile together.</summary>
public static partial class DataUtils
{
    /// <summary>A map's stars count on through its difficulties: 3, 6, 9.</summary>
    public static int GetMaxStar(DifficultyType difficulty) => ((int)difficulty + 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;

    /// <summary>What a battle costs of its mode's energy.</summary>
    public static int GetEnergyPlay(GameMode mode, DifficultyType difficulty) => mode switch
    {
        GameMode.CAMPAIGN or GameMode.CHALLENGE => EnergyOf(LocalDataType.CONFIG_CAMPAIGN_ENERGY, difficulty),
        GameMode.DAILY_DUNGEON_TOPAZ => EnergyOf(LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY, difficulty),
        _ => 1,
    };

    public static BaseItem? GetEnergyPlayItem(GameMode mode, DifficultyType difficulty)
    {
        var energy = mode switch
        {
            GameMode.CAMPAIGN or GameMode.CHALLENGE => ItemType.CampaignEnergy,
            GameMode.DAILY_DUNGEON_TOPAZ => ItemType.DailyDungeonTopazEnergy,
            GameMode.HALLOWEEN => ItemType.HalloweenEnergy,
            GameMode.CHRISTMAS => ItemType.ChristmasEnergy,
            GameMode.NEWYEAR => ItemType.NewYearEnergy,
            _ => ItemType.None,
        };
        if (energy != ItemType.None)
            return new BaseItem(0, GetEnergyPlay(mode, difficulty), energy);

        Log.Error($"[GamePlay] Not implement: {mode}");
        return null;
    }

    /// <summary>How analytics counts the end of a battle: 0 won, 1 lost, 2 left.</summary>
    public static int GetStateAnalytics(bool victory, bool finished) => !finished ? 2 : victory ? 0 : 1;

    /// <summary>An item from the three numbers of its id, quantity and type. Anything else throws.</summary>
    public static BaseItem ParseSplitFromString(string text, char separator) =>
        text.Split(separator, StringSplitOptions.RemoveEmptyEntries) is [var id, var quantity, var type, ..]
            ? new BaseItem(int.Parse(id), int.Parse(quantity), int.Parse(type))
            : throw new FormatException($"'{text}' is not id{separator}quantity{separator}type");

    /// <summary>The real kinds of an enumeration in rising order, without "None" and "Random".</summary>
    public static List<T> GetEnumValues<T>() where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(value => value.ToString().ToUpperInvariant() is not ("NONE" or "RANDOM")).Order()];

    static int EnergyOf(LocalDataType table, DifficultyType difficulty) => (BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(table, 0), difficulty) switch
    {
        ({ } rules, DifficultyType.NORMAL) => rules.EnergyPlayNormal,
        ({ } rules, DifficultyType.NIGHTMARE) => rules.EnergyPlayNightmare,
        ({ } rules, DifficultyType.HELL) => rules.EnergyPlayChallenge,
        _ => 0,
    };
}
