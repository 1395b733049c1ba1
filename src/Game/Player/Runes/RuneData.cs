using System.Collections.ObjectModel;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's bag of runes. Whoever changes it has the accessories saved.</summary>
public partial class RuneData : IChildrenData
{
    [JsonProperty("2")] public int LimitNumber;             // places in the bag
    [JsonProperty("4")] public List<RuneItem> Runes = [];   // with those that are worn
    [JsonProperty("5")] public long RuneUId;                // of the next rune

    // A stored bag whose runes have no numbers, and without those that are worn: it is numbered as it is loaded.
    [JsonProperty("0")] readonly Dictionary<int, RuneHeroItem> _heroRunesOld = [];
    [JsonProperty("1")] readonly List<RuneItem> _runesOld = [];

    // The screens ask for it at every refresh; null after a change.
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

    /// <summary>Puts it into the bag, even into a full one.</summary>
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

    /// <summary>Takes it off every hero too.</summary>
    public void RemoveRune(RuneItem rune)
    {
        Runes.Remove(rune);
        UnEquipRuneAllSet(rune);
    }

    public void RemoveRune(IEnumerable<RuneItem>? runes) => runes?.ToList().ForEach(RemoveRune);

    /// <summary>The places and the sets that were bought stay.</summary>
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

    /// <summary>Those that can be put on: nobody wears them in the current set.</summary>
    public ReadOnlyCollection<RuneItem> GetRunes() => _offered ??= [.. Runes.Where(rune => !CheckExistRuneEquipSetCurrent(rune.UId))];

    /// <summary>Those that nobody wears in any set.</summary>
    public ReadOnlyCollection<RuneItem> GetBagRunes() => [.. Runes.Where(rune => !rune.HasEquip)];

    public int GetNumberRunes() => Runes.Count;

    /// <summary>Whether so many more would not fit. What is worn in the current set takes no place.</summary>
    public bool CheckLimitNumber(int requireNumber) => LimitNumber < (long)requireNumber + GetRunes().Count;

    /// <summary>The player has as many runes as the largest bag holds.</summary>
    public bool CheckMaxNumber() => Runes.Count >= Build.LimitMaxInventory;

    /// <summary>The bag can't grow any more.</summary>
    public bool CheckMaxLimit() => LimitNumber >= Build.LimitMaxInventory;

    /// <summary>Makes what was read fit together.</summary>
    void Settle()
    {
        LimitNumber = Math.Min(LimitNumber < 1 ? Build.InitialInventory : LimitNumber, Build.LimitMaxInventory);
        Runes.RemoveAll(rune => rune.RuneType is <= RuneType.Random or >= RuneType.None);   // of another version; the loader keeps its text
        Runes.ForEach(rune => rune.KeepWithinLimits());
        RuneUId = Runes.Select(rune => rune.UId + 1).Append(RuneUId).Max();
        foreach (var copy in Runes.Except(Runes.DistinctBy(rune => rune.UId)).ToList())
            copy.UId = GetAndIncrementRuneUId();

        _unlockedSets.AddRange([.. Enumerable.Range(0, FreeSets).Except(_unlockedSets)]);
        if (Sets.ElementAtOrDefault(SetsIndex) == null)
            SetsIndex = 0;
        foreach (var set in Sets)
        {
            HashSet<long> worn = [];   // nobody shares a rune with another, nor wears it twice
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
