using System.Collections.ObjectModel;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's runes, and who wears which in each of five sets. Only the current set counts in battle.</summary>
public class RuneData : IChildrenData
{
    const int HighestSetLevel = 3;

    [JsonProperty("4")] public List<RuneItem> Runes = [];   // the bag, with those that are worn
    [JsonProperty("5")] public long RuneUId;                // of the next rune
    [JsonProperty("6")] public int SetsIndex;

    [JsonProperty("3")] Dictionary<int, RuneHeroItem> _set0 = [];
    [JsonProperty("7")] Dictionary<int, RuneHeroItem> _set1 = [];
    [JsonProperty("8")] Dictionary<int, RuneHeroItem> _set2 = [];
    [JsonProperty("9")] Dictionary<int, RuneHeroItem> _set3 = [];
    [JsonProperty("10")] Dictionary<int, RuneHeroItem> _set4 = [];

    /// <summary>The current set, by hero.</summary>
    public Dictionary<int, RuneHeroItem> HeroRunes => SetsIndex switch { 1 => _set1, 2 => _set2, 3 => _set3, 4 => _set4, _ => _set0 };

    public override void InsertData(IChildrenData? data)
    {
        if (data is not RuneData saved)
            return;

        (Runes, RuneUId, SetsIndex) = (saved.Runes, saved.RuneUId, saved.SetsIndex);
        (_set0, _set1, _set2, _set3, _set4) = (saved._set0, saved._set1, saved._set2, saved._set3, saved._set4);
    }

    /// <summary>Puts it into the bag, even into a full one.</summary>
    public void AddRune(RuneItem rune)
    {
        (rune.UId, rune.showNewRune) = (RuneUId++, 1);
        rune.Reset();
        Runes.Add(rune);
    }

    /// <summary>Puts a rune of the bag on a hero, in place of what that slot held.</summary>
    public void EquipRune(RuneItem rune, int heroId, int slotIndex)
    {
        HeroRunes.TryAdd(heroId, new RuneHeroItem());
        var slots = HeroRunes[heroId].ListRunes;
        slots.RemoveAll(slot => slot.slotIndex == slotIndex);
        slots.Add(new RuneHeroItemData(rune.UId, slotIndex));
    }

    /// <summary>What the hero wears in the current set, in the order in which it was put on.</summary>
    public ReadOnlyCollection<RuneItem> GetHeroRunes(int heroId)
    {
        var slots = HeroRunes.GetValueOrDefault(heroId)?.ListRunes ?? [];
        return [.. slots.Select(slot => Runes.Find(rune => rune.UId == slot.UId)).OfType<RuneItem>()];
    }

    /// <summary>The kinds that are worn more than once, and by id the level of each one's set: 1 for two runes, 2 for three, 3 for more.</summary>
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
}
