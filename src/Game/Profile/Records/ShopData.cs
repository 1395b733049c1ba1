using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player bought and chose in the store, and when it next gives something for free.</summary>
public class ShopData() : IData(PlayerPrefsConstants.SHOP_DATA)
{
    [JsonProperty("3")] public long timeFreeOpenRune;   // server seconds at which the free rune chest opens
    [JsonProperty("07")] public int NumberBuyIAP;
    [JsonProperty("21")] public float RevenueBuyIAP;

    // How often each purple tower was unlocked
    [JsonProperty("03")] int _unlockTowerPurpleArcher;
    [JsonProperty("04")] int _unlockTowerPurpleBarrack;
    [JsonProperty("05")] int _unlockTowerPurpleMage;
    [JsonProperty("06")] int _unlockTowerPurpleGolem;

    // The gifts that the player chose. Runes are kept apart, or they would be read back without star and level.
    [JsonProperty("09")] List<BaseItem>? _heroSelectedWinning;
    [JsonProperty("010")] List<RuneItem>? _runeSelectedWinning;
    [JsonProperty("011")] public RuneItem? RuneBattleOrderSelected;
    [JsonProperty("29")] Dictionary<string, BaseItem?> _itemsSelected = [];
    [JsonProperty("30")] Dictionary<string, RuneItem> _runesSelected = [];

    [JsonProperty("20")] readonly MemebershipData _memebershipData = new();

    public MemebershipData MemebershipData => Own(_memebershipData);

    public List<BaseItem> ListGiftsSelectedWinning => [.. _heroSelectedWinning ?? [], .. _runeSelectedWinning ?? []];

    public override void InitData() => MemebershipData.InitData();

    public override void InsertData(IChildrenData? data)
    {
        if (data is not ShopData saved)
            return;

        (timeFreeOpenRune, NumberBuyIAP, RevenueBuyIAP) = (saved.timeFreeOpenRune, saved.NumberBuyIAP, saved.RevenueBuyIAP);
        (_unlockTowerPurpleArcher, _unlockTowerPurpleBarrack) = (saved._unlockTowerPurpleArcher, saved._unlockTowerPurpleBarrack);
        (_unlockTowerPurpleMage, _unlockTowerPurpleGolem) = (saved._unlockTowerPurpleMage, saved._unlockTowerPurpleGolem);
        (_heroSelectedWinning, _runeSelectedWinning) = (saved._heroSelectedWinning, saved._runeSelectedWinning);
        (RuneBattleOrderSelected, _itemsSelected, _runesSelected) = (saved.RuneBattleOrderSelected, saved._itemsSelected, saved._runesSelected);
        MemebershipData.InsertData(saved.MemebershipData);
    }

    /// <summary>The caller has the record saved.</summary>
    public void SetUnlockTowerPurple(UnlockTowerPurpleType kind) => _ = kind switch
    {
        UnlockTowerPurpleType.Archer => ++_unlockTowerPurpleArcher,
        UnlockTowerPurpleType.Barrack => ++_unlockTowerPurpleBarrack,
        UnlockTowerPurpleType.Mage => ++_unlockTowerPurpleMage,
        UnlockTowerPurpleType.Golem => ++_unlockTowerPurpleGolem,
        _ => 0,
    };

    public bool CheckUnlockTowerPurple(UnlockTowerPurpleType kind) => kind switch
    {
        UnlockTowerPurpleType.Archer => _unlockTowerPurpleArcher > 0,
        UnlockTowerPurpleType.Barrack => _unlockTowerPurpleBarrack > 0,
        UnlockTowerPurpleType.Mage => _unlockTowerPurpleMage > 0,
        UnlockTowerPurpleType.Golem => _unlockTowerPurpleGolem > 0,
        _ => false,
    };

    public bool CheckUnlockTowerPurple(int id) => CheckUnlockTowerPurple((UnlockTowerPurpleType)id);

    /// <summary>Stores a choice in place of the one before it.</summary>
    /// <param name="key">From <see cref="DataUtils.GetKeySelected"/>.</param>
    public void SetItemSelected(string key, BaseItem? item)
    {
        ClearItemSelected(key);
        if (item is RuneItem rune)
            _runesSelected[key] = rune;
        else
            _itemsSelected[key] = item;
        AddStackSaveData();
    }

    public BaseItem? GetItemSelected(string? key) =>
        string.IsNullOrEmpty(key) ? null : _itemsSelected.GetValueOrDefault(key) ?? _runesSelected.GetValueOrDefault(key);

    /// <summary>The caller has the record saved.</summary>
    public void ClearItemSelected(string key)
    {
        _itemsSelected.Remove(key);
        _runesSelected.Remove(key);
    }

    public void SetGiftsWinning(List<BaseItem>? heroes, List<RuneItem>? runes) => (_heroSelectedWinning, _runeSelectedWinning) = (heroes, runes);

    /// <summary>Whoever changes that part has this record saved.</summary>
    T Own<T>(T part) where T : IChildrenData
    {
        part.SetDataSave(this);
        return part;
    }
}
