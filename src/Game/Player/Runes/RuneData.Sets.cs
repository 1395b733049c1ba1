using System.Collections.ObjectModel;
using Newtonsoft.Json;

namespace Lampway;

// The five rune pages: which hero wears which rune on each. Only the current page counts in battle.
public partial class RuneData
{
    const int FreeSets = 2, HighestSetLevel = 3;

    [JsonProperty("3")] readonly Dictionary<int, RuneHeroItem> _set0 = [];
    [JsonProperty("7")] readonly Dictionary<int, RuneHeroItem> _set1 = [];
    [JsonProperty("8")] readonly Dictionary<int, RuneHeroItem> _set2 = [];
    [JsonProperty("9")] readonly Dictionary<int, RuneHeroItem> _set3 = [];
    [JsonProperty("10")] readonly Dictionary<int, RuneHeroItem> _set4 = [];
    [JsonProperty("11")] readonly List<int> _unlockedSets = [];

    [JsonProperty("6")] public int SetsIndex { get; private set; }

    [Kept] public ReadOnlyCollection<int> UnlockSet => _unlockedSets.AsReadOnly();

    /// <summary>The current rune page: what each hero wears, by the hero's id.</summary>
    public Dictionary<int, RuneHeroItem> HeroRunes => Sets.ElementAtOrDefault(SetsIndex) ?? _set0;

    Dictionary<int, RuneHeroItem>[] Sets => [_set0, _set1, _set2, _set3, _set4];
    IEnumerable<RuneHeroItem> HeroesOfAllSets => Sets.SelectMany(set => set.Values);

    public void SetSetsIndex(int index)
    {
        SetsIndex = index;
        NoteChange();
        AddStackSaveData();
    }

    public void SetUnlockSet(int index)
    {
        if (!CheckUnlockRuneSet(index))
            _unlockedSets.Add(index);
        AddStackSaveData();
    }

    public bool CheckUnlockRuneSet(int setIndex) => _unlockedSets.Contains(setIndex);

    /// <summary>The highest rune page that is unlocked, counted from 0.</summary>
    [Kept] public int GetSetIndexUnlockCurrent() => _unlockedSets.DefaultIfEmpty().Max();

    /// <summary>Puts a rune into a hero's slot on the current rune page, in place of any other. <see cref="PutOn"/> also checks and saves.</summary>
    public void EquipRune(RuneItem rune, int heroId, int slotIndex)
    {
        var hero = HeroOf(heroId);
        hero.ClearSlot(slotIndex);
        hero.AddRune(rune, slotIndex);
        NoteChange();
    }

    public void UnEquipRune(RuneItem rune, int heroId)
    {
        GetHeroRuneCurrentSet(heroId)?.RemoveRune(rune);
        NoteChange();
    }

    public void UnEquipRuneAllSet(RuneItem rune)
    {
        foreach (var hero in HeroesOfAllSets)
            hero.RemoveRune(rune);
        rune.HasEquip = false;
        NoteChange();
    }

    [Kept]
    public void ClearHeroRunes(int heroId)
    {
        HeroRunes.Remove(heroId);
        NoteChange();
    }

    /// <summary>What the hero wears on the current rune page, in the order in which the runes were put on.</summary>
    public ReadOnlyCollection<RuneItem> GetHeroRunes(int heroId) => HeroOf(heroId).RunesItem;

    public RuneItem? GetHeroRune(int heroId, int slotIndex) => HeroOf(heroId).GetRune(slotIndex);

    public RuneHeroItem? GetHeroRuneCurrentSet(int heroId) => HeroRunes.GetValueOrDefault(heroId);

    /// <summary>True if the hero wears a rune in that slot on the current rune page.</summary>
    [Kept] public bool CheckExistsRuneEquip(int heroId, int slotIndex) => HeroOf(heroId).CheckRuneFromSlotIndex(slotIndex);

    /// <summary>True if the hero wears the rune on the current rune page.</summary>
    public bool CheckExistsRuneEquip(int heroId, long uId) => HeroOf(heroId).CheckRuneFromUId(uId);

    public bool CheckExistRuneEquipSetCurrent(long uId) => IsWornIn(HeroRunes, uId);

    [Kept] public bool CheckExistsRuneEquipAnySet(RuneItem? rune) => rune?.HasEquip == true;

    /// <summary>The rune pages, counted from 0, on which somebody wears the rune; null if there are none.</summary>
    public List<int>? GetSetsRuneEquip(RuneItem rune) =>
        rune.HasEquip ? [.. Sets.Index().Where(set => IsWornIn(set.Item, rune.UId)).Select(set => set.Index)] : null;

    /// <summary>The id of the rune's wearer on the current rune page, else on the first page where somebody wears it. -1 if nobody does.</summary>
    public int GetWearer(RuneItem? rune) =>
        rune?.HasEquip == true ? HeroRunes.Concat(Sets.SelectMany(set => set)).FirstOrDefault(hero => hero.Value.CheckRuneFromUId(rune.UId), new(-1, null!)).Key : -1;

    // How many runes of exactly that star (from 0) the hero wears on the current rune page. A negative star counts all runes.
    [Kept] public int GetMaxNumberRuneSetCurrent(int star, int heroId) => GetHeroRuneCurrentSet(heroId)?.GetNumberRuneEquip(star) ?? 0;

    /// <summary>The most runes of exactly that star (from 0) that any hero wears on one rune page. A negative star counts all runes.</summary>
    public int GetMaxNumberRunesAllSetAnyHero(int star) => HeroesOfAllSets.Select(hero => hero.GetNumberRuneEquip(star)).DefaultIfEmpty().Max();

    /// <summary>
    /// The kinds of which several runes are worn, and the levels of their set bonuses by the kind's id: 1 for two runes, 2 for three, 3 for more.
    /// </summary>
    public (List<RuneItemData> Kinds, Dictionary<int, int> Levels) GetRunesBonus(IEnumerable<RuneItem>? worn)
    {
        (List<RuneItemData> Kinds, Dictionary<int, int> Levels) sets = ([], []);
        foreach (var (id, count) in (worn ?? []).CountBy(rune => rune.Id).Where(kind => kind.Value > 1))
        {
            sets.Levels[id] = Math.Min(count - 1, HighestSetLevel);
            if (BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, id) is { } kind)
                sets.Kinds.Add(kind);
        }
        return sets;
    }

    /// <summary>Looks up all worn runes again by their unique numbers, on all rune pages. Needed after a profile was read.</summary>
    public void UpdateCacheHeroRunes()
    {
        foreach (var hero in HeroesOfAllSets)
            hero.CalculatorRuneCache(Runes);
        NoteChange();
    }

    RuneHeroItem HeroOf(int heroId) => HeroRunes[heroId] = GetHeroRuneCurrentSet(heroId) ?? new();

    static bool IsWornIn(Dictionary<int, RuneHeroItem> set, long uId) => set.Values.Any(hero => hero.CheckRuneFromUId(uId));

    void NoteChange()
    {
        var worn = HeroesOfAllSets.SelectMany(hero => hero.RunesItem).ToHashSet();
        Runes.ForEach(rune => rune.HasEquip = worn.Contains(rune));
        _offered = null;
    }
}
