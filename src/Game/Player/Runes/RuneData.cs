using System.Collections.ObjectModel;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's bag of runes. Callers must save the accessories after a change.</summary>
public partial class RuneData : IChildrenData
{
    [JsonProperty("2")] public int LimitNumber;             // how many runes the bag can hold
    [JsonProperty("4")] public List<RuneItem> Runes = [];   // all runes, including those that heroes wear
    [JsonProperty("5")] public long RuneUId;                // the number that the next rune gets

    // The bag as old versions of the game saved it: without rune numbers, and without the runes that were worn. Converted after loading.
    [JsonProperty("0")] readonly Dictionary<int, RuneHeroItem> _heroRunesOld = [];
    [JsonProperty("1")] readonly List<RuneItem> _runesOld = [];

    // The result of GetRunes, which screens call very often. Null after a change.
    ReadOnlyCollection<RuneItem>? _offered;

    [Kept] public int NumberBagCurrent => Runes.Count;

    static LockScene Build => LockScene.Instance;

    public override void InitData()
    {
        base.InitData();
        Settle();
    }

    public override void InsertData(IChildrenData? data)
    {
        base.InsertData(data);
        Settle();
    }

    public override void RefreshData()
    {
        ConvertOldFormat();
        Runes = [.. Runes.OrderByDescending(rune => (rune.Star, rune.Level, rune.Id))];
        Settle();
    }

    /// <summary>Adds a rune to the bag, even if that is full.</summary>
    public void AddRune(RuneItem? rune)
    {
        if (rune == null)
            return;

        rune.UId = GetAndIncrementRuneUId();
        rune.showNewRune = 1;
        rune.HasEquip = false;
        Runes.Add(rune);
        ResetRune(rune);
    }

    /// <summary>Removes a rune from the bag, and from every hero who wears it.</summary>
    public void RemoveRune(RuneItem rune)
    {
        Runes.Remove(rune);
        UnEquipRuneAllSet(rune);
    }

    public void RemoveRune(IEnumerable<RuneItem>? runes) => runes?.ToList().ForEach(RemoveRune);

    /// <summary>Removes all runes. The size of the bag and the rune pages that the player has bought stay.</summary>
    public void ClearAllRune()
    {
        Runes.Clear();
        Array.ForEach(Sets, set => set.Clear());
        NoteChange();
    }

    public void ResetRune(RuneItem? rune)
    {
        rune?.Reset();
        _offered = null;
    }

    public long GetAndIncrementRuneUId() => RuneUId++;

    /// <summary>The runes that can be put on, because nobody wears them on the current page.</summary>
    public ReadOnlyCollection<RuneItem> GetRunes() => _offered ??= [.. Runes.Where(rune => !CheckExistRuneEquipSetCurrent(rune.UId))];

    /// <summary>The runes that nobody wears on any page.</summary>
    public ReadOnlyCollection<RuneItem> GetBagRunes() => [.. Runes.Where(rune => !rune.HasEquip)];

    public int GetNumberRunes() => Runes.Count;

    /// <summary>True if the bag has no room for that many more runes. Those worn on the current page need no room.</summary>
    public bool CheckLimitNumber(int requireNumber) => LimitNumber < (long)requireNumber + GetRunes().Count;

    /// <summary>True if the player has as many runes as the largest bag can hold.</summary>
    public bool CheckMaxNumber() => Runes.Count >= Build.LimitMaxInventory;

    /// <summary>True if the bag already has its largest size.</summary>
    public bool CheckMaxLimit() => LimitNumber >= Build.LimitMaxInventory;

    /// <summary>Repairs whatever doesn't fit together in a profile that was read.</summary>
    void Settle()
    {
        LimitNumber = Math.Min(LimitNumber < 1 ? Build.InitialInventory : LimitNumber, Build.LimitMaxInventory);
        Runes.RemoveAll(rune => rune.RuneType is <= RuneType.Random or >= RuneType.None);   // kinds from another version; a copy of the text has been kept
        Runes.ForEach(rune => rune.KeepWithinLimits());
        RuneUId = Runes.Select(rune => rune.UId + 1).Append(RuneUId).Max();
        foreach (var copy in Runes.Except(Runes.DistinctBy(rune => rune.UId)).ToList())
            copy.UId = GetAndIncrementRuneUId();

        _unlockedSets.AddRange([.. Enumerable.Range(0, FreeSets).Except(_unlockedSets)]);
        if (Sets.ElementAtOrDefault(SetsIndex) == null)
            SetsIndex = 0;
        foreach (var set in Sets)
        {
            HashSet<long> worn = [];   // on each page, a rune can be worn only once
            foreach (var hero in set.Values)
                hero.LeaveOut(worn);
        }
        UpdateCacheHeroRunes();
    }

    void ConvertOldFormat()
    {
        _runesOld.ForEach(AddRune);
        foreach (var (heroId, hero) in _heroRunesOld)
        {
            foreach (var (slot, rune) in hero.ListRunesOld.Index())
            {
                AddRune(rune);
                EquipRune(rune, heroId, slot);
            }
        }
        _runesOld.Clear();
        _heroRunesOld.Clear();
    }
}
