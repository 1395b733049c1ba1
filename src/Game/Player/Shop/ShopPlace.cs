namespace Lampway;

/// <summary>The shop's shelves, so that other screens can open one. The file of the shop's screen decides on which tab each one is.</summary>
public enum ShopPlace { Crystals, Gems, Energy, Heroes, Outfits, Plans, Supplies, Runes, PowerUps, Stamps, Ancient, Towers }

public static class _ShopPlaceExtensions
{
    /// <summary>The shelves from the shop's file. They can be used even while the shop is closed.</summary>
    static readonly PerWorld<List<ContentShopTab>> Shelves = new(() =>
    {
        List<ContentShopTab> shelves = [];
        World.Current.Content.Template(SceneNameConstants.SHOP)!.GetAll(shelves, inactive: true);
        return shelves;
    });

    /// <summary>True if the player can open this shelf now. If not, no button may lead there.</summary>
    public static bool IsOpen(this ShopPlace place) =>
        Shelves.Value.Exists(shelf => shelf.place == place && !shelf.IsEmpty);

    /// <summary>The name of the offer in the shop; null for offers that the shop never sells, and for rune chests.</summary>
    public static string? NameInShop(this ShopItemData offer) => Shelves.Value.Select(shelf => shelf.NameOf(offer)).FirstOrDefault(name => name != null);
}
