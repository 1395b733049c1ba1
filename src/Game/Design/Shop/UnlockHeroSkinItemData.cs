namespace Lampway;

/// <summary>The offer of a hero's skin.</summary>
public class UnlockHeroSkinItemData(Row row) : SaleBundleItemData(row)
{
    public readonly ItemType ItemSkinType = row.Enum<ItemType>("type");
    public readonly int SkinId = row.Int("id");   // among the skins of its hero
}
