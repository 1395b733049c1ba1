namespace Lampway;

/// <summary>One try at raising a rune to this level.</summary>
public class RuneEnhanceItemData(Row row) : BaseItemData(row)
{
    [Kept] public readonly int Level = row.Int("level");
    public readonly float Chance = row.Float("chance");                             // 0 to 100
    public readonly IReadOnlyList<int> GemsPrice = row.Ints("gem_price");           // by star
    public readonly IReadOnlyList<int> CrystalsPrice = row.Ints("crystal_price");   // by star

    public int GetEnhanceGemPrice(int star) => GemsPrice.ElementAtOrDefault(star);
    public int GetEnhanceCrystalPrice(int star) => CrystalsPrice.ElementAtOrDefault(star);

    /// <summary>Gems, then crystals. Unlike the other prices of runes, both are positive.</summary>
    public List<RewardItemData> GetEnhanceSpentItem(int star) =>
        [new(0, GetEnhanceGemPrice(star), ItemType.Ruby), new(0, GetEnhanceCrystalPrice(star), ItemType.Topaz)];
}
