using System.Collections.ObjectModel;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's runes, and who wears them.</summary>
public partial class RuneData : IChildrenData
{
    public List<RuneItem> Runes = [];          // all runes, including those that heroes wear
    [JsonProperty("5")] public long RuneUId;   // the unique number that the next new rune gets

    // The runes that heroes wore in an old version of the game, by the hero's id. They had no unique numbers, and are converted after loading.
    [JsonProperty("0")] readonly Dictionary<int, RuneHeroItem> _heroRunesOld = [];

    // The runes that nobody wore in an old version of the game. They are converted after loading.
    [JsonProperty("1")] readonly List<RuneItem> _runesOld = [];

    /// <summary>Runes of kinds that only a newer version of the game has. Saved with the others, and otherwise left alone.</summary>
    List<RuneItem> _newerRunes = [];

    NewerNumber _limit;

    // The result of GetRunes, kept because screens call that very often. Null after a change.
    ReadOnlyCollection<RuneItem>? _offered;

    [Kept] public int NumberBagCurrent => Runes.Count;

    /// <summary>How many runes the bag can hold, besides those worn on the current rune page.</summary>
    public int LimitNumber { get => _limit.Used; set => _limit.Used = value; }

    [JsonProperty("2")] public int SavedLimit { get => _limit.Saved; set => _limit.Saved = value; }

    /// <summary>All runes to save, including those of kinds that only a newer version has.</summary>
    [JsonProperty("4", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<RuneItem> SavedRunes { get => [.. Runes, .. _newerRunes]; set => (Runes, _newerRunes) = (value, []); }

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

    /// <summary>Adds a rune to the bag, even if that is full. The caller must save the record.</summary>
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

    /// <summary>Removes a rune from the bag, and from every hero who wears it. The caller must save the record.</summary>
    public void RemoveRune(RuneItem rune)
    {
        Runes.Remove(rune);
        UnEquipRuneAllSet(rune);
    }

    public void RemoveRune(IEnumerable<RuneItem>? runes) => runes?.ToList().ForEach(RemoveRune);

    /// <summary>Removes all runes, but not the bag's additional places or the bought rune pages. The caller must save the record.</summary>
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

    /// <summary>The runes that can be put on, because nobody wears them on the current rune page.</summary>
    public ReadOnlyCollection<RuneItem> GetRunes() => _offered ??= [.. Runes.Where(rune => !CheckExistRuneEquipSetCurrent(rune.UId))];

    /// <summary>The runes that nobody wears on any rune page.</summary>
    public ReadOnlyCollection<RuneItem> GetBagRunes() => [.. Runes.Where(rune => !rune.HasEquip)];

    public int GetNumberRunes() => Runes.Count;

    /// <summary>True if the bag has no room for that many more runes. Those worn on the current rune page need no room.</summary>
    public bool CheckLimitNumber(int requireNumber) => LimitNumber < (long)requireNumber + GetRunes().Count;

    /// <summary>True if the player has at least as many runes, worn ones included, as the largest bag can hold.</summary>
    public bool CheckMaxNumber() => Runes.Count >= Build.LimitMaxInventory;

    /// <summary>True if the bag already has its largest size.</summary>
    public bool CheckMaxLimit() => LimitNumber >= Build.LimitMaxInventory;

    /// <summary>Gives a new profile its bag and the free rune pages. Corrects a loaded one: removes runes without a kind, for example.</summary>
    void Settle()
    {
        if (LimitNumber < 1)
            LimitNumber = Build.InitialInventory;
        _limit.Limit(1, Build.LimitMaxInventory);
        Runes.RemoveAll(rune => rune.RuneType <= RuneType.Random);
        _newerRunes.AddRange(Runes.Where(rune => rune.RuneType >= RuneType.None));
        Runes.RemoveAll(rune => rune.RuneType >= RuneType.None);
        Runes.ForEach(rune => rune.KeepWithinLimits());
        var all = SavedRunes;
        RuneUId = all.Select(rune => rune.UId + 1).Append(RuneUId).Max();
        foreach (var copy in all.Except(all.DistinctBy(rune => rune.UId)).ToList())
            copy.UId = GetAndIncrementRuneUId();

        _unlockedSets.AddRange([.. Enumerable.Range(0, FreeSets).Except(_unlockedSets)]);
        if (Sets.ElementAtOrDefault(SetsIndex) == null)
            SetsIndex = 0;
        foreach (var set in Sets)
        {
            HashSet<long> worn = [];   // on each rune page, a rune can be worn only once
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
