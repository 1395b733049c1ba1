namespace Lampway;

/// <summary>The offer of an outfit for a hero.</summary>
public class UnlockHeroSkinItemData(Row row) : SaleBundleItemData(row)
{
    public readonly ItemType ItemSkinType = row.Enum<ItemType>("type");
    public readonly int SkinId = row.Int("id");                          // the outfit's number among those of its hero; 0 is the usual look
    public readonly int SkinRarity = row.Int("skin_rarity");
    public readonly int TopazPrice = row.Int("topaz_price", or: 0);      // the price in crystals; 0 if crystals can't buy the outfit
    public readonly bool isLock = row.Bool("is_lock", or: false);

    /// <summary>The only events at which the outfit can be had; empty if there is no such limit.</summary>
    public readonly IReadOnlyList<EventType> exclusiveEventType = row.Enums<EventType>("exclusive_event_type", ';');

    /// <summary>The feast at which the outfit can be had; NONE if it belongs to no feast.</summary>
    public EventType Feast => exclusiveEventType.FirstOrDefault(EventType.NONE);

    public bool IsForSale => !isLock && Feast == EventType.NONE;
    public bool CanBuyForCrystals => IsForSale && TopazPrice > 0;
    public BaseItem CrystalPrice => new(0, TopazPrice, ItemType.Topaz);
}
