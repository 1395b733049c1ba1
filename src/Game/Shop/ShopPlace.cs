namespace Lampway;

/// <summary>The shop's shelves, for whoever leads there. On which tab each of them stands says the screen's file.</summary>
public enum ShopPlace { Crystals, Gems, Energy, Heroes, Outfits, Plans, Supplies, Runes, PowerUps, Stamps, Towers }

public static class _ShopPlaceExtensions
{
    /// <summary>Whether this player can go there now. Until then nothing leads there, or looks as if it did.</summary>
    public static bool IsOpen(this ShopPlace place)
    {
        List<ContentShopTab> shelves = [];
        if (DoorLayer.IsOpenTo(SceneNameConstants.SHOP))
            World.Current.Content.Template(SceneNameConstants.SHOP)?.GetAll(shelves, inactive: true);
        return shelves.Exists(shelf => shelf.place == place && !shelf.IsEmpty);
    }
}
