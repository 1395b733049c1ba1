using Newtonsoft.Json;

namespace Lampway;

// What the shop keeps until the player gets it: their choices in offers, and the runes from the last chest.
public partial class ShopData
{
    /// <summary>What the player has chosen for one offer.</summary>
    public sealed record Picks(Dictionary<string, BaseItem> Items, Dictionary<string, RuneItem> Runes, List<int> Heroes);

    /// <summary>The runes from the last chest that was opened, until they are in the rune bag.</summary>
    [JsonProperty("012")] public List<RuneItem> OpenRuneReward = [];

    [JsonProperty("3")] long _freeRuneSeconds;

    // The player's choices in a bundle that the game doesn't use. Runes are saved separately, or they would lose their stars and levels.
    [JsonProperty("09")] List<BaseItem>? _heroSelectedWinning;
    [JsonProperty("010")] List<RuneItem>? _runeSelectedWinning;

    // The player's choices in offers and gift codes, by the keys of the choices. Runes are separate, or they would lose their stars and levels.
    [JsonProperty("29")] readonly Dictionary<string, BaseItem> _itemsSelected = [];
    [JsonProperty("30")] readonly Dictionary<string, RuneItem> _runesSelected = [];

    // When a rune chest was last opened for free, in seconds after the game's start; null if not since. Players can't set this, unlike the clock.
    double? _lastFreeRuneUptime;

    [JsonProperty("00")] public List<int> HeroSelectedSpecial { get; private set; } = [];
    [JsonProperty("011")] public RuneItem? RuneBattleOrderSelected { get; private set; }

    [Kept] public List<BaseItem> ListGiftsSelectedWinning => [.. _heroSelectedWinning ?? [], .. _runeSelectedWinning ?? []];

    /// <summary>The earliest time at which opening a small rune chest is free again, in seconds since 1970.</summary>
    public long TimeFreeOpenRune
    {
        get
        {
            PullBack(ref _freeRuneSeconds, Now + ConfigStatics.RUNE_FREE_OPEN_TIME);
            return _freeRuneSeconds;
        }
    }

    public void SetTimeFreeOpenRune(long time)
    {
        _freeRuneSeconds = time;
        _lastFreeRuneUptime = TimeManager.GetRealtimeSinceStartup();
    }

    public void ResetTimeFreeOpenRune() => _freeRuneSeconds = Now;

    public bool CheckCanFreeOpenRune() => GetSecondsToFreeRune() <= 0;

    /// <summary>Seconds until a small rune chest is free again; 0 or less if it is.</summary>
    public double GetSecondsToFreeRune()
    {
        var byClock = TimeFreeOpenRune + 1 - Now;
        return _lastFreeRuneUptime is { } last ? Math.Max(byClock, last + ConfigStatics.RUNE_FREE_OPEN_TIME - TimeManager.GetRealtimeSinceStartup()) : byClock;
    }

    /// <summary>Puts the runes from the last chest into the rune bag, and saves that. Does nothing if they are there already.</summary>
    /// <param name="source">The source that analytics reports for the runes.</param>
    public void ClaimOpenRuneChestReward(string source = AnalyticsConstants.rune_summon)
    {
        if (OpenRuneReward.Count == 0)
            return;

        var runes = OpenRuneReward;
        OpenRuneReward = [];
        AddStackSaveData();
        foreach (var rune in runes)
            RewardUtils.AddData(rune, isSaveData: true, source, sourceId: $"{rune.Id}");
        User.AutoSaveToCloud("[Rune] Back up when claim rune chest");
    }

    /// <summary>Stores what the player has chosen (null for nothing), instead of any earlier choice, and saves the record.</summary>
    /// <param name="key">Identifies the choice. For an offer, it comes from <see cref="DataUtils.GetKeySelected"/>.</param>
    public void SetItemSelected(string key, BaseItem? item)
    {
        ClearItemSelected(key);
        if (item is RuneItem rune)
            _runesSelected[key] = rune;
        else if (item != null)
            _itemsSelected[key] = item.Clone();
        AddStackSaveData();
    }

    public BaseItem? GetItemSelected(string? key) =>
        string.IsNullOrEmpty(key) ? null : _itemsSelected.GetValueOrDefault(key) ?? _runesSelected.GetValueOrDefault(key);

    public void ClearItemSelected(string key)
    {
        _itemsSelected.Remove(key);
        _runesSelected.Remove(key);
    }

    /// <summary>Everything that the player has chosen for the offer to which the key belongs. Runes come last.</summary>
    public List<BaseItem> GetAllItemSelectedByProduct(string key) => [.. KeysOfOffer(key).Select(GetItemSelected).OfType<BaseItem>()];

    /// <summary>Everything that the player has chosen for the offer. May be null if that is nothing.</summary>
    public Picks? GetPicks(ShopItemData offer)
    {
        var keys = KeysOfOffer(DataUtils.GetKeySelected(offer, 0));
        return offer is not SaleBundleSpecialItemData && keys.Count == 0 ? null : new(
            keys.Where(_itemsSelected.ContainsKey).ToDictionary(key => key, key => _itemsSelected[key]),
            keys.Where(_runesSelected.ContainsKey).ToDictionary(key => key, key => _runesSelected[key]), offer is SaleBundleSpecialItemData ? [.. HeroSelectedSpecial] : []);
    }

    /// <summary>Restores earlier choices for the offer. They replace any later ones.</summary>
    public void SetPicks(ShopItemData offer, Picks picks)
    {
        foreach (var (key, item) in picks.Items)
            SetItemSelected(key, item);
        foreach (var (key, rune) in picks.Runes)
            SetItemSelected(key, rune);
        if (offer is SaleBundleSpecialItemData)
            SetHeroIdSelectedSpecialbundle(picks.Heroes);
    }

    /// <summary>Forgets the choices for an offer that was granted, so that the player chooses again if they buy it again.</summary>
    public void ClearItemsSelected(ShopItemData offer)
    {
        KeysOfOffer(DataUtils.GetKeySelected(offer, 0)).ForEach(ClearItemSelected);
        if (offer is SaleBundleSpecialItemData)
            ClearHeroIdSelectedSpecialBundle();
    }

    public void SetHeroIdSelectedSpecialbundle(List<int> heroIds) => HeroSelectedSpecial = heroIds;

    public void ClearHeroIdSelectedSpecialBundle() => HeroSelectedSpecial = [];

    [Kept] public void SetRuneBattleOrderSelected(RuneItem? rune) => RuneBattleOrderSelected = rune;

    [Kept]
    public void SetGiftsWinning(List<BaseItem>? heroes, List<RuneItem>? runes)
    {
        _heroSelectedWinning = heroes?.ConvertAll(hero => hero.Clone());
        _runeSelectedWinning = runes;
    }

    [Kept] public void ClearCacheGiftSelectedWinning() => SetGiftsWinning(null, null);

    /// <summary>The keys of all choices for the offer to which this key belongs.</summary>
    List<string> KeysOfOffer(string key)
    {
        return [.. _itemsSelected.Keys.Concat(_runesSelected.Keys).Where(other => OfferOf(other) == OfferOf(key))];

        static string OfferOf(string key) => key.LastIndexOf('_') is >= 0 and var end ? key[..end] : key;
    }
}
