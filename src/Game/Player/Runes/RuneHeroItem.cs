using System.Collections.ObjectModel;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The runes that one hero wears on one rune page.</summary>
public class RuneHeroItem : BaseItem
{
    /// <summary>The worn runes as old versions of the game saved them: in the order of the slots, and without unique numbers.</summary>
    [JsonProperty("0")] public List<RuneItem> ListRunesOld = [];

    [JsonProperty("1")] readonly List<RuneHeroItemData> _slots = [];

    readonly List<RuneItem> _worn = [];

    // ListRunes: the slots that are taken; RunesItem: the runes in them. Both are in the order in which the runes were put on.
    [Kept] public ReadOnlyCollection<RuneHeroItemData> ListRunes => _slots.AsReadOnly();
    public ReadOnlyCollection<RuneItem> RunesItem => _worn.AsReadOnly();

    /// <summary>Finds the rune of each slot among the player's runes. A slot whose rune is missing is kept all the same.</summary>
    public void CalculatorRuneCache(List<RuneItem> bag)
    {
        _worn.Clear();
        _worn.AddRange(_slots.Select(slot => bag.Find(rune => rune.UId == slot.UId)).OfType<RuneItem>());
    }

    /// <summary>Empties each slot whose rune another slot already holds, as <paramref name="taken"/> tells. Adds this hero's runes to that.</summary>
    public void LeaveOut(HashSet<long> taken) => _slots.RemoveAll(slot => !taken.Add(slot.UId));

    public void AddRune(RuneItem rune, int slotIndex)
    {
        _slots.Add(new RuneHeroItemData(rune.UId, slotIndex));
        _worn.Add(rune);
    }

    public void RemoveRune(RuneItem rune)
    {
        _slots.RemoveAll(slot => slot.UId == rune.UId);
        _worn.RemoveAll(worn => worn.UId == rune.UId);
    }

    public void ClearSlot(int slotIndex)
    {
        _slots.RemoveAll(slot => slot.slotIndex == slotIndex);
        _worn.RemoveAll(worn => !CheckRuneFromUId(worn.UId));
    }

    public RuneItem? GetRune(int slotIndex) => _slots.Find(slot => slot.slotIndex == slotIndex) is { } slot ? _worn.Find(rune => rune.UId == slot.UId) : null;

    /// <summary>The first free slot; -1 if there is none.</summary>
    [Kept] public int GetSlotEmpty() => Enumerable.Range(0, ConfigStatics.RUNE_MAX_NUMBER_EQUIP).FirstOrDefault(slot => !CheckRuneFromSlotIndex(slot), -1);

    public bool CheckRuneFromUId(long uId) => _slots.Exists(slot => slot.UId == uId);

    [Kept] public bool CheckRuneFromSlotIndex(int slotIndex) => _slots.Exists(slot => slot.slotIndex == slotIndex);

    /// <summary>How many runes of exactly that star (from 0) the hero wears. A negative star counts all runes.</summary>
    public int GetNumberRuneEquip(int star) => _worn.Count(rune => star < 0 || rune.Star == star);
}

/// <summary>A slot that is taken, and the unique number of the rune in it.</summary>
public record RuneHeroItemData([property: JsonProperty("0")] long UId, [property: JsonProperty("1")] int slotIndex);
