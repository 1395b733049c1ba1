namespace Lampway;

/// <summary>The offer of an outfit for a hero.</summary>
public class UnlockHeroSkinItemData(Row row) : SaleBundleItemData(row)
{
    public readonly ItemType ItemSkinType = row.Enum<ItemType>("type");
    public readonly int SkinId = row.Int("id");                          // the outfit's number among those of its hero
    public readonly int SkinRarity = row.Int("skin_rarity");
    public readonly int TopazPrice = row.Int("topaz_price", or: 0);      // in crystals
    public readonly bool isLock = row.Bool("is_lock", or: false);
    public readonly IReadOnlyList<EventType> exclusiveEventType = row.Enums<EventType>("exclusive_event_type", ';');   // the events at which it can be had

    /// <summary>The feast at which the outfit can be had; none if it can be bought at any time.</summary>
    public EventType Feast => exclusiveEventType.FirstOrDefault(EventType.NONE);

    public bool IsForSale => !isLock && Feast == EventType.NONE;
    public bool CanBuyForCrystals => IsForSale && TopazPrice > 0;
    public BaseItem CrystalPrice => new(0, TopazPrice, ItemType.Topaz);
}
