namespace Lampway;

/// <summary>Reads the bonuses and prices of the heroes' outfits.</summary>
public sealed class HeroSkinDataLoader : DataLoader
{
    public TextFile heroSkinDataCSV = null!, heroSkinUnlockCSV = null!;

    public override void LoadData()
    {
        Register(LocalDataType.HERO_SKIN, heroSkinDataCSV, row => new HeroSkinData(row));

        var offers = CSVReader.ReadItemLocalData(heroSkinUnlockCSV, row => new UnlockHeroSkinItemData(row));
        Register(LocalDataType.UNLOCK_HERO_SKIN, Stamp(ItemType.ShopSkinBundle, offers));
    }
}
