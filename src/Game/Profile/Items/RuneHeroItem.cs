using Newtonsoft.Json;

namespace Lampway;

/// <summary>What one hero wears in one set of runes.</summary>
public class RuneHeroItem : BaseItem
{
    /// <summary>In the order in which they were put on.</summary>
    [JsonProperty("1")] public List<RuneHeroItemData> ListRunes = [];
}

/// <summary>A slot that is taken, and the number of the rune in it.</summary>
public record RuneHeroItemData([property: JsonProperty("0")] long UId, [property: JsonProperty("1")] int slotIndex);
