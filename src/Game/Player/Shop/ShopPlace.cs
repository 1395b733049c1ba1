namespace Lampway;

/// <summary>The shop's shelves, for whoever leads there. On which tab each of them stands says the screen's file.</summary>
public enum ShopPlace { Crystals, Gems, Energy, Heroes, Outfits, Plans, Supplies, Runes, PowerUps, Stamps, Ancient, Towers }

public static class _ShopPlaceExtensions
{
    /// <summary>Those of the shop's file, which can be asked while it is closed.</summary>
    static readonly PerWorld<List<ContentShopTab>> Shelves = new(() =>
    {
        List<ContentShopTab> shelves = [];
        World.Current.Content.Template(SceneNameConstants.SHOP)!.GetAll(shelves, inactive: true);
        return shelves;
    });

    /// <summary>Whether this player can go there now. Until then nothing leads there, or looks as if it did.</summary>
    public static bool IsOpen(this ShopPlace place) =>
        Shelves.Value.Exists(shelf => shelf.place == place && !shelf.IsEmpty);

    /// <summary>What the shop calls that offer; null if it isn't sold there.</summary>
    public static string? NameInShop(this ShopItemData offer) => Shelves.Value.Select(shelf => shelf.NameOf(offer)).FirstOrDefault(name => name != null);
}
