namespace Lampway;

/// <summary>What it takes to enhance a rune to a certain level.</summary>
public class RuneEnhanceItemData(Row row) : BaseItemData(row)
{
    [Kept] public readonly int Level = row.Int("level");
    public readonly float Chance = row.Float("chance");                             // that the first attempt succeeds, in percent
    public readonly IReadOnlyList<int> GemsPrice = row.Ints("gem_price");           // by the rune's star
    public readonly IReadOnlyList<int> CrystalsPrice = row.Ints("crystal_price");   // by the rune's star

    public int GetEnhanceGemPrice(int star) => GemsPrice.ElementAtOrDefault(star);
    public int GetEnhanceCrystalPrice(int star) => CrystalsPrice.ElementAtOrDefault(star);

    /// <summary>The price of one attempt: gems first, then crystals. Either may be 0.</summary>
    public List<RewardItemData> GetEnhanceSpentItem(int star) =>
        [new(0, GetEnhanceGemPrice(star), ItemType.Ruby), new(0, GetEnhanceCrystalPrice(star), ItemType.Topaz)];
}
