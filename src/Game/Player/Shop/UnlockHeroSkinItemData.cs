namespace Lampway;

/// <summary>The offer of a hero's skin.</summary>
public class UnlockHeroSkinItemData(Row row) : SaleBundleItemData(row)
{
    public readonly ItemType ItemSkinType = row.Enum<ItemType>("type");
    public readonly int SkinId = row.Int("id");                          // among the skins of its hero
    public readonly int SkinRarity = row.Int("skin_rarity");
    public readonly int TopazPrice = row.Int("topaz_price", or: 0);      // crystals
    public readonly bool isLock = row.Bool("is_lock", or: false);
    public readonly IReadOnlyList<EventType> exclusiveEventType = row.Enums<EventType>("exclusive_event_type", ';');   // the events that sell it

    /// <summary>The feast that gives it; none if it can be bought at any time.</summary>
    public EventType Feast => exclusiveEventType.FirstOrDefault(EventType.NONE);

    public bool IsForSale => !isLock && Feast == EventType.NONE;
    public bool CanBuyForCrystals => IsForSale && TopazPrice > 0;
    public BaseItem CrystalPrice => new(0, TopazPrice, ItemType.Topaz);
}
